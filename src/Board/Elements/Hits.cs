namespace Marrowbloom.Board.Elements;

/// <summary>The hits that an element takes.</summary>
[Flags]
internal enum Hits
{
    None = 0,

    /// <summary>Any group that is cleared beside it, but not across a wire.</summary>
    AnyGroup = 1,

    /// <summary>Such a group of its own colour.</summary>
    OwnColour = 2,

    /// <summary>The tapped group to which it belongs.</summary>
    Member = 4,

    /// <summary>The strike of a rainbow on the piece below it.</summary>
    Rainbow = 8,

    /// <summary>The lines and areas of the board's powers.</summary>
    Blast = 16,

    Wave = 32,
    Hammer = 64,
    PanelRocket = 128,
    Burst = 256,
    Rocket = 512,

    /// <summary>Whatever strikes its own cell.</summary>
    Direct = Blast | Wave | Hammer | PanelRocket | Burst | Rocket,
}
