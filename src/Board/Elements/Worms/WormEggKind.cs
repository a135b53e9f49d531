using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>Worm eggs, and which worms a level lets hatch from them.</summary>
internal sealed class WormEggKind : ElementKind
{
    public static readonly Form Egg = new("worm-egg") { Piece = 91, Drop = 49 };

    private static readonly ElementSetting Inside = new("onBoardWormProb", "0") { IsLenient = true };

    public override IReadOnlyList<Form> Forms { get; } = [Egg];

    public override GoalKind Goal => WormKind.Order;

    public override IReadOnlyList<ElementSetting> Settings { get; } = [Inside];

    public override DropRule Drops => DropRule.ForcedAnywhere;

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("egg_break-worm", new(0.9, Sprays.Flash(1.4f, Sprays.Honey), Sprays.Crumbs(9, Colour.Hex("#FFF6E6"), 3.2f)))];

    public override Element Make(Origin origin) => new WormEgg(origin);

    public override void Begin(GamePlay level) => level.Elements.Begin(WormKind.Of(1).Kind);

    public override object? Read(LevelReading reading) => new WormEggPlan(
        reading.Each(this, Inside),
        WeightedList.Read(reading.Settings, "wormOnBoardList", "wormOnBoardProb"),
        WeightedList.Read(reading.Settings, "wormFromTopList", "wormFromTopProb"))
        is var plan and not ([], null, null) ? plan : null;
}
