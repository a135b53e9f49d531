using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>The plain picture between two screens, now and then with a tip.</summary>
public sealed class LoadingScreen : LoadingOverlay
{
    private const double NewsTime = 1.8;

    private bool _hasNews;

    protected override double TimeToRead => _hasNews ? NewsTime : 0;

    protected override void Build(UiRect root)
    {
        var garden = new Scenery(root);
        var news = WindowPlaces.Instance.LoadingNews.FirstShown();
        _hasNews = news is not null;
        if ((news ?? WindowPlaces.Instance.LoadingPicture.FirstShown()) is { } other)
        {
            other.Build(root);
            return;
        }

        // a popup below may have him, too
        if (!FadesIn || StackManager.Instance.PeekScreen() is not { IsScreen: false })
            garden.WithMarlo();
        new Label(root, Texts.Get("txtLoading"), Ink.Heading, new(500, 70)).Place(At.Bottom, 0, garden.Cake);
        if (LoadingTip.Pick(Host.Effects) is { } tip)
            new LoadingTipView(root, tip).Place(At.Top, 0, -garden.Sky);
        else
            garden.WithLogo();
    }
}
