using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Development;

/// <summary>The developers' aids, with the setting DevelopmentBuild. Without it nothing of them is made.</summary>
internal sealed class DevelopmentArea : Area
{
    public override bool IsOn => Constants.DevelopmentBuild;

    public override void TakePlaces(GameObject managers)
    {
        var canvas = new UiCanvas(managers.Host.Root, "Development") { Layer = Layer.Loading };
        var left = Constants.WithCreator ? 140 : 10; // beside the designer's tab
        var rate = new UiText(canvas, "", Ink.Rimmed(26, 3, Ink.Plum)) { Hugs = true };
        rate.From(At.BottomLeft).Place(At.BottomLeft, left, 4).Add(new FpsDisplay(rate));
        var form = new UiText(canvas, "", Ink.Rimmed(26, 3, Ink.Plum)) { Hugs = true };
        form.From(At.BottomLeft).Place(At.BottomLeft, left, 36).Add(new Watcher(
            () => form.Text = LevelFlow.Running is null ? "" : LevelPlan.Instance.Alternation.LoadLevelType));
        new LanguageChangeHandler(canvas) { Scale = new(0.6f) }.From(At.BottomRight).Place(At.BottomRight, -6, 0);
        WindowPlaces.Instance.MenuButtons.Add(new(() => true, AddUnlock));
    }

    // opens the special event's levels
    private static void AddUnlock(UiRect cell) =>
        _ = new TextButton(cell, ButtonLook.Blue, "1-29", UserProfile.UnlockTemporarySpecialLevels, new(240, 84))
        {
            Name = "btn-Unlock",
            Icon = "ui/lock",
        };
}
