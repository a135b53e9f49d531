using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>The first thing that players see: the menu's garden and the game's name, with a bar that fills.</summary>
public sealed class StartPicture : UiRect
{
    private readonly ProgressBar _bar;
    private Tween? _running;

    public StartPicture(UiCanvas canvas)
        : base(canvas)
    {
        Fill();
        _ = new Scenery(this).WithLogo();
        _bar = new ProgressBar(this, 400).Place(At.Bottom, 0, Host.View.IsPortrait ? 205 : 150);
        _bar.IsOn = false; // its pictures come a moment later
    }

    /// <summary>Lets the bar run to where the loading has come.</summary>
    public void ShowProgress(double percent)
    {
        _bar.IsOn = true;
        _running?.Stop();
        _running = Count(_bar.Share, percent / 100, 0.4, share => _bar.Share = (float)share);
    }
}
