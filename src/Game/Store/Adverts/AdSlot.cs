using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;

namespace Marrowbloom.Game.Store.Adverts;

/// <summary>One network's next advert of one kind: loaded ahead, so that it shows at once when it is wanted.</summary>
internal sealed class AdSlot(AdNetwork network, AdKind kind, string unit)
{
    private bool _isLoading;

    public bool IsLoaded { get; private set; }

    /// <summary>A network that has none is asked again when the next is wanted.</summary>
    public void Load()
    {
        if (IsLoaded || _isLoading)
            return;
        _isLoading = true;
        Gateway.Adverts(network).Load(kind, unit).Watch(reply => (_isLoading, IsLoaded) = (false, reply.IsOk));
    }

    public void Show(Action appeared, Action<Reply<AdEnd>> ended)
    {
        IsLoaded = false;
        Gateway.Adverts(network).Show(kind, unit, appeared).Watch(reply =>
        {
            Load();
            ended(reply);
        });
    }
}
