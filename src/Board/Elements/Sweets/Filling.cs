namespace Marrowbloom.Board.Elements.Sweets;

/// <summary>What a <see cref="Sweet"/> does when it is cleared.</summary>
internal enum Filling
{
    Nothing,

    /// <summary>Gives five more moves.</summary>
    ExtraMoves,

    /// <summary>Counts as a mine, and for a <see cref="SweetLock"/> of its colour.</summary>
    Lock,

    /// <summary>Is cleared a moment later, as a plain piece of its colour.</summary>
    Piece,

    /// <summary>The same, with the square around it.</summary>
    Burst,

    /// <summary>Takes all the jelly below it along.</summary>
    Solvent,

    /// <summary>Counts as grapes.</summary>
    Berry,
}
