/*
 * Shows a gift box that opens, sparkles and closes on timers chosen by what the video was watched
 * for. Callers set Source and HoldsMoves while spawning it; OnOpening reads Source once, and
 * OpenBox reads HoldsMoves when the lid goes. Other prizes are started by the caller from Mouth on
 * its own clock, so the times here and in BoosterVideo and LifeVideo have to change together.
 */
using System.Numerics;
using Marrowbloom.Board.Boosters;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>
/// The gift box after a video. It opens among sparks and goes by itself; who opened it lets the prize out.
/// </summary>
internal sealed class WatchVideoReward : Window, INamedWindow
{
    private const float BoxSize = 300;

    private static readonly Vector2[] CrackerPlaces = [new(89, 258), new(130, 144), new(-70, 276), new(-168, 154)];

    private UiRect _stage = null!;
    private UiImage _lid = null!;
    /// <summary>
    /// Read by Build, so that a box built again after it opened has no lid.
    /// </summary>
    private bool _isOpened;

    public static string ScreenName => "WatchVideoReward";

    /// <summary>What the video was watched for.</summary>
    public RewardKey? Source { get; set; }

    /// <summary>Moves fly on the level below, where they would not be seen to come out of the box.</summary>
    public bool HoldsMoves { get; set; }

    /// <summary>Where the prize comes out, in the world.</summary>
    public Vector2 Mouth => Object.ToWorld(new(0, -40));

    protected override bool RestsWhenHidden => true;

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(Source is null ? 1.5 : 4);
        // Each box opens just before its prize sets off: a life's at 0.8 seconds with the heart at
        // 0.9, a booster's at 0.4 with the flight at 0.7.
        var (opens, closes) = Source switch
        {
            RewardKey.Life => (0.8, 1.9),
            RewardKey.Rescue => (0.8, 1.5),
            _ => (0.4, 1.5),
        };
        // The sound leads by 0.3 seconds, so an opening time below that would give a negative
        // delay.
        After(opens - 0.3, () => Host.Sound.Play("boxSound"));
        After(opens, OpenBox);
        After(closes, Close);
        // Crackers leaves at once if IsOpen is false and needs _stage to be built, so it is not
        // run from within the opening itself.
        After(0, () => Run(Crackers()));
    }

    protected override void Build(UiRect root)
    {
        _stage = new UiRect(root, "Gift") { Size = new(BoxSize), Position = new(0, -70) };
        Sunburst.Behind(root, _stage);
        _ = new UiImage(_stage, "ui/gift-box") { Size = new(BoxSize) };
        _lid = new UiImage(_stage, "ui/gift-lid") { Size = new(BoxSize), IsOn = !_isOpened };
        new Label(_stage, Texts.Get("txtThanksWatch"), Ink.WindowTitle, new(560, 90)).Place(At.Bottom, 0, -50);
        Motion.SetPanel(_stage);
    }

    private void OpenBox()
    {
        _isOpened = true;
        _stage.Punch(new(0.16f), 0.5, swings: 2);
        _lid.MoveTo(new(140, 140), 0.35).SetEase(Ease.OutBack);
        _lid.TurnTo(-32, 0.35).SetEase(Ease.OutBack);
        if (!HoldsMoves)
            return;
        var moves = new UiImage(_stage, PowerPictures.Of((int)BoostPower.MovesPlus)) { Size = new(170) };
        moves.Place(At.Middle, -20, 170).SlideFrom(new(20, -140));
    }

    private IEnumerator<Wait> Crackers()
    {
        while (IsOpen)
        {
            yield return Wait.Seconds(0.15);
            // A copy, because Shuffle reorders the array it gets and CrackerPlaces is shared by
            // all boxes.
            var places = CrackerPlaces.ToArray();
            Host.Effects.Shuffle(places);
            foreach (var place in places)
            {
                Petals.Spark(new UiRect(_stage, "Cracker") { Position = place });
                yield return Wait.Seconds(0.2);
            }

            yield return Wait.Seconds(0.6);
        }
    }
}
