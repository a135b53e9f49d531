using Marrowbloom.ContentBuilder;
using Marrowbloom.ContentBuilder.Sound.Patches;
using Marrowbloom.ContentBuilder.Sound.Scores;
using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.Engine.Tests.Content;

/// <summary>
/// Patches that use every oscillator and setting between them, with the figures of the rendering that was listened to.
/// They are copies: a new sound in the game needs no change here, a new synthesiser does.
/// </summary>
public sealed class SynthesiserTests : IDisposable
{
    private const string Patches = """
        tick    = noise bp=2600 q=1.2 e=.0005,0,.012
        thud    = sin p=-2>-7@.07 dr=1.6 e=.002,.01,.17 + noise lp=700 v=-8 e=.002,0,.07
        crunch  = noise bp=2300 q=1.2 e=.0005,0,.022 x=8,.015,0,-.8,.6 + noise bp=700 q=1 v=-3 e=.001,0,.06
        ring    = tin p=3 e=.001,0,.25 + tick v=-9
        pop     = sin p=2>6@.03 e=.002,.008,.085 + sin p=11 v=-18 e=.002,0,.05 + noise bp=1500 q=.9 v=-14 e=.001,0,.015
        drop    = sin p=3>8@.045 e=.003,.008,.045
        splash  = noise bp=700>2200@.05>800@.3 q=.7 e=.004,.02,.28,4 + drop at=.07 v=-5 x=4,.06,1,-2,.4
        clink   = glass p=8 e=.001,0,.28 + tick v=-14 hz=1.3
        spark   = chime p=9 e=.001,0,.28 rm=.12 x=4,.05,1,-1
        buzz    = saw p=-3 c=-11 vib=7,40 hp=350 lp=2800 trem=27,.5 e=.05,.15,.2,3
          + saw p=-3 c=12 vib=8,40 hp=350 lp=2800 trem=27,.5 e=.05,.15,.2,3
        harp    = string p=0 e=.002,0,1 rm=.12
        carol   = bell p=0 e=.001,0,.9 rm=.15 + string p=0 v=-6 e=.002,0,.8
        glow    = tri p=0 c=-6 lp=2200 e=.06,.1,.5 rm=.15 + tri p=0 c=6 lp=2200 e=.06,.1,.5 rm=.15 + tri p=3 v=-3 lp=2200 e=.08,.1,.5
        boom    = sin p=1>-8@.12 dr=2 lp=1600 e=.002,.04,.36,4 + skin p=-4 v=-3 e=.001,0,.3
          + noise lp=3200>300@.28 e=.002,.03,.42 v=2 + noise bp=420 q=1 e=.004,.03,.36 v=3
        clap    = noise bp=1300 q=1.1 e=.001,0,.05 x=3,.009,0,1,.3
        soar    = sin p=0>5@.36 vib=7,22,.1 e=.15,.03,.24,1.5 + sin p=5>10@.36 v=-17 e=.15,.03,.2,1.5
          + noise bp=1300>2600@.34 q=2 v=-14 e=.14,.05,.22
        horn    = fm r=1 i=.4>1.9@.04>1.1@.3 lp=2600 e=.025,.1,.3,4 rm=.12
          + fm r=1 c=7 i=.4>1.7@.05>1@.3 lp=2600 v=-4 e=.03,.1,.3,4
        mallet  = bar e=.001,0,.55 + tick v=-24 hz=.5
        bass    = string lp=1200 e=.003,0,1 + sin v=-6 e=.005,.05,.7
        brass   = fm i=.4>1.9@.05>1.2@.3 lp=2800 e=.025,n,.16 + fm c=8 i=.4>1.6@.06>1@.3 lp=2800 v=-4 e=.03,n,.16
        kick    = sin p=-5>-11@.06 e=.002,.015,.14 + noise lp=900 v=-14 e=.001,0,.025
        brush   = noise bp=2300 q=.6 e=.003,0,.1 + skin p=1 v=-9 e=.001,0,.07
        [various -23]
        Sparks: -2 pop up=2 + spark at=.05 v=-6 t=.8
        Glass: +1 noise bp=600>1500@.7 q=3 trem=14,.4 e=.08,.5,.2 v=-2 + sin p=0>5@.7 e=.1,.5,.12 v=-12
          + drop x=8,.08,.5,-.3,.5 v=-3 + clink at=.78 v=-8
        Bee: -2 buzz t=1.1 up=2 + buzz up=4 at=.25 t=.9 v=-3
        Yawn: saw p=1>4@.3>-1@.8 vib=5,20,.2 vow=m>a@.3>o@.6>m@.85 hz=1.4 e=.14,.3,.45,3
        Claps: clap x=8,.15,0,-.4,.12 + clap at=.04 v=-4 x=7,.16,0,-.4,.15 hz=1.2
        Blast: +9 boom + crunch at=.05 hz=.8 t=1.5 v=-8 + splash at=.06 v=-9 + glow up=-5 at=.02 v=-8
        Bar: soar up=-1 t=1.9 + wood p=3 x=9,.08,.5,0 v=-11 e=.001,0,.05 + glow up=0 t=1 v=-10
        Trophy: +3 thud v=-4 + ring up=2 v=-9 + horn up=0 v=-4 + horn up=3 at=.02 v=-5 + carol up=5 at=.02 v=-3
        Bed: -5 loop=4 thud v=-9 x=4,1,0,0 + string p=-6 x=8,.5,0,0 e=.002,0,.5 + string p=-3 at=.25 v=-4 x=4,1,0,0 e=.002,0,.4
          + wood p=1 at=.75 x=4,1,0,0 v=-8 e=.001,0,.08
        """;

