namespace Marrowbloom.Workbench.Judging;

/// <summary>How a level should play.</summary>
/// <param name="Number">Its place on its map.</param>
/// <param name="Role">What it is for.</param>
/// <param name="Least">The careful player wins at least so many of a hundred games.</param>
/// <param name="Most">And at most so many.</param>
/// <param name="Event">The folder of its event; empty on the main map.</param>
internal sealed record Aim(int Number, Role Role, int Least, int Most, string Event = "")
{
    /// <summary>The levels that teach the game forgive more than all others.</summary>
    public bool IsEarly => Event.Length == 0 && Number <= LevelAims.SectionLevels;

    /// <summary>A person draws the first levels and the first board of each new thing.</summary>
    public bool IsDrawn => IsEarly || Role is Role.NewThing;

    public int Games => IsEarly || Role is Role.Hard or Role.NewThing ? 400 : 200;

    public bool IsGentle => Role is Role.NewThing or Role.Rest or Role.GiftRest;

    /// <summary>On the map a hard level looks hard; the events' maps keep it to themselves.</summary>
    public bool IsMarkedHard => Event.Length == 0 && Role == Role.Hard;

    /// <summary>Whether tapping at random must not be enough.</summary>
    public bool NeedsThought => !IsEarly && Role is (Role.Normal or Role.Tight or Role.Hard);

    public string Name => Event.Length == 0 ? $"level {Number}" : $"{Event} level {Number}";
}
