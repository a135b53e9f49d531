/*
 * Describes changers to the level and reads how they are to change. Read turns the settings into a
 * ColourChangerPlan, which ColourChangerCrew looks up later; Begin asks for that crew.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.ColourChangers;

/// <summary>Colour changers, and the colours that a level lets them take.</summary>
internal sealed class ColourChangerKind : ElementKind
{
    private const string Colours = "candyColorsToChange";
    private const string InSequence = "changeInSequence";

    public override IReadOnlyList<Form> Forms { get; } = [.. Form.InColours("changer", piece: 82, drop: 41)];

    public override GoalKind Goal { get; } =
        GoalKind.Order(18, "changers", "icons/order-colour-changer", "ColorChanger");

    public override DropRule Drops => DropRule.Forced;

    public override IEnumerable<(string, EffectKind)> Effects => Sprays.InColours(
        "color_change_splash_?", hue =>
            new(0.9, Sprays.Flash(1.8f, hue), Sprays.Ring(1.9f, hue), Sprays.Drops(12, hue, 4)));

    public override Element Make(Origin origin) => new ColourChanger(origin);

    /// <summary>
    /// Either setting alone is enough for a plan. If only the order is given, the list stays empty
    /// and the crew takes the colours in play; if only the colours are given, they are drawn by
    /// lot.
    /// </summary>
    public override object? Read(LevelReading reading)
    {
        var settings = reading.Settings;
        return !settings.Has(Colours) && !settings.Has(InSequence) ? null : new ColourChangerPlan(
            settings.Has(Colours) ? settings.Colours(Colours) : [],
            settings.Has(InSequence) && settings.Flag(InSequence));
    }

    /// <summary>
    /// The result is dropped: the call is made for the crew's own sake, as no changer asks for it.
    /// </summary>
    public override void Begin(GamePlay level) => level.Crew<ColourChangerCrew>();
}
