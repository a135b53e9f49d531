using System.Net.NetworkInformation;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>
/// Tells the game whether there is a network, now and each time that changes. The first look takes its time.
/// </summary>
internal sealed class NetworkWatch : IDisposable
{
    private readonly GameHost _host;

    public NetworkWatch(GameHost host)
    {
        _host = host;
        NetworkChange.NetworkAvailabilityChanged += OnChanged;
        Task.Run(() => Tell(NetworkInterface.GetIsNetworkAvailable()));
    }

    public void Dispose() => NetworkChange.NetworkAvailabilityChanged -= OnChanged;

    private void OnChanged(object? sender, NetworkAvailabilityEventArgs news) => Tell(news.IsAvailable);

    private void Tell(bool isOnline) => _host.Post(() => _host.Device = _host.Device with { IsOnline = isOnline });
}
