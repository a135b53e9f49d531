using Marrowbloom.ContentBuilder;
using Marrowbloom.ContentBuilder.Art;
using Marrowbloom.ContentBuilder.Levels;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class ReachedCodeTests
{
    [Fact]
    public void All_code_that_a_step_can_run_counts_and_no_other()
    {
        var code = new ReachedCode(typeof(VerseStep));
        Assert.True(Has<VerseStep>(nameof(VerseStep.Build)));
        Assert.True(Has<Sonnet>(nameof(Poem.Write)), "it is only called as a poem's");
        Assert.True(Has<Rhyme>(nameof(Rhyme.Find)), "it is called once somebody asks for the lines");
        Assert.False(Has<Poem>(nameof(Poem.Burn)));
        Assert.False(Has<Ballad>(nameof(Poem.Write)));

        bool Has<T>(string method) => code.Contains(typeof(T).GetMethod(method)!);
    }

    [Fact]
    public void Levels_depend_on_the_elements_and_pictures_do_not()
    {
        var mine = typeof(Board.Documents.LevelCheck).Assembly.GetType("Marrowbloom.Board.Elements.Mines.MineKind")!;
        var maker = Assert.Single(mine.GetConstructors());
        Assert.True(new ReachedCode(typeof(LevelStep)).Contains(maker));
        Assert.False(new ReachedCode(typeof(SpriteStep)).Contains(maker));
    }

    private sealed class VerseStep : IContentStep
    {
        public string Name => "verses";

        public IReadOnlyList<string> Sources => [];

        public void Build(string source, string target, ContentReport report)
        {
            Poem poem = New<Sonnet>();
            File.WriteAllLines(target, poem.Write());
        }

        private static T New<T>()
            where T : new() => new();
    }

    private abstract class Poem
    {
        public abstract IEnumerable<string> Write();

        public static void Burn()
        {
        }
    }

    private sealed class Sonnet : Poem
    {
        public override IEnumerable<string> Write()
        {
            foreach (var line in Enumerable.Range(1, 14))
                yield return string.Concat(new[] { line }.Select(static one => Rhyme.Find(one)));
        }
    }

    private sealed class Ballad : Poem
    {
        public override IEnumerable<string> Write() => [];
    }

    private sealed class Rhyme
    {
        public static string Find(int line) => $"{line}";
    }
}
