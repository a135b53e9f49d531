using System.Collections.Frozen;
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements;

/// <summary>Every kind of element that a level can hold. The board knows them only through this list.</summary>
internal static class Catalogue
{
    private static FrozenDictionary<int, GoalKind>? _orders;
    private static FrozenDictionary<int, GoalKind>? _counters;

    public static IReadOnlyList<ElementKind> Kinds { get; } =
    [
        // covers
        new Nuts.CoconutKind(),
        new Nuts.WalnutKind(),
        new Cages.CageKind(),
        new LayeredBlocks.LayeredBlockKind(),
        new FrozenFruits.FrozenFruitKind(),
        new Clouds.CloudKind(),
        new Wrappings.WoodenBoxKind(),
        new Wrappings.WrapperKind(),
        new Wrappings.RockCandyKind(),

        // on one cell
        new Ingredients.IngredientKind(),
        new Ingredients.IngredientExitKind(),
        new Tins.LicoriceTinKind(),
        new Tins.ColouredTinKind(),
        new HoneyJars.HoneyJarKind(),
        new Gifts.GiftKind(),
        new WobbleToys.WobbleToyKind(),
        new Baskets.BasketKind(),
        new PowerJars.PowerJarKind(),
        new CakeLockers.CakeLockerKind(),
        new FruitTarts.FruitTartKind(),
        new Jawbreakers.JawbreakerKind(),
        new Jawbreakers.DoubleJawbreakerKind(),
        new Cherries.CherryKind(),
        new GrapesJars.GrapesJarKind(),
        new ColourSets.MoldKind(),
        new ColourSets.JuiceJugKind(),
        new StoneEggs.StoneEggKind(),
        new Sweets.SweetKind(),
        new Sweets.ToppingKind(),
        new Sweets.LockKind(),

        // machines and throwers
        new Mines.MineKind(),
        new ColourRockets.ColourRocketKind(),
        new ColourGenerators.ColourGeneratorKind(),
        new Dispensers.BubbleMachineKind(),
        new Dispensers.FrozenMachineKind(),
        new RocketBoxes.RocketBoxKind(),
        new TinMachines.TinMachineKind(),
        new HoneyBees.HoneyBeeKind(),
        new Pineapples.PineappleKind(),
        new Pineapples.SlicerKind(),
        new Juicers.JuicerKind(),

        // over several cells
        new Pizzas.PizzaKind(),
        new Pizzas.PieKind(),
        new Popsicles.PopsicleKind(),
        new BigWorms.BigWormKind(),
        new BigBombs.BigBombKind(),
        new Birds.BirdKind(),
        new Birds.EmptyPaneKind(),
        new Bears.BearKind(),
        new Dishes.CandyDishKind(),
        new Dishes.RotatingDishKind(),
        new JamSlices.JamSliceKind(),
        new BoxLockers.BoxLockerKind(),
        new Honeycombs.HoneycombKind(),
        new Jawbreakers.BigJawbreakerKind(),
        new PositionAreas.PositionAreaKind(),

        // acting each move
        new ColourChangers.ColourChangerKind(),
        new Worms.WormKind(),
        new Worms.WormEggKind(),
        new Worms.EggGeneratorKind(),
        new Jams.JamKind(),
        new Jams.LicoriceMachineKind(),
        new Doors.BirdCageKind(),
        new Doors.OvenKind(),
        new CandyBags.CandyBagKind(),
        new Spiders.SpiderKind(),
        new Spiders.NetKind(),
        new Counters.CounterKind(),
        new Counters.BlastLayerKind(),
        new Counters.BombCounterKind(),
        new Robots.RobotKind(),
        new Robots.SaucerKind(),
        new Bosses.BossKind(),
    ];

    public static IReadOnlyList<Form> Forms { get; } = [.. Kinds.SelectMany(kind => kind.Forms)];

    /// <summary>All that a level can ask for, but a score.</summary>
    public static IReadOnlyList<GoalKind> Goals { get; } =
        [GoalKind.Jelly, .. GoalKind.Pieces, .. Kinds.Select(kind => kind.Goal).OfType<GoalKind>().Distinct()];

    /// <summary>All forms that have a code of one sort, by that code.</summary>
    /// <param name="sort">What the sort is called.</param>
    /// <param name="codeOf">Tells a form's code.</param>
    /// <exception cref="InvalidOperationException">Two forms share a code.</exception>
    public static FrozenDictionary<T, Form> FormsBy<T>(string sort, Func<Form, T?> codeOf)
        where T : struct => By(Forms, sort, codeOf);

    /// <exception cref="InvalidOperationException">Two goals share an order's number.</exception>
    public static GoalKind? FindOrder(int number) =>
        (_orders ??= By<int, GoalKind>(Goals, "order", goal => goal.IsOrder ? goal.Number : null))
            .GetValueOrDefault(number);

    /// <exception cref="InvalidOperationException">Two goals share a flag.</exception>
    public static GoalKind? FindCounter(int flag) =>
        (_counters ??= By<int, GoalKind>(Goals, "goal's flag", goal => goal.IsOrder ? null : goal.Number))
            .GetValueOrDefault(flag);

    private static FrozenDictionary<TCode, T> By<TCode, T>(IEnumerable<T> all, string sort, Func<T, TCode?> codeOf)
        where TCode : struct
        where T : class
    {
        var found = new Dictionary<TCode, T>();
        foreach (var one in all)
        {
            if (codeOf(one) is { } code && !found.TryAdd(code, one))
                throw new InvalidOperationException(
                    $"the {sort} {code} stands for both \"{found[code]}\" and \"{one}\": give one of them another");
        }

        return found.ToFrozenDictionary();
    }
}
