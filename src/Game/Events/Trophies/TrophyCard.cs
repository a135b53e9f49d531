using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Trophies;

/// <summary>
/// In the windows around a level: the player's cup with the powers that it brings as long as they win, or the news that
/// it is gone.
/// </summary>
internal sealed class TrophyCard : UiImage
{
    private const float CupWidth = 124;
    private const float TextWidth = Panel.ContentWidth - CupWidth - 40;

    public TrophyCard(GameObject parent, Trophy trophy, bool isLost = false)
        : base(parent, "ui/well")
    {
        Size = new(Panel.ContentWidth, 132);
        var cup = new UiImage(this, trophy.Cup()) { Size = new(104) }.Place(At.Left, CupWidth / 2 + 4);
        const float Middle = CupWidth / 2 - 4;
        if (isLost)
        {
            new UiImage(cup, "icons/event-cross") { Size = new(60) }.Place(At.BottomRight, -20, 24);
            new Label(this, Texts.Get("txtTrophyLost"), Ink.Heading, new(TextWidth, 116), isLong: true)
                .Place(At.Middle, Middle);
            return;
        }

        new Label(this, Texts.Get("txtTrophyKeep"), Ink.Plain, new(TextWidth, 44)).Place(At.Middle, Middle, 38);
        var powers = RewardPictures.Of(TrophyTournamentManager.PowersOf(trophy));
        foreach (var (i, (picture, count)) in powers.Index())
        {
            new CountedPicture(this, picture, 68, count)
                .Place(At.Middle, Middle - 4 + (i - (powers.Count - 1) / 2f) * 88, -20);
        }
    }
}
