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
    private const float Rim = 3;
    private const float StarSize = 44;

    // lengths of the bar in a second
    private const double Speed = 0.5;

    // seconds from a star's sparks to its light
    private const double SparksBefore = 0.6;

    private readonly ScoreBoard _score;
    private readonly EffectPlayer _sparks;
    private readonly UiImage _fill;
    private readonly UiImage[] _stars = new UiImage[3];
    private int _lit;

    public StarBar(GameObject parent, GamePlay level, EffectPlayer sparks, float width)
        : base(parent, "ui/star-bar")
    {
        (_score, _sparks) = (level.Score, sparks);
        Size = new(width, 18);
        _fill = new UiImage(this, "ui/star-bar-fill").From(At.Left).Place(At.Left, Rim);
        _fill.Size = SizeAt(Share);
        _lit = _score.StarsInLevel;
        for (var i = 0; i < _stars.Length; i++)
        {
            _stars[i] = new UiImage(this, i < _lit ? "ui/star-full" : "ui/star-empty") { Size = new(StarSize) };
            _stars[i].Place(At.Left, width * _score.StarTarget[i] / _score.TotalStarTarget, 1);
        }
    }

    private float Room => Size.X - 2 * Rim;

    private float Share => Math.Min(1, (float)_score.LevelScore / _score.TotalStarTarget);

    public void Refresh()
    {
        var aim = SizeAt(Share);
        var way = (aim.X - _fill.Size.X) / Room;
        if (way > 0)
        {
            _fill.StopTweens();
            _fill.SizeTo(aim, way / Speed).SetEase(Ease.Linear);
        }

        if (_lit == _score.StarsInLevel)
            return;
        var earned = new EarnedStar(_score.StarsInLevel, _stars[_score.StarsInLevel - 1].WorldPosition);
        LevelPlaces.Instance.StarEarned.Emit(earned);
        for (; _lit < _score.StarsInLevel; _lit++)
            Light(_stars[_lit], earned.SparksAfter);
    }

    private void Light(UiImage star, double delay)
    {
        star.After(delay, () => _sparks.Play(this, "score_star", star.WorldPosition));
        star.After(delay + SparksBefore, () => Light(star));
    }

    private void Light(UiImage star)
    {
        Host.Sound.Play("starApear");
        star.Sprite = Host.Assets.Sprite("ui/star-full");
        star.Scale = new(1.9f);
        star.ScaleTo(1, 0.5).SetEase(Ease.OutBack);
        star.Turn = -120;
        star.TurnTo(0, 0.5);
    }

    private System.Numerics.Vector2 SizeAt(float share) => new(Math.Max(12, Room * share), 12);
}
