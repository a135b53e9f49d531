using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials;

/// <summary>Notes how far the lesson of the licorice machine has come.</summary>
internal sealed class LicorizeMachineHelp(ITutorialStage stage, HelpDetails lesson) : Tutorial(stage, lesson)
{
    /// <summary>True once the second step has begun in this attempt.</summary>
    public static readonly Preference<bool> HelpDone = new("HelpDone", false);

    protected override void OnStep() => HelpDone.Value = Step > 1;
}
