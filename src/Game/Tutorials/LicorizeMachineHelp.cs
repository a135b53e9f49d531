using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials;

/// <summary>Notes how far the lesson of the licorice machine has come.</summary>
internal sealed class LicorizeMachineHelp(ITutorialStage stage, HelpDetails lesson) : Tutorial(stage, lesson)
{
    /// <summary>1 once the second step has begun in this attempt.</summary>
    public static readonly Preference<int> HelpDone = new("HelpDone", 0);

    protected override void OnStep() => HelpDone.Value = Step - 1;
}
