using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Trophies.Windows;

public sealed partial class TrophyTournamentScreen
{
    // from the bar's foot to its head
    private const float BarWay = 320;
    private const float BarX = -232;
    private const float Foot = 46;

    private readonly Dictionary<Trophy, UiImage> _cups = [];
    private ProgressBar _bar = null!;
    private UiRect _barHead = null!;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtTrophyTitle"));
        var ladder = sheet.About.Room(Foot + BarWay + 62);
        _bar = new ProgressBar(ladder, BarWay + 20) { Turn = 90 }.Place(At.Bottom, BarX, Foot + BarWay / 2);
        var most = TrophyRules.Cups.Max(trophy => TrophyTournamentManager.PowersOf(trophy).Count());
        foreach (var trophy in TrophyRules.Cups)
        {
            var y = Foot + BarWay * FillOf(trophy.WinsNeeded());
            var powers = TrophyTournamentManager.PowersOf(trophy).OrderByDescending(power => power.Id)
                .Select(power => (RewardPictures.Of(power.Id), (string?)$"x{Numbers.Narrow(power.Value)}"));
            new RewardRow(ladder, 344, [.. powers], most).Place(At.Bottom, 82, y);
            _cups[trophy] = new UiImage(ladder, trophy.Cup()) { Size = new(112) }.Place(At.Bottom, BarX + 82, y + 4);
            var mark = new UiImage(ladder, "ui/badge-count") { Size = new(50) }.Place(At.Bottom, BarX, y);
            _ = new UiText(mark, Numbers.Narrow(trophy.WinsNeeded()), Ink.Rimmed(34, 3, Ink.Ribbon)) { Hugs = true };
        }

        _barHead = new UiRect(ladder, "BarHead");
        if (_isLost)
        {
            sheet.Choices.Text(Texts.Get("txtTrophyLost"), mostHeight: 200);
        }
        else
        {
            sheet.Choices.Text(Texts.Get("txtTrophyText"), Ink.Heading, mostHeight: sheet.IsWide ? 220 : 156);
            sheet.Choices.Text(Texts.Get("txtTrophyRisk"), Ink.Plain, mostHeight: 80);
        }

        _ = new TimePlate(sheet.Choices, Event.Time);
        sheet.Choices.Main(IsTrophyBtnPressed ? "txtContinue" : "ok", OnOKButtonPressed);
        ShowFill();
    }

    /// <summary>The cup that the bar has reached is ticked off.</summary>
    private void ShowFill()
    {
        _bar.Share = Fill;
        _barHead.Place(At.Bottom, BarX, Foot + BarWay * Fill);
        foreach (var (trophy, cup) in _cups)
        {
            var check = cup.Children.OfType<UiImage>().FirstOrDefault()
                ?? new UiImage(cup, "ui/check") { Size = new(50) }.Place(At.BottomRight, -14, 20);
            check.IsOn = Fill > FillOf(trophy.WinsNeeded()) - 0.001f;
        }
    }

    /// <summary>Sparks ride on the bar's head: golden ones up, grey ones down.</summary>
    private void ShowBarParticle(bool isRising, double seconds)
    {
        var sparks = Petals.Fizz(_barHead, isRising ? Colour.Hex("#FFD23C") : Ink.Grey);
        sparks.After(seconds, sparks.Destroy);
    }

    private void Celebrate(Trophy trophy)
    {
        _cups[trophy].Punch(new(0.4f), 0.5, swings: 2);
        Petals.Spark(_cups[trophy]);
    }
}
