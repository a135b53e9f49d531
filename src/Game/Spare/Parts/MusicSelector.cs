/*
 * Turns a press or drag on a bar into a volume. Follow runs on each press and pointer move and
 * hands a share to OnVolumeChange, which sets bar, music, knob and number together; the
 * constructor goes the same way for the first value.
 */
using System.Globalization;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Sound;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>A slider for the volume of a piece of music, with its value beside it.</summary>
public sealed class MusicSelector : UiRect
{
    private const float NumberWidth = 110;
    private const float Rim = 24;

    private readonly SoundSource _music;
    private readonly ProgressBar _bar;
    private readonly UiImage _knob;
    private readonly UiText _number;

    public MusicSelector(GameObject parent, SoundSource music, float width, float volume = 1)
        : base(parent)
    {
        _music = music;
        Size = new(width, 72);
        _bar = new ProgressBar(this, width - NumberWidth).From(At.Left).Place(At.Left);
        _knob = new UiImage(_bar, "ui/round-plain") { Size = new(56, 60), Anchor = At.Left };
        _number = new UiText(this, "", Ink.Plain) { Size = new(NumberWidth, 50) }.From(At.Right).Place(At.Right);
        var area = _bar.Add<TapArea>();
        area.Pressed.Connect(this, Follow);
        Host.Pointer.Moved.Connect(this, Follow);
        OnVolumeChange(volume);

        void Follow()
        {
            // Without this check the knob would follow a pointer that isn't pressing the bar.
            if (area.IsPressed)
                OnVolumeChange((_bar.ToLocal(Host.Pointer.Place).X - Rim) / (_bar.Size.X - 2 * Rim));
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float MusicVolume => _bar.Share;

    public void OnVolumeChange(float volume)
    {
        _bar.Share = volume;
        _music.Volume = MusicVolume;
        // The reverse of the sum in Follow: on a bar 400 wide, 0.5 puts the knob at 200, and a
        // pointer at 200 gives 176 / 352 = 0.5.
        _knob.Position = new(float.Lerp(Rim, _bar.Size.X - Rim, MusicVolume), 0);
        _number.Text = MusicVolume.ToString("00.00", CultureInfo.InvariantCulture);
    }
}
