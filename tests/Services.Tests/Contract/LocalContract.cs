using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Tests.Contract;

public sealed class LocalContract() : Contract(Open())
{
    private static (ServedGame, ICloud) Open()
    {
        var game = new ServedGame();
        return (game, game.Services.Local!.Cloud);
    }
}
