using System.Security.Cryptography;
using System.Xml.Linq;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Profile.Files;

/// <summary>The player file with the boosters and all single values: coins, dates, skill.</summary>
internal sealed class UserFile
{
    /// <summary>Stands for an amount in <see cref="SharedByOthers"/> that is not known.</summary>
    public const string Unknown = "?";

    private const string Granted = "Granted";
    private const string Shared = "shared";
    private const int GrantsKept = 100;

    private readonly PlayerFile _file = new("UserData.xml", "UserData") { IsKeptFromCreator = true };
    private XElement _root;

    public UserFile()
    {
        _root = _file.Open(Parse);
        if (DeviceId.Length > 0)
            return;
        // the cloud must know no name that a kill could still take back
        Name();
        GameHost.Current.Files.Flush();
    }

    public bool IsNew => _file.IsNew;

    /// <summary>The disk has not taken its last changes.</summary>
    public bool IsRefused => _file.IsRefused;

    /// <summary>
    /// Names the player's goods on this device among those on others. A file that had to be made anew has a new name.
    /// </summary>
    public string DeviceId => this["DeviceId"];

    /// <summary>The player's id in the cloud, in case the preferences are lost.</summary>
    public string PlayerId { get => this["PlayerId"]; set => this["PlayerId"] = value; }

    /// <summary>The preferences were lost, and no sync has told since what they held of the player.</summary>
    public bool HasLostPreferences => SharedByOthers == Unknown;

    /// <summary>The part of the goods that other devices have brought; see the cloud's sync.</summary>
    public string SharedByOthers { get => this["SharedByOthers"]; set => this["SharedByOthers"] = value; }

    /// <summary>The part of this device that the cloud has confirmed last.</summary>
    public string SharedPart { get => this["SharedPart"]; set => this["SharedPart"] = value; }

    /// <summary>The marks of all parts that were sent since and may still get there, joined by blanks.</summary>
    public string SentParts { get => this["SentParts"]; set => this["SentParts"] = value; }

    /// <summary>How often the row's goods had been written when this device saw it last.</summary>
    public int SeenWrites { get => Number("SeenWrites"); set => SetNumber("SeenWrites", value); }

    /// <summary>This run has seen the player's row in the cloud.</summary>
    public bool HasMetRow { get; set; }

    /// <summary>The marks of what this device has given to its player, who gets it on none of the others.</summary>
    public IEnumerable<string> SharedMarks => _root.Elements(Granted)
        .Where(mark => mark.Attribute(Shared) is not null)
        .Select(MarkOf);

    /// <summary>Such marks on their way to the cloud: it is given once they are there and no other's.</summary>
    public HashSet<string> Claims { get; } = [];

    /// <summary>Such marks of the player's other devices, as far as this one has heard, joined by "|".</summary>
    public string MarksOfOthers { get => this["MarksOfOthers"]; set => this["MarksOfOthers"] = value; }

    public IEnumerable<XElement> Powers => _root.Elements("Power");

    /// <summary>A single value by its element's name; empty where the file lacks it.</summary>
    public string this[string name]
    {
        get => (string?)_root.Element(name)?.Attribute("value") ?? "";
        set
        {
            if (_root.Element(name) is not { } element)
                _root.Add(element = new XElement(name));
            element.SetAttributeValue("value", StoredText.Clean(value));
        }
    }

    public static string MarkOf(string? kind, string? id) => StoredText.Clean($"{kind} {id}");

    public int Number(string name) => StoredText.Whole(this[name]);

    public void SetNumber(string name, int value) => this[name] = StoredText.Of(value);

    public void AddPower(int id, string description, int count) =>
        _root.Add(new XElement(
            "Power", new XAttribute("id", id), new XAttribute("Desc", description), new XAttribute("value", count)));

    /// <summary>Whether there is such a mark. Those of former players are no longer shared.</summary>
    public bool IsGranted(string kind, string id, bool isShared = false)
    {
        var known = StoredText.Clean(id);
        return Marks(kind).Any(mark => (string?)mark.Attribute("id") == known
            && (!isShared || mark.Attribute(Shared) is not null));
    }

    public void MarkGranted(string kind, string id, bool isShared)
    {
        var mark = NewMark(kind, StoredText.Clean(id));
        if (isShared)
            mark.SetAttributeValue(Shared, 1);
        _root.Add(mark);
        Marks(kind).SkipLast(GrantsKept).Remove();
        Save();
    }

    public void Save() => _file.Save(_root);

    /// <summary>
    /// Starts anew from the template, for another player. What this device has granted stays granted, on this device.
    /// </summary>
    public void Reset()
    {
        var marks = _root.Elements(Granted).ToList();
        marks.ForEach(static mark => mark.SetAttributeValue(Shared, null));
        _root = _file.MakeNew(Parse);
        _root.Add(marks);
        HasMetRow = false;
        Name();
    }

    /// <summary>Gives the file another name; none: a new one.</summary>
    public void Rename(string name = "")
    {
        this["DeviceId"] = name;
        Name();
    }

    /// <summary>The player to whom this device has given these is back.</summary>
    public void ShareAgain(IEnumerable<string> marks)
    {
        var known = _root.Elements(Granted).ToLookup(MarkOf);
        foreach (var mark in marks)
        {
            if (known[mark].FirstOrDefault() is not { } granted)
                _root.Add(granted = NewMark(mark.Split(' ')[0], mark[(mark.IndexOf(' ') + 1)..]));
            granted.SetAttributeValue(Shared, 1);
        }
    }

    private XElement Parse(string text)
    {
        var root = _file.Parse(text);
        return root.IsEmpty || root.Element("Power") is not null || root.Element("Coin") is not null
            ? root
            : throw new FormatException("it holds neither coins nor boosters");
    }

    private void Name()
    {
        if (DeviceId.Length == 0)
            this["DeviceId"] = RandomNumberGenerator.GetHexString(12, lowercase: true);
        Save();
    }

    private static XElement NewMark(string kind, string id) =>
        new(Granted, new XAttribute("kind", kind), new XAttribute("id", id));

    private static string MarkOf(XElement mark) =>
        MarkOf((string?)mark.Attribute("kind"), (string?)mark.Attribute("id"));

    private IEnumerable<XElement> Marks(string kind) =>
        _root.Elements(Granted).Where(mark => (string?)mark.Attribute("kind") == kind);
}
