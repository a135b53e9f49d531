using Marrowbloom.Workbench.Live;

namespace Marrowbloom.Workbench.Tests;

public sealed class ArgumentsTests
{
    [Theory]
    [InlineData("live", "--planets", "2")]
    [InlineData("live", "2")]
    [InlineData("cloud", "show", "--table")]
    [InlineData("nothing")]
    [InlineData("play", "--file", "nowhere.txt")]
    public void What_a_verb_does_not_know_is_a_fault_and_nothing_runs(params string[] args) =>
        Assert.Equal(2, typeof(Arguments).Assembly.EntryPoint!.Invoke(null, [args]));

    [Fact]
    public void A_verb_can_ask_only_for_what_its_usage_names()
    {
        var arguments = new Arguments(["--days", "3", "--diary"], new LiveVerb());
        Assert.Equal((3, 20, true, false),
            (arguments.Whole("days", 28), arguments.Whole("count", 20), arguments.Has("diary"), arguments.Has("faults")));
        Assert.Throws<InvalidOperationException>(() => arguments.Text("planets"));
    }
}
