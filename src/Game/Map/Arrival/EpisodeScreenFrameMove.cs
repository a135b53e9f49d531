using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.Arrival;

/// <summary>
/// The player's picture in a pin on the button of the last unlocked level, with the name at the button's foot. It
/// travels to a level that was just unlocked.
/// </summary>
internal sealed class EpisodeScreenFrameMove : UiRect
{
    private const double TravelTime = 1.5;

    // the tip stands on the button's shoulder, away from the next one
    private const float PinScale = 0.9f;
    private const float NameBelow = 104;
    private static readonly Vector2 Shoulder = new(38, 32);

    // the name hangs close below the pin on its way, and nowhere below the map's foot
    private static readonly Vector2 NameOnTheWay = new(0, -18);
    private const float LowestName = 24;

    private readonly EpisodeScrollManager _scroll;
    private readonly EpisodeStarAnim _stars;
    private readonly UiImage _tag;
    private Tween? _travel;

    public EpisodeScreenFrameMove(EpisodeScrollManager scroll)
        : base(scroll.LevelContainer, "MovingObject")
    {
        _scroll = scroll;
        _stars = new EpisodeStarAnim(scroll);
        Anchor = At.BottomLeft;
        var pin = new PlayerPin(this, PinScale);
        _tag = new UiImage(this, "ui/progress-frame") { Name = "user-tag", Size = new(104, 30) };
        _ = new PlayerName(_tag, Ink.Plain with { Size = 24, Colour = Ink.Cream }, new(92, 28), doWrapName: true);
        new Strip(pin, MapPlaces.Instance.FrameMarks, new(56), 56, isUpright: false, At.Middle).Place(At.Top, 0, 12);
        pin.MoveYTo(6, 0.7).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }

    /// <summary>Where the pin's tip stands at a level.</summary>
    public Vector2 StandBeside(int level) =>
        _scroll.Map.PlaceOf(level) + Shoulder with { X = _scroll.Map.FrameSideOf(level) * Shoulder.X };

    /// <summary>Puts the frame beside a level at once.</summary>
    public void SetPositionForFrame(int level)
    {
        _travel?.Stop();
        Position = StandBeside(level);
        _tag.Position = NameAt(level);
    }

    /// <summary>
    /// Travels to a level that was just unlocked: the stars of the one before appear, then the frame moves, and the new
    /// level lights up.
    /// </summary>
    public IEnumerator<Wait> MoveToPath(int level)
    {
        _scroll.ButtonOf(level)?.HasNumber = MapPreferences.IntroAnimation.Value < 2;
        MapPreferences.IntroAnimation.Value = 2;
        var last = _scroll.ButtonOf(level - 1);
        SetPositionForFrame(level - 1);
        _scroll.CurrentLevelParticle.IsOn = false;
        last?.TakeMarks();
        yield return Wait.Seconds(1.5);

        if (last is not null)
            Run(_stars.StartStarAnimation(last, level - 1));
        foreach (var wait in MapPlaces.Instance.WhileStarsLand.Waits(level - 1))
            yield return wait;
        yield return Wait.Frame;
        TransitObject(level);
        yield return Wait.Seconds(1.2);
        yield return Wait.For(SetLevelUnlockParticle(level));
        foreach (var wait in MapPlaces.Instance.WhenReached.Waits(level))
            yield return wait;
    }

    /// <summary>A level that was just unlocked lights up.</summary>
    public IEnumerator<Wait> SetLevelUnlockParticle(int level, double delay = 0)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        Host.Sound.Play("LevelUnlockSound");
        if (_scroll.ButtonOf(level) is { } button)
        {
            button.HasNumber = true;
            button.Punch(new(0.25f), 0.5, swings: 2);
            _scroll.Effects.Play(this, MapEffects.LevelUnlocked, button.WorldPosition);
        }

        yield return Wait.Seconds(2);
        _scroll.CurrentLevelParticle.IsOn = true;
    }

    /// <summary>The end of an event: its last level gets its mark, and the frame walks on to the chest.</summary>
    public IEnumerator<Wait> OnEventComplete()
    {
        var level = _scroll.Map.SectionLevels;
        var last = _scroll.ButtonOf(level)!;
        _tag.IsOn = _scroll.Map.Event is { IsOneWay: true };
        last.TakeMarks();
        yield return Wait.Seconds(2.5);
        Run(_stars.StartStarAnimation(last, level));
        _scroll.Effects.Play(this, MapEffects.LevelUnlocked, last.WorldPosition);
        yield return Wait.Seconds(0.6);
        _scroll.BringThisLevelToCenter(level + 1, TravelTime);
        TransitObject(level + 1);
        yield return Wait.Seconds(TravelTime);
    }

    public IEnumerator<Wait> Rewind(int from)
    {
        const double StepTime = 1;
        _scroll.CurrentLevelParticle.IsOn = false;
        _scroll.ShowSteps(from);
        _scroll.MoveEpisodeToLevel1(from);
        SetPositionForFrame(from);
        yield return Wait.Seconds(1.5);
        for (var level = from - 1; level >= 1; level--)
        {
            _scroll.ShowSteps(level);
            _scroll.ButtonOf(level + 1)!.ShakeTurned(10, 0.4);
            _scroll.BringThisLevelToCenter(level, StepTime);
            Host.Sound.Play("CrossMarkAudio");
            TransitObject(level, StepTime);
            yield return Wait.Seconds(StepTime);
        }

        _scroll.SyncMapProgress();
    }

    // below the button's middle
    private Vector2 NameAt(int level) => new(
        _scroll.Map.FrameSideOf(level) * -Shoulder.X, MathF.Max(-NameBelow, LowestName - StandBeside(level).Y));

    private void TransitObject(int level, double seconds = TravelTime)
    {
        var curve = new EpisodeFrameCurve(Position, StandBeside(level));
        var (from, to) = (_tag.Position, NameAt(level));
        _travel = Count(0, 1, seconds, Go).SetEase(Ease.InOutSine);

        void Go(double share)
        {
            var part = (float)share;
            Position = curve.At(part);
            _tag.Position =
                Vector2.Lerp(Vector2.Lerp(from, to, part), NameOnTheWay, MathF.Sin(MathF.PI * part));
        }
    }
}
