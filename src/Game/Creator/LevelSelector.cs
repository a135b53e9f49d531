using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Creator;

/// <summary>
/// Picks a level by its name and form, and plays it. Over a running level, Previous and Next play at once.
/// </summary>
public class LevelSelector : ToolWindow, INamedWindow
{
    private const string Advice = "A number, or a name like 12_mine.";

    private static readonly string[] Suffixes = ["", "_SPL", "_M", "_MP", "_H", "_SP"];

    private readonly ChoiceEntry _form = new(["Plain", .. Suffixes[1..]]) { IsPlain = true };
    private string _message = Advice;

    public static string ScreenName => "LevelSelector";

    /// <summary>A number, which may go on after "_".</summary>
    public TextEntry Level { get; } = new(32);

    /// <summary>Whether it offers the forms, and plays a neighbouring level at once.</summary>
    protected virtual bool IsFull => true;

    private static CreatorManager Creator => CreatorManager.Instance;

    private static string Wanted => Creator.NameOf(UserProfile.CurrentLevel) + Creator.EditorLevelType;

    protected override void OnOpening()
    {
        Level.Text = Creator.NameOf(UserProfile.CurrentLevel);
        _form.Index = Math.Max(0, Array.IndexOf(Suffixes, Creator.EditorLevelType));
    }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, "Level Selector");
        sheet.About.Heading("Level");
        _ = new TextBox(sheet.About, Level, "");
        if (IsFull)
            _ = new DropDown(sheet.About, _form);
        AddLine(sheet.Choices, () => _message, 110);
        AddButtons(
            sheet.Choices, (IsFull ? "Previous" : "Pre", ButtonLook.Blue, () => Step(-1)),
            ("Next", ButtonLook.Blue, () => Step(1)));
        AddButtons(sheet.Choices, ("Edit", ButtonLook.Orange, OnEditButtonPressed), ("Play", ButtonLook.Green, Play));
    }

    protected override void OnShown()
    {
        Listen(Level.Changed, OnInputValueChanged);
        Listen(Level.Entered, Play);
        Listen(_form.Changed, () => Creator.EditorLevelType = Suffixes[_form.Index]);
    }

    // the level that runs on must be won or lost under its own number
    protected internal override void FollowUp()
    {
        if (LevelFlow.Running is { } flow)
            UserProfile.CurrentLevel = flow.Level.Number;
    }

    private void OnInputValueChanged()
    {
        var name = Level.Text.Trim();
        var number = DesignerFiles.NumberOf(name);
        (Level.IsFailed, _message) = (number is null, Advice);
        if (number is { } level)
            (UserProfile.CurrentLevel, Creator.LevelName) = (level, name);
    }

    private void Step(int by)
    {
        Level.Text = $"{Math.Clamp(UserProfile.CurrentLevel + by, 1, DesignerFiles.LastNumber)}";
        if (IsFull && LevelFlow.Running is not null)
            Play();
    }

    private void Play()
    {
        if (!Level.IsFailed && !CreatorManager.IsHelpOnScreen && !Creator.StartGamePlay(this))
            _message = $"The data folder has no readable {DesignerFiles.FileOf(Wanted)}.";
    }

    private void OnEditButtonPressed()
    {
        if (!Level.IsFailed)
            _message = DesignerFiles.PathOf(Wanted) ?? "This game has no data folder.";
    }
}
