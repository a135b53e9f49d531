namespace Marrowbloom.ContentBuilder.Texts;

/// <summary>A text in one language, and the place where a person can mend it.</summary>
internal readonly record struct WrittenText(string Text, string File, int Line, string? ScaleFactor = null);
