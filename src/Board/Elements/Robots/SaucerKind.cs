using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Robots;

/// <summary>The saucers at the foot and the head of columns, to which robots walk.</summary>
internal sealed class SaucerKind : ElementKind
{
    public static readonly Form Below = new("saucer") { Seat = Seat.Mark, Variant = (int)Direction.Down };
    public static readonly Form Above = new("top-saucer") { Seat = Seat.Mark, Variant = (int)Direction.Up };

    public override IReadOnlyList<Form> Forms { get; } = [Below, Above];

    public override Element Make(Origin origin) => new Saucer(origin);
}
