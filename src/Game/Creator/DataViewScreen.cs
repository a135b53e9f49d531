using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Files;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Creator;

/// <summary>How long this copy was played, and how each level went. No button leads here.</summary>
public sealed class DataViewScreen : Window
{
    public const string ScreenName = "DataViewScreen";

    private const float RowHeight = 52;

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, "Play Data").About;
        column.Text($"Playing time: {StoredText.Of(UserProfile.GetTotalSessionDuration())}");
        AddCells(column.Room(RowHeight), "Level", "Moves left", "Retries");
        _ = new LongList(column, new(column.Size.X, 7 * RowHeight), UserProfile.LastUnlokedLevel, RowHeight, SetLevel);
    }

    private static void SetLevel(UiRect row, int index)
    {
        var record = UserProfile.GetLevelData(index + 1, "");
        AddCells(row, $"{index + 1}", $"{record?.RemainingMoves}", $"{record?.TotalLevelRetry}");
    }

    private static void AddCells(UiRect row, params string[] texts)
    {
        foreach (var (index, text) in texts.Index())
            new Label(row, text, Ink.Plain with { Size = 30 }, new(170, RowHeight)).Position = new(175 * (index - 1), 0);
    }
}
