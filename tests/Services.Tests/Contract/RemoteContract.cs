using Marrowbloom.Services.Common;
using Marrowbloom.Services.Tests.Remote;

namespace Marrowbloom.Services.Tests.Contract;

public sealed class RemoteContract(LoopbackCloud servers) : Contract(Open(servers))
{
    private static (ServedGame, ICloud) Open(LoopbackCloud servers)
    {
        var cloud = servers.Operate();
        return (new ServedGame(settings: servers.Settings), cloud);
    }
}
