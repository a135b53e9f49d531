using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>The three best prizes on their steps.</summary>
public sealed class Podium : UiRect
{
    private const float Cell = 80;
    private const float Height = 274;

    // the middle of each step's top, from the podium's foot
    private static readonly Vector2[] Steps = [new(0, 118), new(-164, 92), new(164, 74)];

    private UiRect _prizes = null!;

    public Podium(SheetColumn column)
        : base(column.Stage(new(Panel.ContentWidth, Height)), "Podium")
    {
        Size = new(Panel.ContentWidth, Height);
        new Shine(this, 250).Place(At.Bottom, 0, 170);
        new UiImage(this, "icons/podium") { Size = new(504, 126) }.From(At.Bottom).Place(At.Bottom);
        Clear();
    }

    public void Clear()
    {
        _prizes?.Destroy();
        _prizes = new UiRect(this, "Prizes") { Size = Size };
    }

    /// <summary>Stacks up to four rewards on a rank's step.</summary>
    public void Put(int rank, IReadOnlyList<RewardDetails> rewards)
    {
        var pictures = RewardPictures.Of(rewards.Take(4));
        foreach (var (i, (picture, count)) in pictures.Index())
        {
            var inLine = Math.Min(2, pictures.Count - i / 2 * 2);

            // from right to left, so that the hours, which come last, follow no other count: "2" and "3" would read 23
            var place = Steps[rank - 1] + new Vector2(
                ((inLine - 1) / 2f - i % 2) * Cell - 4, (i / 2 + 0.5f) * (Cell - 2) - 4);
            var image = new UiImage(_prizes, picture) { Size = new(Cell + 2) }.Place(At.Bottom, place.X, place.Y);

            // hours are a whole word in some languages, and the neighbour stands close
            new UiText(image, count ?? "", Ink.Rimmed(38, 4, Ink.Plum))
            {
                Size = new(Cell, 42),
                LeastSize = 16,
                Align = At.Right,
            }.Place(At.Bottom, 6, 10);
        }
    }

    /// <summary>A prize from outside the game: its title over its picture, or over a box until that has come.</summary>
    public void Put(int rank, string title, Sprite? picture)
    {
        var step = Steps[rank - 1];
        var image = new UiImage(_prizes, Ranks.BoxOf(rank)!) { Size = new(100) }.Place(At.Bottom, step.X, step.Y + 46);
        if (picture is not null)
            (image.Sprite, image.Size) = (picture, picture.Size * (100 / MathF.Max(picture.Size.X, picture.Size.Y)));
        new Label(_prizes, Markup.Plain(title), Ink.Plain with { Size = 26 }, new(156, 56), isLong: true)
        { LeastSize = 14 }.Place(At.Bottom, step.X, step.Y + 122);
    }
}
