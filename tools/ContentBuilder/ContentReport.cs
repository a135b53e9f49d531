using System.Collections.Concurrent;

namespace Marrowbloom.ContentBuilder;

/// <summary>
/// Collects the faults found in content sources and prints them in the form that the build understands.
/// </summary>
internal sealed class ContentReport
{
    private readonly ConcurrentQueue<string> _errors = new();

    public int ErrorCount => _errors.Count;

    public IEnumerable<string> Errors => _errors;

    /// <summary>
    /// Notes a fault at a place a person can open: file, line (from 1; 0 where it has none) and what is wrong.
    /// </summary>
    public void Error(string file, int line, string message) =>
        _errors.Enqueue(line > 0 ? $"{file}({line}): error CONTENT: {message}" : $"{file}: error CONTENT: {message}");
}
