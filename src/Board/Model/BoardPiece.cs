using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Model;

/// <summary>
/// One piece on the board. It stays the same object from its entry to its end, whatever it becomes on the way, so a view
/// may remember it.
/// </summary>
public sealed class BoardPiece
{
    private BoardPiece(PieceKind kind) => Kind = kind;

    public PieceKind Kind { get; }

    /// <summary>A power keeps the colour of the group that it was made from.</summary>
    public PieceColour Colour { get; internal set; }

    public PowerKind Power { get; internal set; }

    /// <summary>A coloured piece without a power: only these join groups and count for orders.</summary>
    public bool IsPlain => Kind == PieceKind.Plain && Power == PowerKind.None;

    /// <summary>Its power went off: the blast clears it like any piece.</summary>
    internal bool HasFired { get; set; }

    /// <summary>The settle cycle in which a destruction took it, so that no other one takes it again.</summary>
    internal SettleCycle? TakenIn { get; set; }

    /// <summary>Makes what a level asks for; the drawn colour serves where it sets none.</summary>
    internal static BoardPiece Of(PieceCode code, PieceColour drawn) => new(code.Kind)
    {
        Colour = code.Kind != PieceKind.Plain ? PieceColour.None : code.Colour != PieceColour.None ? code.Colour : drawn,
        Power = code.Power,
    };

    public override string ToString() => Power == PowerKind.None ? $"{Colour} {Kind}" : $"{Colour} {Power}";
}
