/*
 * Reads the index of each sound folder and looks on the disk, not in the asset store, for the
 * recordings it names.
 */
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Workbench.Check;

/// <summary>Each sound and each piece of music has its recordings.</summary>
internal static class Sounds
{
    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        foreach (var folder in new[] { "sounds", "music" })
        {
            // A missing index reads as an empty one and is reported as an empty folder.
            var bank = SoundBank.Read(new StringReader(assets.Text($"{folder}/index") ?? ""), folder);
            if (bank.Clips.Count == 0)
                yield return $"there is nothing in {folder}";
            foreach (var take in bank.Clips.Values.Distinct().SelectMany(static clip => clip.Takes))
            {
                var file = new FileInfo(Path.Combine(ContentFolder.Find(), take.File));
                // Only the size is looked at: below 1000 bytes counts as silent.
                if (!file.Exists || file.Length < 1000)
                    yield return $"'{take.File}' is missing or silent";
            }
        }
    }
}
