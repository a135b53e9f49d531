using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Tests.Contract;

/// <summary>
/// What the game may rely on, whichever side answers. Every test has a player and a folder of its own.
/// </summary>
public abstract class Contract : IDisposable
{
    private readonly string _id = Guid.NewGuid().ToString();
    private readonly ServedGame _game;
    private readonly ICloud _cloud;

    private protected Contract((ServedGame Game, ICloud Cloud) side) => (_game, _cloud) = side;

    private static ITables Port => Gateway.Tables;

    private Key Player => new(_id);

    public void Dispose()
    {
        _game.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void Save_keeps_the_attributes_it_does_not_name_and_put_drops_them()
    {
        Assert.Null(Profile());
        _game.Await(Port.Save(Tables.Profile, new() { ["Unique_Id"] = _id }));
        Assert.Equal(1, Profile()!.Count);
        _game.Await(
            Port.Save(Tables.Profile, new() { ["Unique_Id"] = _id, ["Spent"] = 4.99f, ["Name"] = "", ["Coin"] = 1 }));
        _game.Await(Port.Save(Tables.Profile, new() { ["Unique_Id"] = _id, ["Coin"] = 2, ["Code"] = "007" }));
        Assert.True(Profile()!.IsSameAs(
            new() { ["Unique_Id"] = _id, ["Spent"] = 4.99m, ["Name"] = "", ["Coin"] = 2, ["Code"] = "007" }));

        Row only = new() { ["Unique_Id"] = _id, ["Coin"] = 3 };
        _game.Await(Port.Put(Tables.Profile, [only]));
        Assert.True(Profile()!.IsSameAs(only));
    }

    [Fact]
    public void Add_makes_row_and_counter_while_raise_needs_both()
    {
        Assert.False(Update(Change.Raise("Clicks")).IsOk);
        Assert.Null(Profile());
        Assert.True(Update(Change.Add("Clicks", 2), Change.Set("Name", "Pip"), Change.Set("Gone", 1)).IsOk);
        Assert.True(Update(Change.Raise("Clicks", -0.5m), Change.Remove("Gone")).IsOk);
        Assert.False(Update(Change.Add("Clicks"), Change.Raise("Views")).IsOk);
        Assert.False(Update(Change.Add("Clicks"), Change.Add("Name")).IsOk);
        Assert.True(Profile()!.IsSameAs(new() { ["Unique_Id"] = _id, ["Clicks"] = 1.5m, ["Name"] = "Pip" }));
    }

    [Fact]
    public void A_refused_condition_changes_nothing()
    {
        (Test Test, bool Holds)[] steps =
        [
            (Test.Less("Score", 100), false),
            (Test.Missing("Unique_Id"), true),
            (Test.Missing("Unique_Id"), false),
            (Test.Less("Score", 1), false),
            (Test.AtMost("Score", 1), true),
            (Test.Equal("Score", "4"), false),
            (Test.Equal("Score", 4), true),
            (Test.Greater("Other", 0), false),
            (Test.Greater("Other", 0) with { OrMissing = true }, true),
            (Test.AtLeast("Score", 10) with { OrMissing = true }, false),
        ];
        int? score = null;
        foreach (var (step, (test, holds)) in steps.Index())
        {
            var reply = _game.ReplyTo(Port.Update(Tables.Profile, Player, [Change.Set("Score", step)], test));
            score = holds ? step : score;
            Assert.Equal((step, holds, !holds, score), (step, reply.IsOk, reply.IsRefused, Profile()?.Int("Score")));
        }
    }

    [Fact]
    public void Bad_keys_and_batches_are_refused_whole()
    {
        Func<Answer<Done>>[] calls =
        [
            () => Port.Save(Tables.Profile, new() { ["Unique_Id"] = "" }),
            () => Port.Save(Tables.Profile, new() { ["Unique_Id"] = _id, ["FB_Id"] = "" }),
            () => Port.Save(Tables.Profile, new() { ["Unique_Id"] = _id, ["LastUnlockedLevel"] = "7" }),
            () => Port.Save(Tables.Levels, new() { ["Unique_Id"] = _id }),
            () => Port.Update(Tables.Profile, Player, [Change.Set("Unique_Id", "another")]),
            () => Port.Put(Tables.Levels, []),
            () => Port.Put(Tables.Levels, [.. Enumerable.Range(1, 26).Select(Level)]),
            () => Port.Put(Tables.Levels, [Level(1), Level(2), Level(1)]),
        ];
        Assert.All(calls, call => Assert.False(_game.ReplyTo(call()).IsOk));
        Assert.Null(Profile());
        Assert.Empty(_game.Await(Port.QueryAll(new(Tables.Levels, _id))));
    }

    [Fact]
    public void Queries_sort_by_number_and_follow_range_direction_and_attributes()
    {
        _game.Await(Port.PutAll(Tables.Levels, Enumerable.Range(1, 30).Select(Level)));
        var all = new Query(Tables.Levels, _id) { Limit = 7 };
        Assert.Equal(Enumerable.Range(1, 30), LevelsOf(all));
        Assert.Equal([11, 10, 9, 8], LevelsOf(all with { Range = 8, RangeTo = 11, IsDescending = true, Limit = 3 }));
        Assert.Equal([10], LevelsOf(all with { Range = 10 }));
        Assert.Equal(
            Enumerable.Range(1, 30).Select(level => $"LevelScore={level * 100}"),
            _game.Await(Port.QueryAll(all with { Attributes = ["LevelScore"] })).Select(row => row.ToString()));
    }

    [Fact]
    public void An_index_holds_the_rows_with_its_keys_in_its_own_order()
    {
        var slot = Math.Abs(_id.GetHashCode());
        Row Entry(int player, string? start) => new()
        {
            ["Unique_Id"] = $"{_id}/{player}",
            ["Tournament_Id"] = "1",
            ["SlotNo"] = slot,
            ["StartTime"] = start is null ? default(Value?) : start,
            ["Score"] = player,
        };
        int[] Scores(Query query) => [.. _game.Await(Port.QueryAll(query)).Select(row => row.Int("Score"))];

        _game.Await(Port.Put(Tables.StarEntries, [Entry(1, "c"), Entry(2, "a"), Entry(3, "b"), Entry(4, null)]));
        var bySlot = new Query(Tables.StarEntries, slot) { Index = Tables.BySlot, Limit = 2 };
        Assert.Equal([1, 3, 2], Scores(bySlot with { IsDescending = true }));

        _game.Await(Port.Put(Tables.StarEntries, [Entry(1, "a"), Entry(4, "a")]));
        Assert.Equal([1, 2, 4], Scores(bySlot with { Range = "a" }).Order());

        _game.Await(Port.Save(Tables.Profile, new() { ["Unique_Id"] = _id, ["FB_Id"] = _id, ["Score"] = 5 }));
        var bySocialId = new Query(Tables.Profile, _id) { Index = Tables.BySocialId, Limit = 1 };
        Assert.Equal(2, Assert.Single(_game.Await(Port.QueryAll(bySocialId))).Count);
        Assert.Equal(5, Assert.Single(_game.Await(Port.LoadAll(bySocialId))).Int("Score"));
    }

    [Fact]
    public void A_page_may_be_empty_in_the_middle_and_at_the_end()
    {
        _game.Await(Port.Put(Tables.Levels, [Level(1), Level(2)]));
        var query = new Query(Tables.Levels, _id) { Limit = 2 };
        var end = _game.Await(Port.Query(query, Assert.IsType<Key>(_game.Await(Port.Query(query)).Next)));
        Assert.True(end is { Rows: [], Next: null });

        // more rows, and more bytes, than either side looks at for one page
        var padding = new string('x', 4000);
        _game.Await(Port.PutAll(Tables.Sessions, Enumerable.Range(1, 600).Select(number =>
            new Row { ["UniqueId"] = _id, ["SessionId"] = number, ["Padding"] = padding })));
        Test[] none = [Test.Equal("UniqueId", _id), Test.Greater("SessionId", 600)];
        Assert.True(_game.Await(Port.Scan(Tables.Sessions, none)) is { Rows: [], Next: not null });
        var found = _game.Await(Port.ScanAll(Tables.Sessions, none[0], Test.Greater("SessionId", 10)));
        Assert.Equal(Enumerable.Range(11, 590), found.Select(row => row.Int("SessionId")).Order());
    }

    [Fact]
    public void Objects_come_back_by_odd_names_and_only_within_their_limit()
    {
        var where = Location.SpotAds($"{_id}/banners&icons");
        _cloud.Objects.Put(where.Bucket, where.KeyOf("salt & pepper.png"), [1, 2, 3]);
        Assert.Equal(["salt & pepper.png"], _game.Await(Gateway.Objects.ListAll(where, "")));
        Assert.Empty(_game.Await(Gateway.Objects.ListAll(where, "pepper")));
        Assert.Equal([1, 2, 3], _game.Await(Gateway.Objects.Get(where, "salt & pepper.png", 3)));
        Assert.False(_game.ReplyTo(Gateway.Objects.Get(where, "salt & pepper.png", 2)).IsOk);
        Assert.False(_game.ReplyTo(Gateway.Objects.Get(where, "missing.png", 3)).IsOk);
        Assert.False(_game.ReplyTo(Gateway.Objects.Get(where, "../banners&icons/salt & pepper.png", 3)).IsOk);
    }

    [Fact]
    public void A_long_listing_comes_in_pages()
    {
        var where = Location.Content(_id);
        string[] names = [.. Enumerable.Range(1000, 1003).Select(number => $"deep/{number}")];
        Parallel.ForEach(names, new() { MaxDegreeOfParallelism = 4 }, name =>
            _cloud.Objects.Put(where.Bucket, where.KeyOf(name), []));
        Assert.NotNull(_game.Await(Gateway.Objects.List(where, "deep/")).Next);
        Assert.Equal(names, _game.Await(Gateway.Objects.ListAll(where, "deep/")));
    }

    [Fact]
    public void An_id_stays_until_it_is_cleared()
    {
        Assert.Empty(Gateway.Identity.Cached);
        var id = _game.Await(Gateway.Identity.Fetch());
        Assert.True(Guid.TryParse(id.Split(':')[1], out _));
        Assert.Equal((id, id), (Gateway.Identity.Cached, _game.Await(Gateway.Identity.Fetch())));
        Gateway.Identity.Clear();
        Assert.Empty(Gateway.Identity.Cached);
        Assert.NotEqual(id, _game.Await(Gateway.Identity.Fetch()));
    }

    private Row? Profile() => _game.Await(Port.Load(Tables.Profile, Player));

    private Reply<Done> Update(params Change[] changes) => _game.ReplyTo(Port.Update(Tables.Profile, Player, changes));

    private Row Level(int number) => new() { ["Unique_Id"] = _id, ["LevelNo"] = number, ["LevelScore"] = number * 100 };

    private int[] LevelsOf(Query query) => [.. _game.Await(Port.QueryAll(query)).Select(row => row.Int("LevelNo"))];
}
