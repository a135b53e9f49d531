using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Trophies;

/// <summary>
/// Brings a trophy's powers into a level: the cup shows above the darkened board, and each power flies from it onto a
/// plain piece. They are free, so the player's stock is left alone.
/// </summary>
internal sealed class TrophyPowers(LevelFlow flow, Trophy trophy)
{
    private const int ExtraMoves = 3;
    private const double FlightTime = 1;

    // more than any board has room for
    private const int MostOfAKind = 99;

    private readonly Queue<GameRewardType> _waiting = new(TrophyTournamentManager.PowersOf(trophy)
        .SelectMany(reward => Enumerable.Repeat(reward.Id, Math.Min(reward.Value, MostOfAKind))));

    private readonly HashSet<string> _heard = [];

    private GamePlay Level => flow.Level;

    /// <summary>Gets in line before the boosters.</summary>
    public void CallPlaceTrophyPowers()
    {
        if (_waiting.Count > 0)
            Level.Gifts.Enqueue(PlaceSelectedTrophyPowers());
    }

    private IEnumerator<Wait> PlaceSelectedTrophyPowers()
    {
        yield return Wait.Seconds(0.8);
        var stage = new UiRect(flow.Display.Object, "Trophy");
        stage.Fill();
        var cup = ShowCup(stage);
        yield return Wait.Seconds(1.1);

        Level.Host.Sound.Play("Power_Display_Sound_2");
        stage.After(0.3, () => Level.Host.Sound.Play("Power_UpSide_Whoosh_Sound_1"));
        var cells = Level.Grid.PlainCells.ToList();
        Level.Host.Rules.Shuffle(cells);
        var moves = 0;
        for (var next = 0; next < cells.Count && _waiting.TryDequeue(out var reward);)
        {
            if (reward != GameRewardType.MovesPlus)
                Level.Run(Fly(stage, cup, reward, cells[next++]));
            else if (Level.MoveCount is not null)
                moves += ExtraMoves;
        }

        yield return Wait.Seconds(FlightTime + 0.3);
        stage.Destroy();
        // the cup would hide their picture
        if (moves > 0)
            yield return Wait.For(Level.GiveMoves(moves));
        Level.View.BadgesChanged();
        CallPlaceTrophyPowers(); // what found no piece comes after a later move
    }

    private UiRect ShowCup(UiRect stage)
    {
        var dusk = new Dusk(stage);
        dusk.FadeTo(0.7f, 0.3);
        dusk.After(1.6, () => dusk.FadeTo(0, 0.3));
        var cup = new UiRect(stage, "Cup") { Scale = new(0.01f) };
        _ = new Shine(cup, 520);
        _ = new UiImage(cup, trophy.Cup()) { Size = new(250) };
        cup.ScaleTo(1, 0.45).SetEase(Ease.OutBack);
        cup.After(1.5, () => cup.ScaleTo(0, 0.3).SetEase(Ease.InBack));
        Level.Host.Sound.Play("Trophy_appear_1");
        return cup;
    }

    private IEnumerator<Wait> Fly(UiRect stage, UiRect cup, GameRewardType reward, BlockManager cell)
    {
        var power = reward switch
        {
            GameRewardType.Rainbow => PowerKind.Rainbow,
            GameRewardType.Bomb => PowerKind.Bomb,
            _ => Level.Host.Rules.Pick([PowerKind.VerticalRocket, PowerKind.HorizontalRocket]),
        };
        var picture = RewardPictures.Of(power == PowerKind.VerticalRocket ? GameRewardType.VerticalStripe : reward);
        var (from, to) =
            (cup.ToWorld(new(0, 90)), ((ILevelDisplay)flow.Display).Front.ToWorld(Level.Grid.PlaceOf(cell)));
        var icon = new UiImage(stage, picture) { Size = new(104), Scale = new(0.35f), WorldPosition = from };
        var top = new Vector2((from.X + to.X) / 2, MathF.Max(from.Y, to.Y) + Level.Host.Effects.Next(1f, 1.5f));
        icon.ScaleTo(1, 0.5).SetEase(Ease.OutSine);
        icon.MoveAlong(new EvenPath(from, top, to), FlightTime, isWorld: true).SetEase(Ease.InOutSine);
        yield return Wait.Seconds(FlightTime);

        icon.Destroy();
        Level.GivePower(cell, power);
        var sound = power == PowerKind.Rainbow ? "Rainbow_Power_Single" : "Rocket_Bomb_Power_Single";
        if (_heard.Add(sound))
            Level.Host.Sound.Play(sound);
    }
}
