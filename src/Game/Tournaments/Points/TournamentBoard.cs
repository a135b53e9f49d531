using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Game.Tournaments.Points;

/// <summary>
/// The small board above a level with the player's rank and points. A spark flies there with each gain.
/// </summary>
public sealed class TournamentBoard : UiImage
{
    private const double SparkTime = 0.6;

    private readonly IContest _contest;
    private readonly UiImage _badge;
    private readonly UiText _rank;
    private readonly UiText _score;
    private int _base;
    private (int Rank, int Score) _shown = (-1, -1);

    public TournamentBoard(UiRect cell, IContest contest, GamePlay level)
        : base(cell, "ui/rank-board")
    {
        _contest = contest;
        _base = LevelPoints.Instance.BaseOf(contest);
        Size = new(176, 52);
        Position = new(4, 2);

        _badge = new UiImage(this, SmallPicture.Of(contest.Badge)) { Size = new(54) }.Place(At.Left, 14, 1);
        _score = new UiText(this, "", Ink.Plain with { Size = 36 }) { Size = new(72, 42), LeastSize = 16 };
        _score.Place(At.Left, 78, 2);
        _rank = new UiText(this, "", Ink.Plain with { Size = 28, Colour = Ink.Cream })
        { Size = new(48, 38), LeastSize = 14 };
        _rank.Place(At.Right, -31, 2);
        Add(new Watcher(Show));

        // a win has put the level's points into the total
        level.Ended.Connect(this, _ => _base = LevelPoints.Instance.BaseOf(contest));

        if (contest == SlotTournaments.Star)
            LevelPlaces.Instance.StarEarned.Connect(this, CreateStarTournamentTemplate);
        else
            level.BlastCounter.Counted.Connect(this, CountBlast);
    }

    private GameObject Air => Window.Of(this)!.Object;

    private void Show()
    {
        var score = _base + LevelPoints.Instance.Earned(_contest);
        var now = (Rank: LevelPoints.RankOf(_contest, score), Score: score);
        if (now == _shown)
            return;
        _shown = now;
        (_rank.Text, _score.Text) = (now.Rank > 0 ? $"#{now.Rank}" : "–", Numbers.Narrow(now.Score));
    }

    private void CreateStarTournamentTemplate(EarnedStar earned)
    {
        const double ShownFor = 0.35;
        const double FlightTime = 0.5;
        if (!_contest.IsRunning || !LevelPoints.Instance.IsNewStar(earned.Number))
            return;
        earned.SparksAfter += ShownFor;
        Host.Sound.Play("StarTournament_Gameplay.a_audio");
        var star = new UiImage(Air, "ui/star-full") { Size = new(48), Scale = new(0.01f) };
        star.ScaleTo(3, 0.3).SetEase(Ease.OutBack);
        star.After(ShownFor, () =>
        {
            star.ScaleTo(1, FlightTime).SetEase(Ease.Linear);
            Flights.Curve(star, earned.Place, FlightTime, () =>
            {
                if (IsAlive)
                    Spark(earned.Place);
            });
        });
    }

    private void CountBlast(BlockManager cell)
    {
        if (_contest.IsRunning)
            Host.Sound.Play("tournament_collection");
        Spark(((GamePlayUI)Window.Of(this)!).PlaceOf(cell));
    }

    private void Spark(Vector2 from)
    {
        if (!_contest.IsRunning)
            return;
        var spark = new UiImage(Air, "ui/spark") { Size = new(72), Tint = Colour.Hex("#FFE27A"), WorldPosition = from };
        spark.TurnBy(300, SparkTime);
        Flights.Curve(spark, _badge.WorldPosition, SparkTime, () =>
        {
            if (IsAlive)
                Flights.Land(_badge);
        });
    }
}
