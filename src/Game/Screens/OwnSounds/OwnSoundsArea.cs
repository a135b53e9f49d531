using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.OwnSounds;

/// <summary>A creator's own sounds. Without the setting withCreator, nothing is made but the window's name.</summary>
internal sealed class OwnSoundsArea : Area
{
    public override IEnumerable<WindowSample> Samples => [new(ReplaceSound.ScreenName, SampleStage.Menu)];

    public override void AddManagers(GameObject managers)
    {
        if (Constants.WithCreator)
            managers.Add<AudioReplaceManager>();
    }

    public override void AddWindows(StackManager stack) => stack.Register<ReplaceSound>();

    public override void TakePlaces(GameObject managers)
    {
        if (Constants.WithCreator)
            WindowPlaces.Instance.MenuButtons.Add(new(() => true, AddButton));
    }

    private static void AddButton(UiRect cell) =>
        _ = new TextButton(cell, ButtonLook.Blue, Texts.Get("txtOwnSounds"), OnSoundReplaceButtonTap, new(300, 84));

    private static void OnSoundReplaceButtonTap() => StackManager.Instance.SpawnUIScreen<ReplaceSound>();
}
