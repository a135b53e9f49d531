namespace Marrowbloom.Services.Common;

/// <summary>Ends the work of a call with an error that is expected. Its message becomes the reply's error.</summary>
public sealed class PortException(string message) : Exception(message);
