using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Creator;

/// <summary>
/// How long this copy was played, what became of powers, and how each level went. No button leads here.
/// </summary>
public sealed class DataViewScreen : Window, INamedWindow
{
    private const float RowHeight = 52;
    private const string NotCounted = "-";

    // nothing counts any of them yet
    private static readonly (string Name, string Count)[] Counters =
    [
        ("Powers made", NotCounted), ("Combinations", "0"), ("Two rainbows", NotCounted), ("Rainbow taps", NotCounted),
    ];

    public static string ScreenName => "DataViewScreen";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, "Play Data");
        sheet.About.Text($"Playing time: {StoredText.Of(UserProfile.GetTotalSessionDuration())}");
        AddCells(sheet.About.Well(RowHeight), "Powers", "In play", "In lessons");
        var counters = sheet.About.Room(Counters.Length * RowHeight);
        foreach (var (index, (name, count)) in Counters.Index())
        {
            var row =
                new UiRect(counters, name) { Position = new(0, ((Counters.Length - 1) / 2f - index) * RowHeight) };
            AddCells(row, name, count, count);
        }

        AddCells(sheet.Choices.Well(RowHeight), "Level", "Moves left", "Retries");
        _ = new LongList(
            sheet.Choices, new(sheet.Choices.Size.X, 6 * RowHeight), UserProfile.LastUnlokedLevel, RowHeight, SetLevel);
    }

    private static void SetLevel(UiRect row, int index)
    {
        var record = UserProfile.GetLevelData(index + 1, "");
        AddCells(row, $"{index + 1}", $"{record?.RemainingMoves}", $"{record?.TotalLevelRetry}");
    }

    private static void AddCells(UiRect row, params string[] texts)
    {
        foreach (var (index, text) in texts.Index())
            new Label(row, text, Ink.Plain with { Size = 28 }, new(160, RowHeight)).Position =
                new(168 * (index - 1), 0);
    }
}
