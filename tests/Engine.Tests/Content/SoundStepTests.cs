using Marrowbloom.ContentBuilder.Sound;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class SoundStepTests : IDisposable
{
    private readonly ContentBench _bench = new();

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void Sounds_are_found_by_all_their_names_with_their_takes()
    {
        _bench.Write("sounds/sounds.txt", """
            [pops -21]
            Pop, pop, Blub sound: +2 sin p=2 e=.002,0,.1   # a comment
            Pop#2: Pop up=1
            Hum: loop=.5 sin p=-5 e=.1,.2,.2
            Tap: vary sin p=3
            Tap#2: sin p=4
            """).Write("music/tune.txt", """
            part flute : Pop
            [A] F | C7
            flute F4 A4 | x
            POP, Tune: A
            Walk: A A / A
            """).Write("music/end.txt", """
            level -40
            part flute : Pop
            [A] F | F | F | F
            flute F4 | . | . | .
            End: once A
            """);
        Assert.Empty(_bench.Build(new EffectStep(), new MusicStep()));

        var pack = _bench.Open();
        var effects = SoundBank.Read(new StringReader(pack.Text("sounds/index")!), "sounds");
        var pop = effects.Find("POP")!;
        Assert.Same(pop, effects.Find("blub SOUND"));
        Assert.Equal(["sounds/Pop.wav", "sounds/Pop#2.wav"], pop.Takes.Select(take => take.File));
        Assert.Equal((false, false), (pop.Loops, pop.Varies));
        Assert.Equal((2, true), (effects.Find("Tap")!.Takes.Count, effects.Find("Tap")!.Varies));
        Assert.InRange(pop.Length, 0.1, 0.6);
        Assert.Equal((true, 0.5), (effects.Find("Hum")!.Loops, effects.Find("Hum")!.Length));
        Assert.Equal(44 + 2 * 16000, pack.Data("sounds/Hum")!.Length);

        var music = SoundBank.Read(new StringReader(pack.Text("music/index")!), "music");
        Assert.Equal((true, 4.8), (music.Find("pop")!.Loops, music.Find("tune")!.Length));
        Assert.Equal([9.6, 4.8], music.Find("walk")!.Takes.Select(take => take.Length));
        Assert.InRange(music.Find("end")!.Length, 0.1, 2);
        Assert.Equal("OggS"u8, pack.Data("music/POP").AsSpan(0, 4));
    }

    [Fact]
    public void A_changed_block_is_heard_in_all_that_is_made_of_it_and_nothing_else_is_made_anew()
    {
        _bench.Write("music/tune.txt", "part flute : outer\n[A] F\nflute F4\nTune: A");
        var before = Build("sin p=2");
        var cache = Path.Combine(_bench.Target, ".cache", "sounds");
        var made = Directory.GetFiles(cache).ToDictionary(file => file, File.GetLastWriteTimeUtc);

        var after = Build("sin p=4");
        Assert.Equal([false, true, false], before.Zip(after, (one, other) => one.SequenceEqual(other)));
        Assert.Equal(2, Directory.GetFiles(cache).Length);
        Assert.Single(made, file => File.GetLastWriteTimeUtc(file.Key) == file.Value);

        byte[][] Build(string inner)
        {
            _bench.Write("sounds/sounds.txt", $"inner = {inner}\nouter = inner\n[pops -21]\nPop: outer\nHum: sin p=1");
            Assert.Empty(_bench.Build(new EffectStep(), new MusicStep()));
            var pack = _bench.Open();
            return [pack.Data("sounds/Pop")!, pack.Data("sounds/Hum")!, pack.Data("music/Tune")!];
        }
    }

    [Theory]
    [InlineData("[pops]", "a family is written")]
    [InlineData("Bang: boom", "nothing above is called 'boom'")]
    [InlineData("Bang: sin p=2>", "'2>' is no path")]
    [InlineData("Bang: sin p=2>x@.1", "'x' is no number")]
    [InlineData("Bang: sin p=2>3@.2>4@.1", "runs back in time")]
    [InlineData("Bang: sin volume=3", "there is no setting 'volume'")]
    [InlineData("Bang: tock lp=300", "'lp' works on an oscillator")]
    [InlineData("Bang: sin v=1 v=2", "'v' is set twice")]
    [InlineData("Bang: saw vow=a>y@.1", "'y' is no vowel")]
    [InlineData("Bang: sin +  + tock", "a part is missing")]
    [InlineData("Tick: sin", "'Tick' stands above already")]
    [InlineData("Tick#3: sin", "the next take of 'Tick' is #2")]
    [InlineData("Tick#2: vary sin", "'vary' stands before the first take")]
    [InlineData("Bang/2: sin", "can't be a name")]
    [InlineData("Bang: sin v=-200", "'Bang': it is silent")]
    [InlineData("Bang: sin p=20 e=0,0,.001", "'Bang': its peaks hold it")]
    [InlineData("Bang: sin t=99", "'Bang': it lasts longer than 10 s")]
    public void A_broken_patch_is_named_with_its_line(string line, string fault)
    {
        _bench.Write("sounds/sounds.txt", $"tock = sin p=2\n[pops -21]\n\nTick: tock\n{line}\n");
        Assert.StartsWith("sounds/sounds.txt(5): error CONTENT: ", Assert.Single(_bench.Build(new EffectStep())));
        Assert.Contains(fault, _bench.Build(new EffectStep())[0]);
    }

    [Theory]
    [InlineData("part flute : tock", "there are two parts 'flute'")]
    [InlineData("part harp : harp", "nothing above is called 'harp'")]
    [InlineData("flute H4", "'H4' begins with no note")]
    [InlineData("flute F", "'F' is no note")]
    [InlineData("flute 1 3", "its part needs 'low'")]
    [InlineData("flute F4 | ", "a bar is empty")]
    [InlineData("drum x", "there is no part 'drum'")]
    [InlineData("[A] F", "there are two sections 'A'")]
    [InlineData("[B] Fsus", "'Fsus' is no chord")]
    [InlineData("[B = C]", "no section above is called 'C'")]
    [InlineData("Song: A B", "no section above is called 'B'")]
    [InlineData("Song: once", "the piece plays no section")]
    [InlineData("Song: A / / A", "a '/' stands between two sections")]
    [InlineData("Song: A /", "a '/' stands between two sections")]
    [InlineData("Song: once A / A", "only a loop can begin in several places")]
    public void A_broken_score_is_named_with_its_line(string line, string fault)
    {
        _bench.Write("sounds/sounds.txt", "tock = sin p=2\n")
            .Write("music/song.txt", $"part flute : tock\n[A] F\nflute F4\n{line}\n");
        Assert.StartsWith("music/song.txt(4): error CONTENT: ", Assert.Single(_bench.Build(new MusicStep())));
        Assert.Contains(fault, _bench.Build(new MusicStep())[0]);
    }
}
