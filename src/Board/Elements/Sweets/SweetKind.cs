using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Sweets;

/// <summary>
/// Pieces with something inside. They have no codes: another element puts one on the board, in a drawn colour unless it
/// gives it one.
/// </summary>
internal sealed class SweetKind : ElementKind
{
    public static readonly Form ExtraMoves = With("extra-moves", Filling.ExtraMoves);

    public override IReadOnlyList<Form> Forms { get; } =
    [
        ExtraMoves,
        With("hollow-sweet", Filling.Nothing),
        With("lock-sweet", Filling.Lock),
        With("slow-sweet", Filling.Piece),
        With("bursting-sweet", Filling.Burst),
        With("melting-sweet", Filling.Solvent),
        With("berry-sweet", Filling.Berry),
    ];

    public override IEnumerable<(string, EffectKind)> Effects => Sprays.InColours(
        "sweet_splash_?", hue => new(0.8, Sprays.Drops(8, hue, 3.4f), Sprays.Sparks(6, Sprays.Honey, 2.6f)));

    public override Element Make(Origin origin) =>
        new Sweet(origin) { Colour = origin.Level.Host.Rules.Pick(origin.Level.Colours.ColorComb) };

    private static Form With(string word, Filling filling) => new(word) { Variant = (int)filling };
}
