namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>How often a part sounds, and how far each copy lies from the one before in seconds, steps and dB.
/// A spread makes their places and colours uneven.</summary>
internal readonly record struct Copies(int Count, double Gap = 0, double Up = 0, double Gain = 0, double Spread = 0);
