namespace Marrowbloom.Workbench;

/// <summary>The command line asks for something that does not exist or makes no sense.</summary>
internal sealed class UsageException(string message) : Exception(message);
