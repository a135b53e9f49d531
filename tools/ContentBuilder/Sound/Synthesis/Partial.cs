namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>One tone of a sounding body: its pitch against the lowest, its loudness, and how fast it fades.</summary>
internal readonly record struct Partial(double Ratio, double Level, double Fade);
