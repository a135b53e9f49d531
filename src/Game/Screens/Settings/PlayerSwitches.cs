using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Settings;

/// <summary>The switches that the settings and the pause share.</summary>
internal static class PlayerSwitches
{
    /// <summary>Adds a row for sound, music and whatever else the device can do.</summary>
    public static void AddTo(UiRect column, float height = SwitchRow.Height)
    {
        var audio = AudioManager.Instance;
        _ = new SwitchRow(column, "txtSound", "ui/speaker", audio.SoundStatus, height);
        _ = new SwitchRow(column, "txtMusic", "ui/note", audio.MusicStatus, height);
        if (AudioManager.IsVibrateSupported)
            _ = new SwitchRow(column, "txtVibration", "icons/vibrate", audio.VibrateStatus, height);
        if (AudioManager.Is3DTouchAvailable)
            _ = new SwitchRow(column, "txtTouchPressure", "icons/pressure", audio.Touch3DStatus, height);
    }
}
