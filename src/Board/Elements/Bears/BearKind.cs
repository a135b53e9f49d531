using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements.Bears;

/// <summary>
/// Bears are in the format of documents, and must be well written there, but never come onto the board.
/// </summary>
internal sealed class BearKind : ElementKind
{
    private const int Flag = 9;
    private const string Flips = "bearsFlip";

    public override IReadOnlyList<Form> Forms => [];

    public override Element Make(Origin origin) => throw new InvalidOperationException("a bear has no form");

    public override object? Read(LevelReading reading)
    {
        if (!reading.Asks(Flag))
            return null;
        var settings = reading.Settings;
        var plan = new Plan(settings.Wholes("bearsBlockX"), settings.Wholes("bearsBlockY"));
        if (settings.Has(Flips))
            _ = settings.Flags(Flips);
        reading.Ignore(Flag);
        return plan;
    }

    public override IEnumerable<string> Faults(LevelDocument level) =>
        level.Plan<Plan>() is null ? [] : ["the level asks for bears, which never appear"];

    private sealed record Plan(int[] BearsX, int[] BearsY);
}
