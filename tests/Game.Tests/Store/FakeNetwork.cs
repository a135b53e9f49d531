using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;

namespace Marrowbloom.Game.Tests.Store;

/// <summary>An advert network whose adverts run until the test ends them.</summary>
internal sealed class FakeNetwork : IAdverts
{
    public bool Fails { get; set; }

    public List<(AdKind Kind, Answer<AdEnd> End)> Shown { get; } = [];

    /// <summary>Its banners that stand now.</summary>
    public List<(BannerPlace, BannerSize)> Banners { get; } = [];

    public Answer<Done> Load(AdKind kind, string unit) => Fails ? Answer.Error<Done>("down") : Answer.Done();

    public Answer<AdEnd> Show(AdKind kind, string unit, Action appeared)
    {
        if (Fails)
            return Answer.Error<AdEnd>("down");
        Shown.Add((kind, new()));
        appeared();
        return Shown[^1].End;
    }

    public IDisposable Banner(BannerPlace place, BannerSize size, string unit)
    {
        Banners.Add((place, size));
        return new Standing(Banners, (place, size));
    }

    public void End(AdEnd end)
    {
        Shown[^1].End.Give(Reply<AdEnd>.Of(end));
        GameHost.Current.Run(0.2);
    }

    private sealed class Standing(List<(BannerPlace, BannerSize)> banners, (BannerPlace, BannerSize) banner)
        : IDisposable
    {
        public void Dispose() => banners.Remove(banner);
    }
}
