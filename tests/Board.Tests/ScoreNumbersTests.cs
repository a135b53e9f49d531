using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;

namespace Marrowbloom.Board.Tests;

public sealed class ScoreNumbersTests
{
    /// <summary>A rainbow's chain scores on the tapped cell again and again, also when the first number has gone.</summary>
    [Fact]
    public void Numbers_from_one_cell_never_cover_each_other()
    {
        var host = new GameHost();
        var numbers = new ScoreNumbers(host.Root);
        for (var moment = 0; moment < 60; moment++)
        {
            if (moment % 9 == 0)
                numbers.Float(1620, Vector2.Zero, PieceColour.Blue, isSmall: false);
            host.Step(0.05);
            numbers.Step();
            var heights = numbers.Children.OfType<UiText>().Where(text => text is { IsOn: true, Scale.X: > 0.5f })
                .Select(text => text.Position.Y).Order().ToList();
            Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.35f));
        }
    }
}
