using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Ties a tutorial to the level that it runs on.</summary>
/// <param name="HelpDesc">The name by which downloaded level plans know the tutorial.</param>
/// <param name="HelpLevel">The level's number.</param>
/// <param name="Make">Makes the tutorial.</param>
internal sealed record HelpDetails(string HelpDesc, int HelpLevel, Func<ITutorialStage, Tutorial> Make);
