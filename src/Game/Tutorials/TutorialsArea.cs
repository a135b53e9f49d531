using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials;

/// <summary>The lessons of the levels that bring something new.</summary>
internal sealed class TutorialsArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(HelpDiloguePopup.ScreenName, SampleStage.Level),
        new(StripeHelpPopup.ScreenName, SampleStage.Level),
    ];

    public override void AddWindows(StackManager stack)
    {
        stack.Register<HelpDiloguePopup>();
        stack.Register<StripeHelpPopup>();
    }

    public override void TakePlaces(GameObject managers) => LevelPlaces.Instance.Teach = HelpLevelManager.Begin;
}
