namespace Marrowbloom.Game.Map.Popups;

/// <summary>A row of the check that ends each arrival on the map.</summary>
/// <param name="Row">Lower rows are tested first.</param>
/// <param name="IsDue">Whether it shall be shown now.</param>
/// <param name="Popup">What is shown.</param>
/// <param name="Effect">What else happens when it is due, such as clearing the flag that asked for it.</param>
/// <param name="IsOnEveryMap">It is tested on the maps of events, too.</param>
public sealed record PopupCheck(
    int Row, Func<bool> IsDue, PopupQueue Popup, Action? Effect = null, bool IsOnEveryMap = false);
