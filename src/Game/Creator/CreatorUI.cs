using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Creator;

/// <summary>The tab in the lower left corner, from which the tools unfold. It gives way to popups.</summary>
internal sealed class CreatorUI : UiRect
{
    private static readonly (string Word, string Window)[] Tools =
    [
        ("Select", LevelSelector.ScreenName),
        ("Replace", LevelManager.ScreenName),
        ("Jump", GUIDisplay.ScreenName),
        ("Copy", CopyLevels.ScreenName),
    ];

    private readonly UiRect _tools;

    public CreatorUI(UiCanvas canvas)
        : base(canvas, nameof(CreatorUI))
    {
        this.Place(At.BottomLeft, 4, 28);
        Scale = new(0.58f); // small enough to keep clear of the menu's buttons and the power panel
        _tools = new UiRect(this, "Tools") { IsOn = false };
        _ = new TextButton(this, ButtonLook.Orange, "Tools", OnButtonOptionPressed, new(170, 84))
        {
            Position = new(85, 0),
        };
        foreach (var (row, (word, window)) in Tools.Index())
        {
            _ = new TextButton(_tools, ButtonLook.Blue, word, () => Open(window), new(220, 84))
            {
                Position = new(110, 92 * (Tools.Length - row)),
            };
        }

        StackManager.Instance.Changed.Connect(canvas, Follow);
        Follow();
    }

    private void Follow() => IsOn = StackManager.Instance.PeekScreen() is { IsScreen: true };

    private void OnButtonOptionPressed() => _tools.IsOn = !_tools.IsOn && !CreatorManager.IsHelpOnScreen;

    private void Open(string window)
    {
        _tools.IsOn = false;
        StackManager.Instance.SpawnUIScreen(window);
    }
}
