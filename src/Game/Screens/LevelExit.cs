using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Screens;

/// <summary>The one way out of a level. Every result window ends in it.</summary>
public static class LevelExit
{
    /// <summary>Takes the level away, with all above it and the booster window below it, and opens the map.</summary>
    public static void ToMap()
    {
        var stack = StackManager.Instance;
        while (stack.Find<GamePlayUI>() is not null)
            stack.Take(stack.PeekScreen()!);
        if (stack.Find<IBoosterWindow>() is Window boosters)
            stack.Take(boosters);
        stack.Open<IMapScreen>(loadTime: 1);
    }
}
