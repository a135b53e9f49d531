using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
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
        _ = Scenery.Garden(root);
        var news = WindowPlaces.Instance.LoadingNews.FirstShown();
        _hasNews = news is not null;
        if ((news ?? WindowPlaces.Instance.LoadingPicture.FirstShown()) is { } other)
        {
            other.Build(root);
            return;
        }

        new Marlo(root, "greeting", 300).Place(At.Middle, 0, -120);
        new Label(root, Texts.Get("txtLoading"), Ink.Heading, new(500, 70)).Place(At.Middle, 0, -190);
        if (LoadingTip.Pick(Host.Effects) is { } tip)
            new LoadingTipView(root, tip).Place(At.Middle, 0, Host.View.IsPortrait ? -350 : 260);
    }
}
