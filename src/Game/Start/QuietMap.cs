using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Start;

/// <summary>Where the player is between two levels. Until there is a map to walk on, it leads to the current level.</summary>
public sealed class QuietMap : Window
{
    private const string Arrival = "arrival";

    public override bool IsScreen => true;

    public override bool IsKept => true;

    public override bool OnBackButton() => true;

    protected override void Build(UiRect root)
    {
        _ = new Scenery(root, "scenes/menu");
        new CoinCounter(root).Place(At.TopLeft, 160, -48);
        new Marlo(root, "greeting", 320).Place(At.Middle, 0, -60);
        new TextButton(root, ButtonLook.Green, Texts.Get("txt_level", UserProfile.CurrentLevel), OpenBoostScreen, new(365, 140))
            .Place(At.Bottom, 0, IsPortrait ? 205 : 150).Breathe();
    }

    protected override void OnShown()
    {
        UIAudioController.Instance.EnableBGSoundForUI("EpisodeBG");
        Cancel(Arrival);
        if (StackManager.Instance.EpisodeData.CallBoostScreen)
            After(1.2, Arrive, Arrival);
    }

    private void Arrive()
    {
        if (StackManager.Instance.PeekScreen() == this)
            OpenBoostScreen();
    }

    private static void OpenBoostScreen()
    {
        StackManager.Instance.EpisodeData = default;
        UserProfile.CurrentLevel = Math.Min(UserProfile.CurrentLevel, UserProfile.LastUnlokedLevel);
        if (LifeController.Instance.LivesCount > 0)
            StackManager.Instance.SpawnUIScreen("BoostScreen");
        else
            StackManager.Instance.ShowMessage("txtNoLives", "txtLifeHelp");
    }
}
