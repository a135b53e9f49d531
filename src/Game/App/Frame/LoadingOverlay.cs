using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.App.Frame;

/// <summary>A picture over everything while something loads. While it is seen, no tap or back key counts.</summary>
public abstract class LoadingOverlay : Component
{
    private const double FadeOutTime = 0.25;

    private bool _isLoaded;

    /// <summary>Seconds that the player needs for it. Who is done sooner taps.</summary>
    protected virtual double TimeToRead => 0;

    /// <summary>It covers the screen softly: what is there will be seen again.</summary>
    protected bool FadesIn { get; private set; }

    /// <summary>Covers the screen. Shown again, it starts anew.</summary>
    /// <param name="loadTime">Seconds until its fade ends; 0: it stays until <see cref="HideLoadingScreen"/>.</param>
    /// <param name="fadesIn">Covers the screen softly instead of at once.</param>
    public void ShowLoadingScreen(double loadTime, bool fadesIn = false)
    {
        Cancel(nameof(HideLoadingScreen));
        _isLoaded = false;
        FadesIn = fadesIn;
        Object.StopTweens();
        Object.IsOn = true;
        Object.Alpha = 1;
        if (fadesIn)
        {
            Object.Alpha = 0;
            Object.FadeTo(1, 0.15).SetEase(Ease.Linear);
        }

        if (loadTime <= 0)
            return;
        After(loadTime - FadeOutTime, () => _isLoaded = true, nameof(HideLoadingScreen));
        After(Math.Max(loadTime, TimeToRead) - FadeOutTime, HideLoadingScreen, nameof(HideLoadingScreen));
    }

    public void HideLoadingScreen()
    {
        Cancel(nameof(HideLoadingScreen));
        _isLoaded = false;
        Object.FadeTo(0, FadeOutTime).SetEase(Ease.Linear);
        After(2 * FadeOutTime, () => Object.IsOn = false, nameof(HideLoadingScreen));
    }

    /// <summary>Makes the picture anew each time the overlay shows.</summary>
    protected abstract void Build(UiRect root);

    protected sealed override void OnShow()
    {
        Host.Gate.Hold(this);
        Listen(Host.Pointer.Pressed, Leave);
        Object.DestroyChildren();
        var root = new UiRect(Object, "Content");
        root.Fill();
        Build(root);
    }

    private void Leave()
    {
        if (_isLoaded)
            HideLoadingScreen();
    }
}
