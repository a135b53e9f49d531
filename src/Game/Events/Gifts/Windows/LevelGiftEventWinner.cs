using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Gifts.Windows;

/// <summary>
/// A gift was won: its box shakes, throws its lid and sends the rewards up in arcs. They are paid as the window opens.
/// Afterwards it pages through the gifts that can still be won. Infinite lives run from its closing on.
/// </summary>
public sealed class LevelGiftEventWinner : LevelGiftEventScreen, INamedWindow
{
    private UiRect _root = null!;
    private Action? _release;
    private bool _isOpened;
    private bool _isOver;

    public new static string ScreenName => "LevelGiftEventWinner";

    protected override bool CanPage => _isOver && LevelGiftEventController.Instance.Time.IsRunning;

    protected override bool IsNamed => !Gift.IsWon;

    protected override string BoxState => _isOpened && Gift.IsWon ? "open" : "closed";

    protected override void Build(UiRect root)
    {
        _root = root;
        base.Build(root);
        Sunburst.Behind(root, Box);
        if (_isOpened)
            return;
        foreach (var picture in Row.Children.OfType<CountedPicture>())
            picture.IsOn = false;
    }

    protected override void AddButtons(UiRow buttons)
    {
        if (Gift.IsWon)
        {
            var news = new SharedNews(Name, Texts.Get("txtRewardFbTitle"), Texts.Get("txtRewardFbMsgGift"));
            ShareButton.AddTo(buttons, news with { IsOfPrize = true }, shared: Close);
        }

        _ = new TextButton(
            buttons, ButtonLook.Green, Texts.Get(Gift.IsWon ? "txtClaim" : "ok"), Close, TextButton.Main);
    }

    protected override void OnOpening() => _release = RewardList.Hold(Gift.Rewards);

    protected override void OnClosed() => _release!();

    protected override void OnShown()
    {
        if (!_isOpened)
            Run(RewardAnim());
        else if (!_isOver)
            Finish();
    }

    private IEnumerator<Wait> RewardAnim()
    {
        Box.Punch(new(0.08f, -0.08f), 1.4, swings: 3);
        yield return Wait.Seconds(1.5);
        Host.Sound.Play("BoxVibrateSound");
        Box.ShakeTurned(7, 1.6, swings: 12);
        yield return Wait.Seconds(1.63);
        Box.Sprite = Host.Assets.Sprite(Gift.Picture("opening"));
        yield return Wait.Seconds(0.12);
        ThrowLid();
        var order = Enumerable.Range(0, Gift.Rewards.Count).ToList();
        Host.Effects.Shuffle(order);
        foreach (var reward in order)
        {
            PrizeArc.Throw(_root, Box, Row.Children.OfType<CountedPicture>().ElementAt(reward));
            yield return Wait.Seconds(0.1);
        }

        yield return Wait.Seconds(1);
        Finish();
    }

    private void Finish()
    {
        _isOver = true;
        Rebuild();
    }

    private void ThrowLid()
    {
        _isOpened = true;
        Host.Sound.Play("rewardSound");
        Box.Sprite = Host.Assets.Sprite(Gift.Picture("open"));
        Box.Punch(new(0.1f), 0.25, swings: 1);
        Petals.Spark(Box);
        var lid = new UiImage(Box, Gift.Picture("lid")) { Size = Box.Size };
        lid.MoveTo(new(70, 170), 0.6);
        lid.TurnTo(-40, 0.6);
        lid.FadeTo(0, 0.3).SetDelay(0.3);
    }
}
