using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>What stands above a ranking, or beside it.</summary>
public static class RankingHeads
{
    /// <summary>The badge, the time that is left, and what to do for which prize.</summary>
    public static void AddBadge(this Sheet sheet, string badge, Countdown time, string textId)
    {
        if (sheet.IsWide)
        {
            sheet.About.Shining(badge, 190);
            sheet.About.Time(time);
            sheet.About.Text(Texts.Get(textId), Ink.Plain, mostHeight: 130);
            return;
        }

        var row = sheet.About.Room(100);
        new UiImage(row, badge) { Size = new(116) }.Place(At.Middle, -140);
        AddTime(row, time).Place(At.Middle, 66);
        if (time.IsRunning)
            sheet.About.Text(Texts.Get(textId), Ink.Plain, mostHeight: 120);
    }

    public static void Shining(this SheetColumn column, string picture, float size)
    {
        var stage = column.Stage(new(size * 1.2f, size));
        _ = new Shine(stage, size * 1.3f);
        _ = new UiImage(stage, picture) { Size = new(size * 0.92f) };
    }

    /// <summary>A row with a countdown and the words that say what it counts to.</summary>
    public static UiRect Time(this SheetColumn column, Countdown time, string captionId = "txtEndsIn")
    {
        var row = column.Room(60);
        var plate = AddTime(row, time);
        if (time.IsRunning)
        {
            new Label(row, Texts.Get(captionId), Ink.Plain, new(170, 56)) { Align = At.Right }.Place(At.Middle, -140);
            plate.Place(At.Middle, 90);
        }

        return row;
    }

    /// <summary>A picture and a number of points on a pill.</summary>
    public static UiImage AddPoints(UiRect parent, string badge, int points)
    {
        var pill = new UiImage(parent, "ui/counter") { Size = new(220, 64) };
        new UiImage(pill, badge) { Size = new(76) }.Place(At.Left, 18, 2);
        new UiText(pill, Numbers.Narrow(points), Ink.Message) { Size = new(140, 52), LeastSize = 18 }
            .Place(At.Middle, 22, 4);
        return pill;
    }

    private static UiImage AddTime(UiRect parent, Countdown time)
    {
        if (time.IsRunning)
            return new TimePlate(parent, time);
        var plate = new UiImage(parent, "ui/progress-frame") { Size = new(TimePlate.Width, 56) };
        _ = new Label(plate, Texts.Get("txtfinished"), Ink.Heading with { Colour = Ink.Cream }, new(200, 48));
        return plate;
    }
}
