using System.Numerics;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>
/// A worm that sways, looks about and has its moods. Wings or a bundle tell how it moves, a cap its second hit.
/// </summary>
internal sealed class WormFigure(Worm worm) : Figure(worm)
{
    private const float MoodTime = 1.6f;
    private const float HatchTime = 0.3f;
    private const float ShrinkTime = 0.5f;
    private const float CapFallTime = 0.6f;
    private const int Crowd = 10;

    private static readonly int[] MoodOdds = [55, 24, 3, 3, 3, 3, 3, 3, 3];
    private static readonly int[] MoodOddsInCrowd = [55, 25, 5, 5, 2, 2, 2, 2, 2];
    private static readonly string[] Voices = ElementLook.Numbered("smallHit", 5);
    private static readonly Vector2 Neck = new(-0.14f, -0.094f);

    private static readonly Dictionary<Mood, string> MoodSounds = new()
    {
        [Mood.Yawns] = "smallYawn",
        [Mood.Afraid] = "wormAfraid",
        [Mood.Happy] = "smallWormBadLaugh",
        [Mood.Laughs] = "smallWormGigleLaugh",
    };

    private readonly int[] _odds =
        worm.Level.Document.Placed(worm.Kind).Count() > Crowd ? MoodOddsInCrowd : MoodOdds;

    private Mood _mood;
    private double _moodEnds = double.NaN;
    private double _hatched = double.MinValue;
    private double _left = double.MaxValue;

    private enum Mood
    {
        Idle,
        Blinks,
        LooksRight,
        LooksLeft,
        Sleeps,
        Yawns,
        Afraid,
        Happy,
        Laughs,
    }

    public static IEnumerable<string> IdleSounds => MoodSounds.Values;

    public override void OnAppeared() => _hatched = Now + HatchTime;

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        if (Layers == 0)
            return;
        Show("worm-helmet-break", "smallWormDeath");
        Stage.Hear("smallWormHelmetBreak", delay: 0.2);
    }

    public override void OnActed(int deed)
    {
        base.OnActed(deed);
        Stage.Hear("WormFly");
    }

    public override float OnLeft()
    {
        base.OnLeft();
        Stage.Hear(Voices[worm.Level.Crew<WormCrew>().NextVoice()]);
        Stage.Hear("wormDeath", delay: 0.2);
        _left = Now;
        return ShrinkTime;
    }

    public override void Draw(Brush brush)
    {
        RandomAnimations();
        var grown = (float)Math.Clamp((Now - _hatched) / 0.25, 0, 1);
        var gone = (float)Math.Clamp((Now - _left) / ShrinkTime, 0, 1);
        brush = brush.Scaled(grown * (1 + 0.9f * gone * (1 - gone)) * (1 - gone * gone * gone));
        var isHopping = SinceAct < WormCrew.HopTime;
        if (worm.Way == WormWay.Flies)
            brush.Part(Stage.Picture("creatures/worm-wings"),
                turn: 10 * MathF.Sin(Time * MathF.Tau * (isHopping ? 8 : 4)));
        else if (worm.Way == WormWay.Roams)
            brush.Part(Stage.Picture("creatures/worm-bundle"), turn: 6 * MathF.Sin(Time * 3.1f));
        brush.Part(Stage.Picture("creatures/worm-tail"), scale: isHopping ? 1.04f : 1,
            turn: 4 * MathF.Sin(Time * 3.9f));
        DrawHead(brush, 5 * MathF.Sin(Time * 3.9f - 0.9f));
    }

    private void DrawHead(Brush brush, float nod)
    {
        var isHurt = SinceHit < 0.4f || _left <= Now;
        var (isShut, isOpen) = _mood switch
        {
            Mood.Blinks => (_moodEnds - Now < 0.12, false),
            Mood.Sleeps or Mood.Happy => (true, false),
            Mood.Yawns or Mood.Laughs => (true, true),
            _ => (false, false),
        };
        var look = new Vector2(_mood == Mood.LooksRight ? 0.024f : _mood == Mood.LooksLeft ? -0.024f : 0, 0);
        brush.Part(Stage.Picture("creatures/worm-head"), turn: nod);
        brush.PartAbout(Neck, nod, Stage.Picture(
            isHurt ? "creatures/worm-eyes-ouch" : isShut ? "creatures/worm-eyes-shut" : "creatures/worm-eyes"), look);
        brush.PartAbout(Neck, nod, Stage.Picture(isHurt || _mood == Mood.Afraid ? "creatures/worm-mouth-worry"
            : isOpen ? "creatures/worm-mouth-open" : "creatures/worm-mouth"));
        var cap = Stage.Picture("creatures/worm-cap");
        if (Layers > 1)
            brush.PartAbout(Neck, nod, cap);
        else if (Layers == 1 && SinceHit / CapFallTime is < 1 and var share)
            brush.Part(cap, new(-0.5f * share, share * (1.3f - 1.8f * share)), turn: 120 * share,
                alpha: 1 - share * share);
    }

    private void RandomAnimations()
    {
        if (double.IsNaN(_moodEnds))
            _moodEnds = Now + Time % MoodTime;
        if (Now < _moodEnds)
            return;
        _moodEnds = Now + MoodTime;
        _mood = (Mood)worm.Level.Host.Effects.PickWeighted(_odds);
        Show(null, MoodSounds.GetValueOrDefault(_mood));
    }
}
