namespace Marrowbloom.Game.Spare.Texts;

/// <summary>A placeholder of a text in the world, and what takes its place.</summary>
public readonly record struct TextFormation_Cinder(string Key, string Value);
