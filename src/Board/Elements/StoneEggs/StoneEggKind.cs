using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.StoneEggs;

/// <summary>
/// A painted egg of stone: it falls and makes the groups of its colour larger, and nothing removes it.
/// </summary>
internal sealed class StoneEggKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("stone-egg") { Piece = 53 }];

    public override Element Make(Origin origin) =>
        new StoneEgg(origin) { Colour = origin.Level.Host.Rules.Pick(origin.Level.Colours.ColorComb) };

    private sealed class StoneEgg(Origin origin) : Element(origin)
    {
        // not to be tapped itself: two of them side by side would be a move for ever, and the board would never be
        // shuffled
        private static readonly Traits Lasting =
        new(Fall.Falls, Hits.None) { JoinsGroups = true, CanBeSwapped = true, CanBeTraded = true };

        private static readonly ElementLook Painted = new("blocks/stone-egg-?") { Idle = Idle.Breathe };

        public override Traits Traits => Lasting;

        public override ElementLook Look => Painted;
    }
}
