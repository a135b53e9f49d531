using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials;

/// <summary>A lesson: the level that it belongs to, and its steps.</summary>
/// <param name="HelpDesc">The name by which downloaded level plans know the lesson.</param>
/// <param name="HelpLevel">The level's number, unless such a plan says otherwise.</param>
/// <param name="Steps">What is shown, one after the other.</param>
internal sealed record HelpDetails(string HelpDesc, int HelpLevel, IReadOnlyList<TutorialStep> Steps)
{
    /// <summary>Seconds from its end in which the player may look at the board before hints are thought of.</summary>
    public double HintAfter { get; init; } = 1.5;

    /// <summary>Makes the tutorial of a lesson that has code of its own.</summary>
    public Func<ITutorialStage, HelpDetails, Tutorial> Runner { get; init; } =
        (stage, lesson) => new Tutorial(stage, lesson);

    public Tutorial Make(ITutorialStage stage) => Runner(stage, this);
}
