namespace Marrowbloom.Game.App.Configuration;

/// <summary>One named field of the build's configuration, as text.</summary>
public sealed record VerificationDetails(string FieldName, string FieldValue, KeyType KeyType = KeyType.Live);
