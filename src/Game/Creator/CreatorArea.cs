using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Creator;

/// <summary>
/// The level designer's tools, with the setting withCreator. Only designers see them, so they speak English.
/// </summary>
internal sealed class CreatorArea : Area
{
    public override bool IsOn => Constants.WithCreator;

    public override void AddManagers(GameObject managers) => managers.Add<CreatorManager>();

    public override void AddWindows(StackManager stack)
    {
        stack.Register<LevelSelector>();
        stack.Register<LevelManager>();
        stack.Register<GUIDisplay>();
        stack.Register<CopyLevels>();
        stack.Register<DataViewScreen>();
    }

    public override void TakePlaces(GameObject managers) => LevelPlan.Instance.Own = CreatorManager.Instance;
}
