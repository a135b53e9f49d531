using Marrowbloom.Board;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>The score as a golden bar, with the three stars that it passes.</summary>
internal sealed class StarBar : UiImage
{
    // the first star asks for a small part of the score, but the way to it is what the player sees fill
    private const float FirstMark = 0.36f;

    private const float Rim = 3;
    private const float StarSize = 44;

    // lengths of the bar in a second
    private const double Speed = 0.5;

    private readonly ScoreBoard _score;
    private readonly EffectPlayer _sparks;
    private readonly UiImage _fill;
    private readonly UiImage[] _stars = new UiImage[3];

    // where the stars stand, as shares of the bar: by their scores, but never one on another
    private readonly float[] _marks = new float[3];
    private int _lit;
    private float _aim;

    public StarBar(GameObject parent, GamePlay level, EffectPlayer sparks, float width)
        : base(parent, "ui/star-bar")
    {
        (_score, _sparks) = (level.Score, sparks);
        Size = new(width, 18);
        _fill = new UiImage(this, "ui/star-bar-fill").From(At.Left).Place(At.Left, Rim);
        var (step, highest) = ((StarSize + 2) / width, 0.97f);
        for (var i = _marks.Length - 1; i >= 0; i--)
        {
            _marks[i] = Math.Max(FirstMark + i * step,
                Math.Min(highest, (float)_score.StarTarget[i] / _score.TotalStarTarget));
            highest = _marks[i] - step;
        }

        _aim = Share;
        _fill.Size = SizeAt(_aim);
        _lit = _score.StarsInLevel;
        for (var i = 0; i < _stars.Length; i++)
        {
            _stars[i] = new UiImage(this, i < _lit ? "ui/star-full" : "ui/star-empty") { Size = new(StarSize) };
            _stars[i].Place(At.Left, width * _marks[i], 1);
        }
    }

    /// <summary>The gold reaches each star just as the score does.</summary>
    private float Share
    {
        get
        {
            var (score, mark) = (0, 0f);
            for (var i = 0; i <= _marks.Length; i++)
            {
                var (nextScore, nextMark) = i < _marks.Length
                    ? (_score.StarTarget[i], _marks[i])
                    : (_score.TotalStarTarget, 1);
                if (_score.LevelScore < nextScore)
                    return float.Lerp(mark, nextMark, (float)(_score.LevelScore - score) / (nextScore - score));
                (score, mark) = (nextScore, nextMark);
            }

            return 1;
        }
    }

    public void Refresh()
    {
        if (Share > _aim)
        {
            _fill.StopTweens();
            _fill.SizeTo(SizeAt(Share), Math.Max(0.25, (Share - _aim) / Speed));
            _aim = Share;
        }

        for (; _lit < _score.StarsInLevel; _lit++)
        {
            var earned = new EarnedStar(_lit + 1, _stars[_lit].WorldPosition);
            LevelPlaces.Instance.StarEarned.Emit(earned);
            Light(_stars[_lit], earned.LightsAfter);
        }
    }

    private void Light(UiImage star, double delay) => star.After(delay, () =>
    {
        Host.Sound.Play("starApear");
        _sparks.Play(this, "score_star", star.WorldPosition);
        star.Sprite = Host.Assets.Sprite("ui/star-full");
        star.Scale = new(1.9f);
        star.ScaleTo(1, 0.5).SetEase(Ease.OutBack);
        star.Turn = -120;
        star.TurnTo(0, 0.5);
    });

    private System.Numerics.Vector2 SizeAt(float share) => new(Math.Max(12, (Size.X - 2 * Rim) * share), 12);
}
