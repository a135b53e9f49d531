using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Workbench.Check;

/// <summary>Looks through all that is packaged with the game and names what is missing or broken.</summary>
internal sealed class CheckVerb : IVerb
{
    // one line a check; each has a file of its own in this folder
    private static readonly (string Name, Func<AssetStore, Arguments, IEnumerable<string>> FindFaults)[] Checks =
    [
        ("pictures", Pictures.FindFaults),
        ("sounds", Sounds.FindFaults),
        ("texts", Texts.FindFaults),
        ("products", Products.FindFaults),
        ("windows", Windows.FindFaults),
        ("levels", Levels.FindFaults),
        ("events", EventLevels.FindFaults),
    ];

    public string Name => "check";

    public string Usage => "[--levels 1-30 | --level 12,345 | --events] [--variant _SPL] [--games 400] [--seed 2]";

    public bool Run(Arguments arguments)
    {
        var logged = new List<string>();
        var assets = new AssetStore(ContentFolder.Find(), downloaded: null, logged.Add);
        var isWell = true;
        foreach (var (name, findFaults) in Checks)
        {
            var faults = findFaults(assets, arguments).ToList();
            faults.AddRange(logged);
            logged.Clear();
            Console.WriteLine(faults.Count == 0 ? $"{name}: all is well" : $"{name}: {faults.Count} faults");
            faults.ForEach(static fault => Console.WriteLine($"  {fault}"));
            isWell &= faults.Count == 0;
        }

        return isWell;
    }
}
