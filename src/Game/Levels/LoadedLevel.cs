using Marrowbloom.Board.Documents;

namespace Marrowbloom.Game.Levels;

/// <summary>The document that a player gets for a level, and how it was come by.</summary>
/// <param name="Document">The level.</param>
/// <param name="Difficulty">The difficulty that was chosen.</param>
/// <param name="LevelType">Source and form, as the level's record keeps them: "Hard", "Server_Special".</param>
public sealed record LoadedLevel(LevelDocument Document, LevelDifficulty Difficulty, string LevelType);
