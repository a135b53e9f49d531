namespace Marrowbloom.Workbench.Live.Rules;

/// <summary>Ends a month.</summary>
internal sealed class BrokenRule(string rule, string what) : Exception($"{rule}: {what}");
