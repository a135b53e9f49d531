using System.Globalization;
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Shows what the level asks for before play starts. It goes by itself, sooner with a tap.</summary>
public sealed class LevelObjective : Window, INamedWindow
{
    private const double ShownFor = 2.5;
    private const float Gap = 20;

    private static readonly Vector2 Room = new(Panel.ContentWidth, 150);

    public static string ScreenName => "Level-Objective-00";

    /// <summary>The screen of the level whose goals it shows.</summary>
    public GamePlayUI? Display { get; set; }

    public override bool BlocksInputOnBack => false;

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 330), Texts.Get("txt_levelObj"), canClose: false);
        if (Display?.Level is not { } level)
            return;
        AddGoals(panel, GoalSlot.Of(level.Document));
        _ = new SkipHint(root);
    }

    // as the display above the board will show them
    private void AddGoals(Panel panel, IReadOnlyList<GoalSlot> slots)
    {
        if (slots.Count == 0)
            return;
        var counts = slots.Select(static slot =>
            slot.Foe is null ? slot.Count.ToString(CultureInfo.InvariantCulture) : "").ToList();
        var figures = counts.ConvertAll(static count => count.Length);
        var shape = GoalShape.For(Room - new Vector2(Gap * slots.Count, 0), figures, isColumn: false);
        var row = shape.Row(figures, Room.X);
        for (var i = 0; i < slots.Count; i++)
        {
            var (picture, number) = shape.Middles(figures[i], figures[i]);
            var goal = new UiRect(panel, "Goal")
            { Size = new(row[i].Width, Room.Y), Position = new(row[i].Middle, -14) };
            _ = new UiImage(goal, slots[i].Icon) { Size = new(shape.Picture), Position = picture };
            _ = new UiText(goal, counts[i], Ink.Rimmed(shape.Number, shape.Number / 10, Ink.Plum))
            {
                Hugs = true,
                Position = number,
            };
            Motion.AddPop(goal);
        }
    }

    protected override void OnShown()
    {
        Host.Sound.Play("objPopUpGoDown");
        After(ShownFor, Close);
        Listen(Host.Pointer.Pressed, Close);
    }
}