    private const string Fanfare = """
        tempo 372.414
        beats 6
        level -26
        part mallet v=1 pan=.12 rm=.14 : mallet
        part flute  v=-10 pan=-.2 rm=.2 : brass
        part brass  v=-8 pan=.2 rm=.2 : brass
        part horn   v=-13 pan=-.2 rm=.2 : brass
        part box    v=-4 pan=.35 rm=.2 : mallet
        part harp   low=A3 v=-12 pan=-.35 rm=.14 : harp
        part lute   low=A3 v=-12 pan=.4 rm=.1 strum=.01 : harp
        part glow   low=C4 v=-26 rm=.2 : brass
        part bass   low=D2 v=-3 rm=.03 : bass
        part kick   v=-4 : kick
        part brush  v=-4 pan=-.1 rm=.06 : brush
        [end] Bb | C7 | F | F
        brass   D5 F5 Bb5 D6 - - | C6 - Bb5 G5 - E5 | F5 - - - - - | - . . . . .
        horn    Bb4 - - F5 - - | E5 - - C5 - - | C5 - - - - - | - . . . . .
        mallet  D5 F5 Bb5 D6 - . | C6 . Bb5 G5 . E5 | F5 . A5 C6 . A5 | F6 . . . . .
        harp    1 3 5 1' 3' 5' | 1 3 5 1' 3' 5' | 1 3 5 1' 3' 5' | 1+3+5+1' - - - - -
        bass    0 - - 0 - - | 0 - - 0 - - | 0 - - - - - | - - - . . .
        kick    x . . x . . | x . . x . . | x . . . . . | x . . . . .
        brush   . . . x . . | . . . x x x | x . . . . . | . . . . . .
        Close: once end
        """;

    private readonly ContentBench _bench = new();
    private readonly ContentReport _report = new();

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void Effects_come_out_as_they_were_heard()
    {
        (string Name, int Samples, double Peak, double Step)[] heard =
        [
            ("Sparks", 20272, -13.4, 0.032),
            ("Glass", 45079, -10.7, 0.043),
            ("Bee", 31485, -12.6, 0.048),
            ("Yawn", 38909, -14.8, 0.055),
            ("Claps", 57133, -8.2, 0.152),
            ("Blast", 32569, -3.1, 0.145),
            ("Bar", 38205, -15.9, 0.012),
            ("Trophy", 35665, -9.1, 0.059),
            ("Bed", 176400, -10.1, 0.020),
        ];
        var book = ReadPatches();
        Assert.All(heard, sound =>
        {
            var effect = book.Effects.Single(effect => effect.Names[0] == sound.Name);
            AssertFigures(effect.Takes[0].Render(), sound.Samples, sound.Peak, sound.Step);
        });
    }

    [Fact]
    public void A_score_comes_out_as_it_was_heard()
    {
        _bench.Write("fanfare.txt", Fanfare);
        var score = Score.Read(Path.Combine(_bench.Source, "fanfare.txt"), ReadPatches(), _report);
        Assert.Empty(_report.Errors);
        AssertFigures(new Band(score, score.Pieces[0]).Play()[0], 175647, -7.1, 0.063);
    }

    private static void AssertFigures(Wave wave, int samples, double peak, double step)
    {
        Assert.InRange(wave.Length, samples - 1, samples + 1);
        Assert.Equal(peak, 20 * Math.Log10(wave.Channels.Max(channel => channel.Max(Math.Abs))), 0.051);
        Assert.Equal(step, wave.Channels.Max(LargestStep), 0.00051);
    }

    private static double LargestStep(double[] channel) =>
        channel.Zip(channel.Skip(1), (one, next) => Math.Abs(next - one)).Max();

    private PatchBook ReadPatches()
    {
        _bench.Write("patches.txt", Patches);
        var book = PatchBook.Read(Path.Combine(_bench.Source, "patches.txt"), _report);
        Assert.Empty(_report.Errors);
        return book;
    }
}
