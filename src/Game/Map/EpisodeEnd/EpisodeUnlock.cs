/*
 * Shows the episode's name and a cheering Marlo to a fanfare, with a share button where Sharing
 * offers it. A completed share comes back through OnShareCompleted, which sets _isShared and
 * either rebuilds or closes the window. FollowUp hands over to EpisodeScreen.AfterUnlockAnimation,
 * which lets the player arrive on the map with a level to unlock.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.EpisodeEnd;

/// <summary>
/// Celebrates a new episode with a jingle, and lets the player tell friends. Then the frame travels on.
/// </summary>
public sealed class EpisodeUnlock : Window, INamedWindow
{
    // the main map is one long episode
    private const int Episode = 1;

    private bool _isShared;

    public static string ScreenName => "EpisodeUnlockPopup";

    /// <summary>
    /// Put together at each use, so the texts are looked up when the player shares.
    /// </summary>
    private static SharedNews News => new(
        "EpisodeUnlock",
        Texts.Get("txtShareEpisodeTitle"),
        Texts.Get("txtShareEpisodeMsg", Texts.Get($"txt_Episode_{Episode}_Name")));

    protected override void Build(UiRect root)
    {
        Petals.Shower(Petals.Air(root), new(0, 120));
        var sheet = new Sheet(root, Texts.Get($"txt_Episode_{Episode}_Name"));
        Sunburst.Behind(root, sheet.About.Marlo("cheering", 240));
        sheet.Choices.Text(Texts.Get($"txt_Episode_{Episode}_Unlocked"), mostHeight: 190);
        var buttons = sheet.Choices.Row(TextButton.Main.Y);
        // The main button either shares or closes: where sharing is not offered, or once it is
        // done, it becomes the way out.
        if (Sharing.IsOffered && !_isShared)
            _ = new TextButton(buttons, ButtonLook.Green, Texts.Get("txtShare"), OnshareButton, TextButton.Main);
        else
            _ = new TextButton(buttons, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main);
        if (Sharing.IsOffered && Sharing.HasSecondNetwork)
            ShareButton.Add(buttons, OnTwShareClick);

        void OnTwShareClick() => Sharing.ShareOnSecondNetwork(this, News);
    }

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(1);
        UserProfile.UpdateCurrentUserType();
        Fanfare.Play(this);
    }

    /// <summary>
    /// The fanfare's own timer may not have run out yet, so closing brings the music back too.
    /// </summary>
    protected override void OnClosed() => UIAudioController.Instance.GoOnWithBGSound();

    protected internal override void FollowUp() => StackManager.Instance.Find<EpisodeScreen>()?.AfterUnlockAnimation();

    private void OnshareButton()
    {
        if (Connection.CheckOnline())
            Sharing.Share(this, News, OnShareCompleted);
    }

    private void OnShareCompleted()
    {
        // Set before Rebuild, since Build reads it to swap the share button for the closing one;
        // the window stays open only for the second network.
        _isShared = true;
        if (Sharing.HasSecondNetwork)
            Rebuild();
        else
            Close();
    }
}
