using System.Xml;
using System.Xml.Linq;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Game.Profile.Files;

/// <summary>
/// One of the files that keep what the player owns and has done. A new player's are made from a template.
/// </summary>
/// <param name="name">The file's name in the data folder.</param>
/// <param name="template">The name of the packaged file that a new one starts from.</param>
internal sealed class PlayerFile(string name, string template)
{
    private const string Root = "Resources";
    private const string Empty = $"<{Root} />";

    // several files hold the same kind of records, so each says which it is
    private const string Owner = "file";

    /// <summary>It holds progress or goods, which what a creator tries out must not change.</summary>
    public bool IsKeptFromCreator { get; init; }

    /// <summary>Whether this start found no such file.</summary>
    public bool IsNew { get; private set; }

    public bool IsRefused => GameHost.Current.Files.IsRefused(name);

    /// <summary>Reads a document whole.</summary>
    public XElement Parse(string text)
    {
        var root = XElement.Parse(text);
        CheckRoot(root.Name.LocalName, (string?)root.Attribute(Owner));
        root.SetAttributeValue(Owner, name);
        return root;
    }

    /// <summary>Reads the root of a document; false where an older version has not said yet whose it is.</summary>
    public bool ReadRoot(XmlReader xml)
    {
        xml.MoveToContent();
        var owner = xml.GetAttribute(Owner);
        CheckRoot(xml.Name, owner);
        return owner is not null;
    }

    public void WriteRoot(XmlWriter xml)
    {
        xml.WriteStartElement(Root);
        xml.WriteAttributeString(Owner, name);
    }

    public XElement Open() => Open(Parse);

    /// <summary>Reads the newest good copy; without any, the template, which is saved at once.</summary>
    public T Open<T>(Func<string, T> parse)
        where T : class
    {
        var host = GameHost.Current;
        IsNew = !host.Files.Has(name);
        return host.Files.Read(name, parse) ?? MakeNew(parse);
    }

    /// <summary>Starts anew from the template.</summary>
    public T MakeNew<T>(Func<string, T> parse)
    {
        var text = GameHost.Current.Assets.Text($"config/{template}") ?? Empty;
        Save(file => file.Write(text));
        return parse(text);
    }

    /// <summary>Saves a document as it is now.</summary>
    public void Save(XElement root)
    {
        // written on the other thread, where one that can't be is told like a full disk
        var copy = new XElement(root);
        Save(file => file.Write(copy.ToString()));
    }

    /// <summary>Saves the file at the end of this step. The snapshot is written on another thread.</summary>
    public void Save(Action<TextWriter> snapshot)
    {
        if (!(IsKeptFromCreator && Constants.WithCreator))
            GameHost.Current.Files.Save(name, snapshot);
    }

    // a document of another kind, or another file's, is damage, however well it is formed
    private void CheckRoot(string root, string? owner)
    {
        if (root != Root || (owner ?? name) != name)
            throw new FormatException($"it begins with <{root}> of {owner ?? "no file"}");
    }
}
