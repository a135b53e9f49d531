using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.Tests.Profile;

/// <summary>Kills a game between any two changes of its data folder: from then on nothing reaches the disk.</summary>
internal sealed class Cuts
{
    private int _left;

    public Cuts(GameHost host, int changesBefore)
    {
        host.Files.Flush();
        _left = changesBefore;
        host.Files.Disk!.BeforeChange = _ =>
        {
            if (_left-- <= 0)
                throw new IOException("killed");
        };
    }

    public bool HasCut => _left < 0;

    public void Now() => _left = 0;
}
