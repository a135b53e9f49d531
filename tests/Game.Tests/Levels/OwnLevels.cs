using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Game.Tests.Levels;

/// <summary>Levels and tables that a test puts in the place of the packaged ones, in a folder that it owns.</summary>
internal sealed class OwnLevels(string folder)
{
    /// <summary>All that is packaged, with what was written here before it.</summary>
    public AssetStore Assets() => new(ContentFolder.Find(), folder, _ => { });

    /// <param name="name">Such as "Level-12_H" or "SpecialEvent/Level-3".</param>
    /// <param name="sketch">The level as it is drawn.</param>
    public OwnLevels Draw(string name, string sketch) => Write($"{name}.xml", LevelSketch.ToXml(sketch).ToString());

    public OwnLevels Write(string name, string text)
    {
        var file = Path.Combine(folder, "Xmls/Levels", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return this;
    }
}
