using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Creator;

/// <summary>
/// What the designer has chosen, and the way into that level. It shows the tab and hears the winning key.
/// </summary>
public sealed class CreatorManager : Singleton<CreatorManager>, ILevelSource
{
    private const int WinningKey = 1;
    private const double TabAfter = 1.5;

    /// <summary>The name that was typed last. It holds only for the level of its number.</summary>
    public string LevelName { get; set; } = "";

    /// <summary>How the name of the wanted form ends, as in "_SPL".</summary>
    public string EditorLevelType { get; set; } = "";

    /// <summary>The chosen folder of the level server.</summary>
    public int CurrentPathIndex { get; set; }

    /// <summary>A tutorial holds on to its level.</summary>
    internal static bool IsHelpOnScreen => LevelFlow.Running is { Level.IsTaught: true };

    public LevelDocument? GetLevelXML(int number) => DesignerFiles.Read(NameOf(number) + EditorLevelType);

    public LevelDocument? ReadPlain(int number) =>
        DesignerFiles.Read(NameOf(number)) ?? DesignerFiles.Read($"{number}") ?? GetLevelXML(number);

    internal string NameOf(int number) => DesignerFiles.NumberOf(LevelName) == number ? LevelName : $"{number}";

    /// <summary>Opens the current level in place of the tool and of a running level. It takes no life.</summary>
    /// <returns>False, with all left as it is, when the level has no document.</returns>
    internal bool StartGamePlay(Window tool)
    {
        if (GetLevelXML(UserProfile.CurrentLevel) is null)
            return false;
        var stack = StackManager.Instance;
        stack.Take(tool);
        while (stack.Find<GamePlayUI>() is not null)
            stack.Take(stack.PeekScreen()!);
        stack.SpawnUIScreen<GamePlayUI>(loadTime: 0.7);
        return true;
    }

    protected override void OnWake() =>
        After(TabAfter, () => _ = new CreatorUI(new UiCanvas(Host.Root, "Creator") { Layer = Layer.Loading }));

    protected override void OnShow() => Listen(Host.Input.KeypadPressed, key =>
    {
        if (key == WinningKey && !IsHelpOnScreen && StackManager.Instance.PeekScreen() is GamePlayUI display)
            display.Level?.WinAtOnce();
    });
}
