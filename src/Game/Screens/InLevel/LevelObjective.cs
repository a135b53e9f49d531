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

    private bool _isOver;

    public static string ScreenName => "Level-Objective-00";

    /// <summary>The level's screen, which starts play after this.</summary>
    public GamePlayUI? Display { get; set; }

    public override bool OnBackButton()
    {
        HandOver();
        return true;
    }

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 330), Texts.Get("txt_levelObj"), canClose: false);
        if (Display?.Level is not { } level)
            return;
        var slots = GoalSlot.Of(level.Document);
        var step = Math.Min(190, Panel.ContentWidth / Math.Max(1, slots.Count));
        for (var i = 0; i < slots.Count; i++)
        {
            var count = slots[i].Foe is null ? Numbers.Wide(slots[i].Count) : "";
            var goal = new CountedPicture(panel, slots[i].Icon, step * 0.74f, count);
            Motion.AddPop(goal.Place(At.Middle, (i - (slots.Count - 1) / 2f) * step, -14));
        }

        _ = new SkipHint(root);
    }

    protected override void OnShown()
    {
        Host.Sound.Play("objPopUpGoDown");
        After(ShownFor, InitExitAnimation);
        Listen(Host.Pointer.Pressed, InitExitAnimation);
    }

    private void InitExitAnimation()
    {
        if (_isOver)
            return;
        HandOver();
        Close();
    }

    private void HandOver()
    {
        _isOver = true;
        Display?.StartPlay();
    }
}
