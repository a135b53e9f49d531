using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Rescue;

namespace Marrowbloom.Workbench.Live.Rules;

/// <summary>
/// Notes each window that opens and draws it, for what is missing shows only then. None may be forgotten below the map
/// or a level.
/// </summary>
internal sealed class OpenedWindows
{
    private const double DrawnAfter = 0.45;
    private const double DrawnEvery = 600;

    private readonly Computer _computer;
    private double _drawAt;
    private bool _hasChanged;

    public OpenedWindows(Computer computer, Diary diary)
    {
        _computer = computer;
        computer.Started += () =>
        {
            var (host, stack) = (computer.Host, StackManager.Instance);
            (All, _drawAt) = ([.. stack.Names], DrawnEvery / 2);
            stack.Changed.Connect(host.Root, () => _hasChanged = true);
            stack.Opened.Connect(host.Root, window =>
            {
                diary.Note($"opens {window.Name}");
                if (Seen.Add(window is RescueScreenNew ? RescueScreenNew.ScreenName : window.Name))
                    _drawAt = host.Clock.Game + DrawnAfter;
            });
        };
        computer.Stepped += Look;
    }

    public IReadOnlyCollection<string> All { get; private set; } = [];

    public SortedSet<string> Seen { get; } = new(StringComparer.Ordinal);

    // below a level lies what was chosen for it, below the map nothing but the main menu
    private static bool IsForgotten(Window window, Window top) =>
        window != top && window is not (MainScene or EpisodeScreen) && !(top is GamePlayUI && window is IBoosterWindow);

    private void Look()
    {
        var (host, stack) = (_computer.Host, StackManager.Instance);
        if (host.Clock.Game >= _drawAt)
        {
            host.Draw();
            _drawAt = host.Clock.Game + DrawnEvery;
        }

        if (_hasChanged && stack.PeekScreen() is (EpisodeScreen or GamePlayUI) and var top)
        {
            Window? forgotten = null;
            if (stack.Has(window => IsForgotten(forgotten = window, top)))
                throw new BrokenRule("windows", $"{forgotten!.Name} is forgotten below {top.Name}");
        }
        _hasChanged = false;
    }
}
