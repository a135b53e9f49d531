using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Model;

/// <summary>
/// One piece on the board. It stays the same object from its entry to its end, whatever colour or power it takes on the
/// way, so a view may remember it.
/// </summary>
public sealed class BoardPiece
{
    internal BoardPiece(PieceColour colour, PowerKind power) => (Colour, Power) = (colour, power);

    internal BoardPiece(Element element) => Element = element;

    /// <summary>A power keeps the colour of the group that it was made from.</summary>
    public PieceColour Colour
    {
        get => Element?.Colour ?? field;
        internal set;
    }

    public PowerKind Power { get; internal set; }

    /// <summary>A coloured piece without a power: only these count for the orders of colours.</summary>
    public bool IsPlain => Element is null && Power == PowerKind.None;

    /// <summary>What it is, if it is neither plain nor a power.</summary>
    internal Element? Element { get; }

    /// <summary>What it carries without being any the less plain.</summary>
    internal Element? Rider { get; set; }

    /// <summary>Its power went off: the blast clears it like any piece.</summary>
    internal bool HasFired { get; set; }

    /// <summary>The settle cycle in which a destruction took it, so that no other one takes it again.</summary>
    internal SettleCycle? TakenIn { get; set; }

    /// <summary>
    /// Makes the plain piece or power that a level asks for; the drawn colour serves where it sets none.
    /// </summary>
    internal static BoardPiece Of(PieceCode code, PieceColour drawn) =>
        new(code.Colour != PieceColour.None ? code.Colour : drawn, code.Power);

    public override string ToString() => Element?.Form.Word ?? (IsPlain ? $"{Colour} Plain" : $"{Colour} {Power}");
}
