namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>
/// One network's adverts behind the <see cref="Gate"/>'s guard. Without a network nothing loads or shows.
/// </summary>
internal sealed class GuardedAdverts(Gate gate, IAdverts? network) : IAdverts
{
    public Answer<Done> Load(AdKind kind, string unit) => gate.Guard(network, port => port.Load(kind, unit));

    public Answer<AdEnd> Show(AdKind kind, string unit, Action appeared) =>
        gate.Guard(network, port => port.Show(kind, unit, appeared), waitsForPlayer: true);

    public IDisposable Banner(BannerPlace place, BannerSize size, string unit)
    {
        IDisposable banner = new NoBanner();
        gate.Tell(network, port => banner = port.Banner(place, size, unit));
        return banner;
    }

    private sealed class NoBanner : IDisposable
    {
        public void Dispose()
        {
        }
    }
}
