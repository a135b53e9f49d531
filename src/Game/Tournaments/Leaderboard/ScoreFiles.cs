using System.Xml;
using System.Xml.Linq;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Tournaments.Leaderboard;

/// <summary>
/// Other players' scores on the disk: one enciphered file for each hundred levels, such as "101_to_200.xml".
/// </summary>
public static class ScoreFiles
{
    public const int LevelsPerFile = 100;

    public static PlayerFolder Folder => GameHost.Current.Files.Folder("LeaderboardXMLs", hidesFileNames: false);

    public static (int Min, int Max) GetMinAndMaxRange(int level, int size)
    {
        var before = (level - 1) / size * size;
        return (before + 1, before + size);
    }

    public static string NameOf(int level)
    {
        var (min, max) = GetMinAndMaxRange(level, LevelsPerFile);
        return $"{min}_to_{max}.xml";
    }

    /// <summary>The players in a level's file, but for those whose scores end below a level.</summary>
    public static IEnumerable<LeaderBoard> Read(int level, int reaching = 0) =>
        from user in Open(level).Elements("User")
        where user.Whole("maxlevel") is var last && (last == 0 || last >= reaching)
        select new LeaderBoard(user.Text("uid"), user.Text("username"), user.Whole("avatarid"))
        {
            LevelDetails = user.Elements("Level").Where(one => one.Whole("id") > 0)
                .DistinctBy(one => one.Whole("id"))
                .ToDictionary(one => one.Whole("id"), one => one.Whole("score")),
        };

    /// <summary>Adds each score to the file of its level.</summary>
    public static void Write(IEnumerable<LeaderBoard> players)
    {
        var scores = players.SelectMany(
            player => player.LevelDetails, (player, score) => (Player: player, Level: score.Key, Score: score.Value));
        foreach (var file in scores.GroupBy(score => NameOf(score.Level)))
        {
            var root = Open(file.First().Level);
            foreach (var ofPlayer in file.GroupBy(score => score.Player))
            {
                var user = Child(root, "User", "uid", Storable(ofPlayer.Key.UId));
                user.SetAttributeValue("username", Storable(ofPlayer.Key.UserName));
                user.SetAttributeValue("avatarid", ofPlayer.Key.AvatarId);
                user.SetAttributeValue("minlevel", ofPlayer.Min(score => score.Level));
                user.SetAttributeValue("maxlevel", ofPlayer.Max(score => score.Level));
                foreach (var (_, level, score) in ofPlayer)
                    Child(user, "Level", "id", StoredText.Of(level)).SetAttributeValue("score", score);
            }

            Folder.Save(file.Key, root.ToString(SaveOptions.DisableFormatting));
        }
    }

    /// <summary>A packaged document of the leaderboards.</summary>
    internal static XElement Packaged(string name) =>
        XElement.Parse(GameHost.Current.Assets.Text($"config/leaderboard/{name}") ?? "<Resources />");

    // names come from outside, and XML can't hold every sign
    private static string Storable(string text) =>
        string.Concat(text.EnumerateRunes().Where(sign => sign.Value is >= ' ' and not (0xFFFE or 0xFFFF)));

    private static XElement Open(int level)
    {
        try
        {
            if (Folder.Read(NameOf(level)) is { } text)
                return XElement.Parse(text);
        }
        catch (XmlException)
        {
            GameHost.Current.Log($"The scores in {NameOf(level)} can't be read, and are begun anew.");
        }

        return Packaged("1_to_25");
    }

    private static XElement Child(XElement parent, string name, string key, string value)
    {
        if (parent.Elements(name).FirstOrDefault(child => child.Text(key) == value) is { } found)
            return found;
        var made = new XElement(name);
        made.SetAttributeValue(key, value);
        parent.Add(made);
        return made;
    }
}
