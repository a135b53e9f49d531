using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Places;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// What the areas add to a level, in the order of its way. What is at stake in it stands in <see cref="EventStakes"/>.
/// </summary>
public sealed class LevelPlaces : Singleton<LevelPlaces>
{
    /// <summary>
    /// Given a level's number, names the <see cref="Boosters.IBoosterWindow"/> that opens in place of the usual one.
    /// </summary>
    public Place<Func<int, string?>> BoosterWindow { get; } = new();

    /// <summary>
    /// Covers the loading picture on the way into a level, in place of the hint. The first that is shown counts.
    /// </summary>
    public Place<Addition> LoadingHint { get; } = new();

    /// <summary>
    /// A level was made and is not played yet: the time to listen to it and to fill its <c>Gifts</c>.
    /// </summary>
    public Signal<LevelFlow> Created { get; } = new();

    /// <summary>
    /// Above the board, in cells of 190 by 60. The board makes room for those that are shown when it is built.
    /// </summary>
    public Place<Addition> Boards { get; } = new();

    /// <summary>After the goals were shown and before play begins. The board takes no taps yet.</summary>
    public Place<FlowStep<LevelFlow>> Opening { get; } = new();

    /// <summary>The score has reached a star.</summary>
    public Signal<EarnedStar> StarEarned { get; } = new();

    /// <summary>After a win or a loss was recorded, before the result opens and unlocks the next level.</summary>
    public Place<FlowStep<LevelFlow>> BeforeResult { get; } = new();

    /// <summary>
    /// What happens in place of the usual result: another window, or <see cref="LevelExit.ToMap"/> at once.
    /// </summary>
    public Place<Func<LevelFlow, Action?>> Result { get; } = new();

    /// <summary>
    /// Given the number of a level just won, names a window that asks the player something above its result.
    /// </summary>
    public Place<Func<int, string?>> QuestionAfterWin { get; } = new();

    /// <summary>Leads new players through a level that has just been shown, if it has something to teach.</summary>
    internal Action<ITutorialStage>? Teach { get; set; }
}
