using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.BigWorms;

/// <summary>A big worm under a flowerpot that cracks and falls off, with its bar of health or behind bars.</summary>
internal sealed class BigWormFigure(BigWorm worm) : BigFigure(worm)
{
    private const float MoodTime = 2.2f;
    private const float OuchTime = 0.5f;

    // in percent, in the order of the moods; one that has lost its pot sings no more
    private static readonly int[] Cheerful = [52, 22, 3, 3, 3, 3, 3, 3, 3, 5];
    private static readonly int[] Hurt = [55, 24, 3, 3, 3, 3, 3, 3, 3];
    private static readonly string[] Groans = ["bigHit", "bigWormPatientHit", "bigWormPatientHit2"];

    private static readonly Dictionary<Mood, string> MoodSounds = new()
    {
        [Mood.Yawn] = "bigYawn",
        [Mood.Afraid] = "wormAfraid",
        [Mood.Happy] = "bigWormBadLaugh",
        [Mood.Laugh] = "bigWormGigleLaugh",
    };

    private Hat _hat;
    private int _cage = worm.Cage;
    private bool _wasCageHit;
    private Mood _mood;
    private int _beat = -1;

    private enum Hat
    {
        Whole,
        Loose,
        Cracked,
        Gone,
    }

    private enum Mood
    {
        Idle,
        Blink,
        SeeRight,
        SeeLeft,
        Sleep,
        Yawn,
        Afraid,
        Happy,
        Laugh,
        Music,
    }

    public static IEnumerable<string> IdleSounds => MoodSounds.Values;

    public override void OnActed(int deed)
    {
        base.OnActed(deed);
        _cage = worm.Cage;
        Stage.Hear("cageDoorClose");
    }

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        (_wasCageHit, _cage, _mood) = (_cage > 0, worm.Cage, Mood.Idle);
        if (_wasCageHit)
        {
            Show(_cage > 0 ? "big_worm_bar" : "big_worm_cage", "CageBreak");
            return;
        }

        var before = _hat;
        (_hat, var sound) = (before, Layers) switch
        {
            (Hat.Whole, >= 5) => (Hat.Whole, worm.Level.Host.Effects.Pick(Groans)),
            (Hat.Whole, 4) => (Hat.Loose, "bigHit"),
            (Hat.Whole, 3) or (Hat.Loose, _) => (Hat.Cracked, "bigHit1"),
            (Hat.Whole, 2) or (Hat.Cracked, _) => (Hat.Gone, "bigWormPatientHit"),
            (Hat.Whole, 1) => (Hat.Cracked, "bigWormPatientHit"),
            (Hat.Whole, _) => (Hat.Whole, null),
            _ => (Hat.Gone, "bigWormPatientHit2"),
        };
        Show("big_worm_hit", sound);
        if (_hat == before || _hat < Hat.Cracked)
            return;
        Stage.Play("worm-headphone-break", Place + new Vector2(-0.1f, 0.6f));
        Stage.Hear(_hat == Hat.Gone ? "bigWormSpeakerBreak" : "bigWormHeadRingBreak", delay: 0.2);
        if (_hat == Hat.Gone)
            Stage.Play("worm-mouth-splash", Place);
        else
            Stage.Hear("bigWormAngry", delay: 1);
    }

    public override void Draw(Brush brush)
    {
        var age = Time % MoodTime;
        if ((int)(Time / MoodTime) is var beat && beat != _beat)
            BeginMood(beat);
        var breath = 0.995f + 0.015f * MathF.Sin(Time * MathF.PI);
        brush.Within(Matrix3x2.CreateScale(1, breath, new(0, -0.7f))).Part(Stage.Picture("creatures/big-worm-body"));
        var nod = _mood is Mood.Laugh or Mood.Music ? 0.09f * MathF.Sin(age * 11) * Bump(age, MoodTime) : 0;
        var neck = Spot(new Vector2(112, 188));
        DrawHead(brush.Within(Matrix3x2.CreateRotation(0.05f * MathF.Sin(Time * 1.7f) + nod, neck)), age);
        if (_cage > 0)
            DrawCage(brush);
        else
            DrawHealth(brush);
    }

    private void BeginMood(int beat)
    {
        var isFirst = _beat < 0;
        _beat = beat;
        _mood = isFirst ? Mood.Idle : (Mood)worm.Level.Host.Effects.PickWeighted(_hat < Hat.Cracked ? Cheerful : Hurt);
        Show(null, MoodSounds.GetValueOrDefault(_mood));
    }

    private void DrawHead(Brush head, float age)
    {
        var isOuch = Layers == 0 || (SinceHit < OuchTime && !_wasCageHit);
        var isShut = _mood is Mood.Sleep or Mood.Yawn or Mood.Laugh or Mood.Music
            || (_mood == Mood.Blink && age < 0.12f);
        var aside = (_mood switch { Mood.SeeRight => 5, Mood.SeeLeft => -5, _ => 0 }) * Unit;
        head.Part(Stage.Picture("creatures/big-worm-head"));
        head.Part(
            Stage.Picture(isOuch ? "creatures/big-worm-eyes-ouch"
                : isShut ? "creatures/big-worm-eyes-shut" : "creatures/big-worm-eyes"),
            new(aside * Math.Min(1, 4 * Bump(age, MoodTime)), 0));
        if (_hat >= Hat.Cracked && !isOuch && !isShut)
            head.Part(Stage.Picture("creatures/big-worm-brows"));
        head.Part(Stage.Picture(
            !isOuch && _mood is Mood.Yawn or Mood.Happy or Mood.Laugh or Mood.Music ? "creatures/big-worm-mouth-open"
            : SinceHit < OuchTime || isOuch || _mood == Mood.Afraid || _hat >= Hat.Cracked
                ? "creatures/big-worm-mouth-worry"
            : "creatures/big-worm-mouth"));
        if (_hat == Hat.Gone)
        {
            head.Part(Stage.Picture("creatures/big-worm-plaster"));
            return;
        }

        head.Part(
            Stage.Picture(_hat == Hat.Cracked ? "creatures/big-worm-pot-cracked" : "creatures/big-worm-pot"),
            new(0, isOuch ? 0.12f * Bump(SinceHit, 0.3f) : 0), turn: _hat == Hat.Loose ? -7 : 0);
    }

    private void DrawCage(Brush brush)
    {
        for (var bar = 1; bar < _cage; bar++)
        {
            var grown = bar == _cage - 1 ? Progress(SinceAct, 0, 0.3f) : 1;
            brush.Within(Matrix3x2.CreateScale(1, grown, Spot(new Vector2(128, 234))))
                .Part(Stage.Picture("creatures/big-worm-cage-bar-?", bar));
        }

        brush.Part(Stage.Picture("creatures/big-worm-cage"));
    }

    // the part that was just lost darkens slowly; health beyond the bar's length is written on it
    private void DrawHealth(Brush brush)
    {
        var slots = worm.IsStrong ? 8 : 4;
        brush.Part(Stage.Picture("creatures/big-worm-bar-?", slots));
        for (var lost = 0; lost < slots - Layers; lost++)
        {
            var alpha = lost == slots - Layers - 1 && !_wasCageHit ? Math.Min(1, SinceHit / OuchTime) : 1;
            brush.Part(Stage.Picture("creatures/big-worm-bar-?-lost", slots), new(-140 * Unit * lost / slots, 0),
                alpha: alpha);
        }

        if (Layers > slots)
            brush.Left(Layers, new(2));
    }
}
