using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>The final list of a tournament in which the player has won nothing.</summary>
public abstract class ClosedRankingWindow : RankingWindow
{
    protected sealed override float UprightHeight => 540;

    protected virtual string Message => $"{Texts.Get("txt_tournament_closed")}\n{Texts.Get("txtGiftEventClose2")}";

    protected sealed override void AddAbout(Sheet sheet)
    {
        if (sheet.IsWide)
            sheet.About.Marlo("greeting", 220);
        sheet.About.Text(Message, Ink.Heading, 150);
    }

    protected sealed override void AddButtons(SheetColumn column) => column.Main("ok", Close);
}
