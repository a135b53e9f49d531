using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>The first thing that players see: the menu's garden and the game's name, with a bar that fills.</summary>
public sealed class StartPicture : UiRect
{
    private readonly ProgressBar _bar;

    public StartPicture(UiCanvas canvas)
        : base(canvas)
    {
        Fill();
        _ = new Scenery(this, "scenes/menu");
        new UiImage(this, "ui/logo").Place(At.Top, 0, Host.View.IsPortrait ? -220 : -190);
        _bar = new ProgressBar(this, 400).Place(At.Bottom, 0, Host.View.IsPortrait ? 205 : 150);
    }

    /// <param name="percent">How far the loading has come.</param>
    public void ShowProgress(double percent) => _bar.Share = (float)percent / 100;
}
