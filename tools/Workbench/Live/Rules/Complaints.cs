using System.Text.RegularExpressions;

namespace Marrowbloom.Workbench.Live.Rules;

/// <summary>
/// The log may tell that a call or the disk has failed, but not that the game lacks something or has erred.
/// </summary>
internal static partial class Complaints
{
    public static void Watch(Computer computer, Diary diary)
    {
        string? complaint = null;
        computer.Logged += line =>
        {
            diary.Remark($"log: {line}");
            if (Complaint().IsMatch(line))
                complaint ??= line;
        };
        // not from within the game, which may catch it
        computer.Stepped += () =>
        {
            if (complaint is not null)
                throw new BrokenRule("complaint", complaint);
        };
    }

    [GeneratedRegex("^There is no |Exception| is hidden| is damaged|can't be (read|played|unpacked)|does not suit")]
    private static partial Regex Complaint();
}
