namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>A note of a small tune inside an effect: steps up, second, and how much longer it lasts.</summary>
internal readonly record struct TuneNote(double Step, double Time, double Stretch);
