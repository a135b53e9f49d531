using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.MainMenu;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>The one way out of a level. Every result window ends in it.</summary>
public static class LevelExit
{
    /// <summary>A designer's short way: from the menu straight into a level, and back.</summary>
    public static bool SkipsMap => Constants.WithCreator && ScreenPreferences.EnableSortFlow.Value;

    /// <summary>Takes the level away, with all above it and the booster window below it, and opens the map.</summary>
    public static void ToMap()
    {
        var stack = StackManager.Instance;
        while (stack.Find<GamePlayUI>() is not null)
            stack.Take(stack.PeekScreen()!);
        if (stack.Find<IBoosterWindow>() is Window boosters)
            stack.Take(boosters);
        if (!SkipsMap)
            stack.Open<IMapScreen>(loadTime: 1);
        while (SkipsMap && stack.PeekScreen() is { } top and not MainScene)
            stack.Take(top);
    }
}
