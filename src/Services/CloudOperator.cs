using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services;

/// <summary>
/// What an operator does to a cloud of either side, through the workbench. Each says what it has done.
/// </summary>
public sealed class CloudOperator(ICloud cloud)
{
    private const string TextMark = ":S";

    /// <summary>Adds the packaged rows and objects that the cloud lacks, and changes none that it has.</summary>
    public IEnumerable<string> Seed(PackagedCloud packaged)
    {
        foreach (var (table, text) in packaged.Seeds)
        {
            var added = RowText.Read(text, table).Count(row => cloud.Tables.Insert(table, row));
            yield return $"{table}: {added} rows added";
        }

        foreach (var bucket in Location.BucketsOf(cloud.Backend))
        {
            var folder = packaged.ObjectsOf(bucket);
            foreach (var key in PackagedCloud.KeysIn(folder))
            {
                if (cloud.Objects.List(bucket, key, after: null).Items.Contains(key))
                    continue;
                cloud.Objects.Put(bucket, key, File.ReadAllBytes(Path.Combine(folder, key)));
                yield return $"{bucket}/{key} added";
            }
        }
    }

    /// <summary>
    /// Sets attributes of one row, which is made if it is missing, and returns the whole row. What reads as a number is
    /// one, unless it is a key of texts, the row holds a text there, or its name ends in ":S".
    /// </summary>
    public Row Put(Table table, IEnumerable<string> assignments)
    {
        var given = assignments.Select(text => text.Split('=', 2) is [var name, var value]
            ? (Name: name, Text: value)
            : throw new PortException($"'{text}' is not NAME=VALUE")).ToList();
        var key = table.KeyOf(new Row(given.Select(one => Attribute(table, one.Name, one.Text, stored: null))));
        var stored = cloud.Tables.Load(table, key);
        cloud.Tables.Save(table, new Row(given.Select(one => Attribute(table, one.Name, one.Text, stored))));
        return cloud.Tables.Load(table, key)!;
    }

    /// <summary>Uploads all the files under their names, or none when the game would refuse one of them.</summary>
    public IEnumerable<string> Upload(Location where, IEnumerable<string> files)
    {
        var uploads = files.Select(file => (Name: Path.GetFileName(file), Bytes: File.ReadAllBytes(file))).ToList();
        foreach (var (name, bytes) in uploads)
        {
            if (LevelFiles.Refusal(where, name, bytes) is { } refusal)
                throw new PortException($"{name} is refused, and nothing was uploaded: {refusal}");
        }

        foreach (var (name, bytes) in uploads)
        {
            cloud.Objects.Put(where.Bucket, where.KeyOf(name), bytes);
            yield return $"{where}/{name} {bytes.Length} bytes";
        }
    }

    private static KeyValuePair<string, Value> Attribute(Table table, string name, string text, Row? stored)
    {
        if (name.EndsWith(TextMark, StringComparison.Ordinal))
            return new(name[..^TextMark.Length], text);
        var (plain, value) = RowText.Attribute(name, text, table);
        var isText = table.Keys.Any(key => key.Name == plain) || stored?[plain] is { IsNumber: false };
        return new(plain, !isText && value.Number is { } number ? number : value);
    }
}
