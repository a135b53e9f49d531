using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Friends;

/// <summary>
/// Carries lives and wishes on the local network, and writes those of the residents. A new account finds two lives and
/// a wish; after that each day brings one of both. Up to three residents answer a wish, each once a day at most.
/// </summary>
internal sealed class RequestPost(LocalCloud cloud, FriendsNetwork network)
{
    private const int MostAnswers = 3;

    private static readonly Table Requests =
        new("local_social_requests", new("To", IsNumber: false), new("Id", IsNumber: false));

    // of each account the day of its last daily post, and of each resident's last answer to it
    private static readonly Table Days = new("local_social_days", new("Account", IsNumber: false));

    private int Today => (int)(cloud.Now - DateTime.UnixEpoch).TotalDays;

    /// <summary>What has arrived for a player: rows of "Id", "From" and "Data", the oldest first.</summary>
    public List<Row> For(Person player) => cloud.Transact(() =>
    {
        WriteWhatIsDue(player);
        var now = StoredText.Of(cloud.Now);
        return cloud.Tables.QueryAll(new(Requests, player.Id))
            .Where(row => string.CompareOrdinal(row.Text("Due"), now) <= 0)
            .OrderBy(row => row.Text("Due"), StringComparer.Ordinal).ToList();
    });

    public void Delete(Person player, string requestId) => cloud.Delete(Requests, new(player.Id, requestId));

    /// <summary>Returns who got it: all of the recipients whom the sender knows.</summary>
    public List<string> Send(Person sender, string data, IEnumerable<string> recipients) => cloud.Transact(() =>
    {
        var known = network.FriendsOf(sender).Concat(network.Invitable).Select(person => person.Id);
        var reached = recipients.Intersect(known).ToList();
        foreach (var player in network.Players.Where(player => reached.Contains(player.Id)))
            Put(player, sender, data);
        if (data == RequestKind.AskLife.Data)
            AnswerAsk(sender, network.Residents.Where(resident => reached.Contains(resident.Id)));
        return reached;
    });

    private void WriteWhatIsDue(Person player)
    {
        var (days, residents) = (DaysOf(player), network.Residents);
        if (DayOf(days, "Daily") >= Today || residents.Count == 0)
            return;
        if (!days.Has("Daily"))
            Put(player, residents[(Today + 3) % residents.Count], RequestKind.SendLife.Data);
        Put(player, residents[Today % residents.Count], RequestKind.SendLife.Data);
        Put(player, residents[(Today + 7) % residents.Count], RequestKind.AskLife.Data);
        Note(player, "Daily");
    }

    private void AnswerAsk(Person player, IEnumerable<Person> asked)
    {
        // who has not answered for longest goes first
        var days = DaysOf(player);
        var willing = asked.Where(resident => DayOf(days, resident.Id) < Today)
            .OrderBy(resident => DayOf(days, resident.Id));
        foreach (var resident in willing.Take(MostAnswers))
        {
            Put(player, resident, RequestKind.SendLife.Data, minutes: cloud.Ids.Next(5, 31));
            Note(player, resident.Id);
        }
    }

    private int DayOf(Row days, string what) => days.Int(what) is var day
        && MomentKind.Past.Check(DateTime.UnixEpoch.AddDays(day), cloud.Now) is not null ? day : 0;

    private Row DaysOf(Person player) => cloud.Tables.Load(Days, new(player.Id)) ?? [];

    private void Note(Person player, string what) =>
        cloud.Tables.Update(Days, new(player.Id), [Change.Set(what, Today)]);

    private void Put(Person to, Person from, string data, int minutes = 0) => cloud.Tables.Save(Requests, new Row
    {
        ["To"] = to.Id,
        ["Id"] = $"{cloud.Ids.Digits(15)}_{to.Id}",
        ["From"] = from.Id,
        ["Data"] = data,
        ["Due"] = StoredText.Of(cloud.Now.AddMinutes(minutes)),
    });
}
