using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;

namespace Marrowbloom.Game.Tests.Store;

/// <summary>An advert network whose adverts run until the test ends them.</summary>
internal sealed class FakeNetwork : IAdverts
{
    public bool Fails { get; set; }

    public List<(AdKind Kind, Answer<AdEnd> End)> Shown { get; } = [];

    /// <summary>Where its banners stand now.</summary>
    public List<BannerPlace> Banners { get; } = [];

    public Answer<Done> Load(AdKind kind, string unit) => Fails ? Answer.Error<Done>("down") : Answer.Done();

    public Answer<AdEnd> Show(AdKind kind, string unit)
    {
        if (Fails)
            return Answer.Error<AdEnd>("down");
        Shown.Add((kind, new()));
        return Shown[^1].End;
    }

    public IDisposable Banner(BannerPlace place, string unit)
    {
        Banners.Add(place);
        return new Standing(Banners, place);
    }

    public void End(AdEnd end)
    {
        Shown[^1].End.Give(Reply<AdEnd>.Of(end));
        GameHost.Current.Run(0.2);
    }

    private sealed class Standing(List<BannerPlace> banners, BannerPlace place) : IDisposable
    {
        public void Dispose() => banners.Remove(place);
    }
}
