using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.LevelLost;

public sealed partial class LevelFail
{
    protected override void Build(UiRect root)
    {
        var panel = new LevelPanel(
            root, IsPortrait ? new(Panel.Width, 790) : Panel.Wide, Texts.Get("txt_levelFailed", UserProfile.CurrentLevel));
        var (about, choices) = panel.Split(aboutHeight: 300);
        if (_isOutOfMoves)
        {
            new Label(about, Texts.Get("txt_outmoves"), Ink.Message with { Size = 58 }, new(Panel.ContentWidth, 76))
                .Place(At.Top, 0, IsPortrait ? -30 : -90);
        }

        new Marlo(about, "sad", (IsPortrait ? 230 : 300) + (_isOutOfMoves ? 0 : 40)).Place(At.Top, 0, IsPortrait ? -278 : -430);

        var goals = _goals.Select(goal => (goal.Icon, goal.Left > 0 ? Numbers.Narrow(goal.Left) : null));
        new RewardRow(choices, Panel.ContentWidth, [.. goals]).Place(At.Top, 0, IsPortrait ? -72 : -120);
        AddHeart(choices).Place(At.Top, 0, IsPortrait ? -184 : -250);
        new TextButton(choices, ButtonLook.Green, Texts.Get("txtTryAgain"), OnReplayButtonPressed, new(430, 125))
            .Place(At.Bottom, 0, IsPortrait ? Panel.MainButtonHeight : 130).Breathe();
    }

    /// <summary>The life that the level has cost: a full heart turns empty, unless lives are endless.</summary>
    private UiRect AddHeart(UiRect parent)
    {
        var row = new UiRect(parent, "Heart") { Size = new(Panel.ContentWidth, 80) };
        if (LifeController.Instance.IsInfiniteTimer)
        {
            _ = new UiImage(row, "ui/heart-infinite") { Size = new(78) };
            return row;
        }

        var text = new Label(row, Texts.Get("txtLifeLost"), Ink.Heading, new(380, 60)).Place(At.Middle, 44);
        var heart = new UiImage(row, _isHeartBroken ? "ui/heart-empty" : "ui/heart-full") { Size = new(72) };
        heart.Place(At.Middle, 44 - text.Extent.X / 2 - 50);
        if (_isHeartBroken)
            return row;
        text.Alpha = 0;
        heart.Scale = new(0.01f);
        heart.ScaleTo(1, 0.25).SetDelay(0.8).SetEase(Ease.OutBack);
        text.FadeTo(1, 0.5).SetDelay(1.05);
        heart.After(1.6, () =>
        {
            _isHeartBroken = true;
            heart.Host.Sound.Play("heartBreakSound");
            heart.Sprite = heart.Host.Assets.Sprite("ui/heart-empty");
            heart.ShakeTurned(12, 0.4);
        });
        return row;
    }
}
