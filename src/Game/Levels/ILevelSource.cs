using Marrowbloom.Board.Documents;

namespace Marrowbloom.Game.Levels;

/// <summary>Gives the documents of levels in place of the game's own choice. Null: there is none.</summary>
public interface ILevelSource
{
    /// <summary>The document to play.</summary>
    LevelDocument? GetLevelXML(int number);

    /// <summary>The document that tells what the level asks for.</summary>
    LevelDocument? ReadPlain(int number);
}
