namespace Marrowbloom.Board.Elements.Counters;

/// <summary>A count that rides on a plain piece and loses the level at 0. No document places one.</summary>
internal sealed class BombCounterKind : ElementKind
{
    public static readonly Form Ticking = new("bomb-counter") { Seat = Seat.Rider };

    public override IReadOnlyList<Form> Forms { get; } = [Ticking];

    public override Element Make(Origin origin) => new BombCounter(origin);

    public override void Begin(GamePlay level) => level.Crew<BombCounterCrew>();
}
