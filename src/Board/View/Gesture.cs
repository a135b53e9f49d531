namespace Marrowbloom.Board.View;

/// <summary>What a piece does where it stands.</summary>
internal enum Gesture
{
    None,

    /// <summary>Gives way and swings back after a fall.</summary>
    Land,

    /// <summary>Swells and is gone.</summary>
    Pop,

    /// <summary>Is drawn into the cell that its group gathers on.</summary>
    Gather,

    /// <summary>Jumps out of nothing.</summary>
    Appear,

    /// <summary>Shrinks away, and comes back unless something else comes.</summary>
    Dwindle,

    /// <summary>Shakes its head: a tap that does nothing.</summary>
    Refuse,

    /// <summary>Trembles, about to go off.</summary>
    Tremble,

    /// <summary>Waits to be chosen, until something else comes.</summary>
    Sway,

    /// <summary>Breathes in the light of a hint, until something else comes.</summary>
    Breathe,

    /// <summary>Swells once.</summary>
    Push,

    /// <summary>Swells and is carried away by a wave, and back. Its strength is the wave's angle.</summary>
    Ride,

    /// <summary>Whirls faster and faster while it strikes others.</summary>
    Whirl,

    /// <summary>Turns once over.</summary>
    Turn,

    /// <summary>Is held up, until something else comes.</summary>
    Held,

    /// <summary>Flies above the others.</summary>
    Fly,

    /// <summary>Rocks after a hit.</summary>
    Wobble,

    /// <summary>Stays as it is for a while, and is gone.</summary>
    Linger,
}
