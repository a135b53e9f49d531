namespace Marrowbloom.Engine.Tests;

internal static class Allocated
{
    /// <summary>
    /// Bytes that this thread allocates in the action. A collection that another test sets off adds some that are not ours,
    /// so the best of several runs counts.
    /// </summary>
    public static long By(Action action)
    {
        var least = long.MaxValue;
        for (var run = 0; run < 10 && least > 0; run++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
