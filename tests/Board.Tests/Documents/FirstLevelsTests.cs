/*
 * Plays the first levels with many seeds and checks that the groups the lessons point at come out
 * exactly as listed. For each form of a level the document is read once and played with 20 seeds;
 * a callback compares the next group with the board and answers with the cell to tap.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Board.Tests.Documents;

/// <summary>The lessons of the first levels name cells of their boards: whatever is drawn around them must not join in.</summary>
public sealed class FirstLevelsTests
{
    private static readonly AssetStore Assets = new(ContentFolder.Find(), null, _ => { });

    /// <summary>
    /// Each string is one tap: the cells of its group as row,column, sorted by row and then column,
    /// as the comparison sorts them.
    /// </summary>
    [Theory]
    [InlineData(1, "3,2 3,3", "2,1 2,2 2,3 2,4 3,1 3,4")]
    [InlineData(2, "3,3 4,3 5,3 6,3 6,4")]
    [InlineData(3, "4,1 4,2 4,3 4,4 5,2 5,3 5,4")]
    [InlineData(4, "3,3 4,2 4,3 4,4 5,1 5,2 5,3 5,4 5,5")]
    [InlineData(6, "1,3 1,4 1,5")]
    [InlineData(9, "2,3 2,4 2,5")]
    [InlineData(13, "1,4 2,4")]
    [InlineData(21, "2,4 3,4 4,4 5,4 6,4")]
    [InlineData(26, "2,3 3,3 4,3", "3,5 4,5")]
    [InlineData(54, "0,3 1,3 2,3 3,3", "0,3 1,3 2,3")]
    [InlineData(134, "3,1 3,2", "4,4 4,5", "6,3 7,3")]
    [InlineData(794, "2,3 2,4", "4,3 4,4")]
    public void The_taught_groups_are_exactly_as_drawn(int number, params string[] groups)
    {
        var path = $"Xmls/Levels/Level-{number}";
        // The plain form stays in the list unchecked, so a missing level fails the test, while the
        // other two are tested where they exist.
        foreach (var form in ((string[])[path, path + "_SP", path + "_SPL"]).Where(form => form == path || Assets.Has(form)))
        {
            var document = LevelReader.Read(Assets.Text(form)!);
            for (ulong seed = 1; seed <= 20; seed++)
            {
                // A fresh queue for each seed, as playing uses it up.
                var taps = new Queue<string>(groups);
                new LevelPlayer().Play(document, seed, level =>
                {
                    if (!taps.TryDequeue(out var group))
                        return null;
                    // "3,2 3,3" splits into 3 2 3 3, and pairs of these become (3, 2) and (3, 3).
                    CellPlace[] cells = [.. group.Split(' ', ',').Select(int.Parse).Chunk(2).Select(pair => new CellPlace(pair[0], pair[1]))];
                    Assert.Equal(cells, level.Groups.GroupOf(level.Grid[cells[0]]).Select(cell => cell.Place)
                        .OrderBy(cell => cell.Row).ThenBy(cell => cell.Column));
                    return cells[0];
                });
            }
        }
    }
}
