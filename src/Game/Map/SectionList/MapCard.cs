using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.SectionList;

/// <summary>One section in the list: its stars, and its path with the player and the friends who are on it.</summary>
internal sealed class MapCard : GatedButton
{
    public const float Height = 232;

    private const int Levels = EpisodeMap.EpisodeTotalLevels;
    private const int Bends = 60;

    // who is in the section stands between its two stones, and covers none of their numbers
    private const float First = 0.14f;
    private const float Last = 0.87f;

    // at the path's start the pin ends below the stars
    private const float PinScale = 0.66f;
    private const double FriendsAfter = 1;
    private const double PlayerAfter = 2;

    // which "txtMapName" each drawn section has, in the order of the map
    private static readonly int[] Names = [8, 9, 6, 3, 2, 4, 1, 5, 10, 7, 11];

    // a darker lawn, as at night, is written on with cream
    private const float LeastLight = 0.65f;

    private readonly int _section;
    private readonly Colour _lawn;
    private readonly StripObject _walked;
    private readonly UiRect _friends;

    /// <param name="parent">Its row.</param>
    /// <param name="map">Knows what stands in the section.</param>
    /// <param name="section">From 1.</param>
    /// <param name="age">Seconds since the list has opened: what comes in by then is simply there.</param>
    /// <param name="chosen">Hears the section when the card is pressed.</param>
    public MapCard(GameObject parent, EpisodeMap map, int section, double age, Action<int> chosen)
        : base(parent, "ui/map-card", new(Panel.ContentWidth - 8, Height), () => chosen(section))
    {
        (_section, Name, Delay, BlockTime) = (section, $"map-{section}", 0, 1.5);
        _lawn = map.PlanOf(section).Lawn;
        new UiImage(Face, "ui/map-card-ground") { Tint = _lawn }.Fill();
        var things = map.SeasonOf(section).Of($"cards/{EpisodeMap.DrawnAs(section)}");
        _ = new UiImage(Face, things) { Position = new(135, 32) };
        Lay(AddBand("#B87C3C", 30), 1);
        Lay(AddBand("#FFEFD0", 22), 1);
        _walked = AddBand("#FF9F1C", 14);
        AddStop(0, Before + 1);
        AddStop(1, Math.Min(Before + Levels + 1, UserProfile.TotalLevels));
        AddWords();

        _friends = new UiRect(Face, "Friends");
        FacebookManager.Friends.OnFriendsLastUnlockedLevelFetched.Connect(this, ShowFriends);
        if (age < FriendsAfter)
            After(FriendsAfter - age, ShowFriends);
        else
            ShowFriends();

        var reached = UserProfile.LastUnlokedLevel;
        if (EpisodeMap.SectionOf(reached) != section)
            Walk(reached > Before ? 1 : 0);
        else if (age < PlayerAfter)
            After(PlayerAfter - age, ShowPlayer);
        else
            ShowPlayer();
    }

    /// <summary>How much of the path is behind the player.</summary>
    public float Walked { get; private set; }

    private int Before => (_section - 1) * Levels;

    /// <summary>A place on the path, from its start at 0 to its end at 1.</summary>
    public static Vector2 PathAt(float share) =>
        new(float.Lerp(-196, 196, share), -64 + 15 * MathF.Sin(share * MathF.Tau));

    private static void Lay(StripObject band, float share)
    {
        band.Points.Clear();
        for (var i = 0; i <= Bends; i++)
            band.Points.Add(PathAt(share * i / Bends));
    }

    private float ShareOf(int level) => float.Lerp(First, Last, (level - Before - 1) / (Levels - 1f));

    private StripObject AddBand(string colour, float width) =>
        new(new UiRect(Face, "Path")) { Tint = Colour.Hex(colour), StartWidth = width, EndWidth = width };

    private void AddStop(float share, int level)
    {
        var picture = level <= UserProfile.LastUnlokedLevel ? "ui/level-open" : "ui/level-locked";
        var stop = new UiImage(Face, picture) { Position = PathAt(share) };
        stop.Size *= 76 / stop.Size.X;
        _ = new UiText(stop, $"{level}", Ink.Rimmed(30, 3, Ink.Plum))
        {
            Size = new(58, 36),
            LeastSize = 16,
            Position = new(0, 4),
        };
    }

    private void AddWords()
    {
        var stars = Enumerable.Range(Before + 1, Levels).Sum(level => UserProfile.GetLevelData(level)?.LevelStar ?? 0);
        var ink = Lab.Of(_lawn.Premultiply()).X > LeastLight ? Ink.Plum : Ink.Cream;
        var hasName = LocaleManager.Instance.CurrentLocale == Locale.English;
        if (hasName)
        {
            var name = Texts.Get($"txtMapName{Names[EpisodeMap.DrawnAs(_section) - 1]}");
            new Label(Face, name, Ink.Heading with { Colour = ink }, new(290, 48)) { Align = At.Left }.From(At.Left)
                .Place(At.TopLeft, 24, -33);
        }

        var y = hasName ? -73 : -44;
        new UiImage(Face, "ui/star-full") { Size = new(40) }.Place(At.TopLeft, 44, y + 2);
        new UiText(Face, $"{stars}/{Levels * 3}", Ink.Plain with { Colour = ink }) { Hugs = true }.From(At.Left)
            .Place(At.TopLeft, 72, y);
    }

    private void Walk(float share)
    {
        Walked = share;
        Lay(_walked, share);
    }

    private void ShowPlayer()
    {
        Walk(ShareOf(UserProfile.LastUnlokedLevel));
        new PlayerPin(Face, PinScale).Position = PathAt(Walked);
    }

    private void ShowFriends()
    {
        _friends.DestroyChildren();
        if (!FacebookManager.IsUserLoggedIn)
            return;
        foreach (var friends in FacebookManager.Friends.ByLevel(UserProfile.TotalLevels))
        {
            if (EpisodeMap.SectionOf(friends.Key) != _section)
                continue;

            // a stack leans towards the middle, and its picture is turned back
            var (share, size) = (ShareOf(friends.Key), 0.8f);
            var way = new Vector2(share > 0.5f ? -1 : 1, 1);
            var frame = new FriendFrame(_friends, friends) { Position = PathAt(share), Scale = way * size };
            frame.Children.OfType<FriendPicture>().Single().Scale = way;
        }
    }
}
