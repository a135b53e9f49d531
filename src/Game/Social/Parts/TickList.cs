using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Social.Parts;

/// <summary>People in rows that a tap ticks, and the row that ticks them all.</summary>
internal static class TickList
{
    public const float Step = 104;

    private const float Rim = 10;

    /// <param name="column">What it stands in.</param>
    /// <param name="rows">How many rows are seen at once.</param>
    /// <param name="selection">The entries.</param>
    /// <param name="look">Who stands in an entry's row, its words, and a small picture of what it is about.</param>
    /// <returns>None where there is nobody.</returns>
    public static LongList? Add<T>(
        UiRect column, float rows, Selection<T> selection, Func<T, (FriendData Who, string Text, string Mark)> look)
        where T : notnull
    {
        var well = new UiImage(column, "ui/well") { Size = SizeOf(rows) };
        T[] entries = [.. selection.Entries];
        if (entries.Length == 0)
        {
            AddNobody(well);
            return null;
        }

        return new LongList(well, well.Size - new Vector2(2 * Rim), entries.Length, Step, (row, index) =>
        {
            var entry = entries[index];
            var (who, text, mark) = look(entry);
            var button = Button(row, "ui/slot", row.Size - new Vector2(4), () => selection.Toggle(entry));
            var picture = new FriendPicture(button.Face, who, 74).Place(At.Left, 52, 3);
            if (mark.Length > 0)
                new UiImage(picture, mark) { Size = new(40) }.Place(At.BottomRight, -4, 14);
            var words = new UiText(button.Face, text, Ink.Plain) { Size = new(294, 80), Align = At.Left, Wraps = true };
            words.From(At.Left).Place(At.Left, 110, 3).LeastSize = 16;
            AddBox(button.Face, selection.Changed, () => selection.IsTicked(entry));
        });
    }

    /// <summary>Lets a list show another number of rows at once.</summary>
    public static void Resize(LongList list, float rows)
    {
        ((UiRect)list.Parent!).Size = SizeOf(rows);
        list.Resize(SizeOf(rows) - new Vector2(2 * Rim));
    }

    public static void AddSelectAll<T>(UiRect column, Selection<T> selection)
        where T : notnull
    {
        var size = new Vector2(Panel.ContentWidth - 2 * Rim - 4, 64);
        var button = Button(column, "", size, () => selection.SetAll(!selection.IsAllTicked));
        new Label(button.Face, Texts.Get("txtSelectAll"), Ink.Plain, new(380, 50)) { Align = At.Right }
            .From(At.Right).Place(At.Right, -88, 3);
        AddBox(button.Face, selection.Changed, () => selection.IsAllTicked);
    }

    private static Vector2 SizeOf(float rows) => new(Panel.ContentWidth, rows * Step + 2 * Rim);

    private static void AddNobody(UiRect well)
    {
        new UiImage(well, "ui/mascot-sad") { Size = new(220) }.Place(At.Middle, 0, 70);
        new Label(well, Texts.Get("txtNoFriends"), Ink.Message, new(well.Size.X - 60, 120), isLong: true)
            .Place(At.Middle, 0, -120);
    }

    private static GatedButton Button(UiRect parent, string picture, Vector2 size, Action action) =>
        new(parent, picture, size, action) { Delay = 0, BlockTime = 0 };

    private static void AddBox(UiRect row, Signal changed, Func<bool> isTicked)
    {
        var box = new UiImage(row, "icons/tick-box") { Size = new(52) }.Place(At.Right, -46, 3);
        var tick = new UiImage(box, "ui/check") { Size = new(52), Position = new(4, 5), IsOn = isTicked() };
        changed.Connect(box, () => tick.IsOn = isTicked());
    }
}
