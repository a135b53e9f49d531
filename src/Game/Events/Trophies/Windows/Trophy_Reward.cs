using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Trophies.Windows;

/// <summary>Presents a trophy that was just reached, and the powers that it brings.</summary>
public sealed class Trophy_Reward : Window, INamedWindow
{
    private readonly Trophy _trophy = TrophyRules.TrophyOf(TrophyTournamentManager.Instance.TrophyStatusCount);
    private bool _hasDropped;

    public static string ScreenName => "Trophy_Reward";

    protected override void Build(UiRect root)
    {
        var air = Petals.Air(root);
        var sheet = EventSheet.WithBadge(root, "txtTrophyTitle", _trophy.Cup(), out var cup);
        var textId = _trophy switch
        {
            Trophy.Gold => "txt_CR_GoldReward",
            Trophy.Silver => "txt_CR_SilverReward",
            _ => "txt_CR_BonzeReward",
        };
        if (sheet.IsWide)
            sheet.About.Marlo("cheering", 180);
        sheet.About.Text(Texts.Get(textId), Ink.Message with { Size = 56 }, mostHeight: 130);
        sheet.Choices.Heading(Texts.Get("txtTrophyBrings"));
        var row = sheet.Choices.Rewards(TrophyTournamentManager.PowersOf(_trophy));
        // the button comes late, and a row that is off takes no room
        var room = sheet.Choices.Room(TextButton.Main.Y);
        var great = new TextButton(room, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main);
        great.Breathe();
        great.AwaitInput();
        if (_hasDropped)
            return;
        _hasDropped = true;
        (cup.Scale, cup.Alpha) = (new(1.4f), 0);
        cup.FadeTo(1, 0.15).SetDelay(0.5);
        cup.ScaleTo(1, 0.4).SetDelay(0.5).SetEase(Ease.OutBounce)
            .OnEnd(() => Petals.Shower(air, air.ToLocal(cup.WorldPosition)));
        row.After(1.1, () => Petals.Spark(row));
    }

    protected override void OnOpening()
    {
        After(0, () => InputController.DisableInputForDelay(1.7));
        After(0.5, () => Host.Sound.Play("Trophy_appear_1"));
        After(1.1, () => Host.Sound.Play("Trophy_Open_And_Power_Display"));
        After(1.7, () => Host.Sound.Play("mouth_watering_Crowd_Cheer_Yay"));
    }
}
