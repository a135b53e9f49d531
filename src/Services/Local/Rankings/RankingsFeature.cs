/*
 * Plugs the rankings into the local side: keepers that prepare table rows before they are read,
 * and two sites that answer web requests.
 */
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Local.Calendar;
using Marrowbloom.Services.Local.Residents;

namespace Marrowbloom.Services.Local.Rankings;

/// <summary>Lets the garden's characters stand in all rankings, and runs the prize tournament's service.</summary>
internal sealed class RankingsFeature : LocalFeature
{
    public override void Join(LocalSide side)
    {
        side.Cloud.Keepers.AddRange(
        [
            new SlotKeeper(Tables.StarEntries, Tables.StarTournaments),
            new SlotKeeper(Tables.BlastEntries, Tables.BlastTournaments),
            new CalendarKeeper(PrizeMatches.Schedule),
            .. Forerunners.Keepers(new LevelScores(side.Context.Host.Assets)),
        ]);
        side.Sites.Add(new StarScripts(side.Cloud));
        // The live backend gets the live key and any other the test key; PrizeSite accepts
        // registration and sign-in with that key alone.
        side.Sites.Add(new PrizeSite(
            side.Cloud, side.Context.Setting(
                side.Context.Backend == GameUser.Live ? "X_Api_Key_Live" : "X_Api_Key_Test")));
    }
}
