using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Map.EpisodeEnd;

/// <summary>The jingle of a window that celebrates. The music rests until it is over or the window closes.</summary>
internal static class Fanfare
{
    private const string Jingle = "episodeUnlockSound";

    public static void Play(Window window)
    {
        UIAudioController.Instance.HoldBGSound();
        window.Host.Sound.Play(Jingle);
        window.After(window.Host.Sound.Find(Jingle)?.Length ?? 0, UIAudioController.Instance.GoOnWithBGSound);
    }
}
