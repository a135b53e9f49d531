using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>
/// One attribute of the profile row. A rule that gives no value writes nothing, so the row keeps its own.
/// </summary>
/// <param name="Name">Its name in the row.</param>
/// <param name="Insert">Its value in a new row.</param>
/// <param name="Update">Its value in an update, given the row as it is stored.</param>
/// <param name="Adopt">Takes it over from a row that has won the merge.</param>
internal sealed record ProfileAttribute(
    string Name,
    Func<Value?> Insert,
    Func<Row, Value?> Update,
    Action<Row>? Adopt = null);
