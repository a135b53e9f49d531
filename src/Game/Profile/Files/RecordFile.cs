using System.Xml;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Profile.Files;

/// <summary>
/// A player file that holds a list of records, one element each. One table of fields decides what is written, in which
/// order, and what is read; a file of an older version gains the fields that it lacks. The file keeps copies of the
/// records as they were stored, so that these may change while it is written.
/// </summary>
internal sealed class RecordFile<T>(PlayerFile file, string element, IReadOnlyList<Field<T>> fields)
    where T : class, IStoredRecord<T>, new()
{
    private readonly Dictionary<string, Field<T>> _fieldsByName = fields.ToDictionary(field => field.Name);
    private List<T> _stored = [];

    /// <summary>Reads the file and hands out its records, which the caller may change.</summary>
    public IEnumerable<T> Open()
    {
        var isComplete = true;
        _stored = file.Open(text => Parse(text, out isComplete));
        if (!isComplete)
            Save();
        return Records;
    }

    /// <summary>Copies of all records as they were last stored.</summary>
    public IEnumerable<T> Records => _stored.Select(record => record.Copy());

    /// <summary>The record as it was last stored; null if it never was. Not to be changed.</summary>
    public T? Stored(T record) => _stored.FindLast(record.IsSameAs);

    public void Store(T record, bool save = true)
    {
        var index = _stored.FindLastIndex(record.IsSameAs);
        if (index < 0)
            _stored.Add(record.Copy());
        else
            _stored[index] = record.Copy();
        if (save)
            Save();
    }

    public void Replace(IEnumerable<T> records)
    {
        _stored = [.. records.Select(record => record.Copy())];
        Save();
    }

    public void Remove(Predicate<T> which)
    {
        _stored.RemoveAll(which);
        Save();
    }

    public void Save()
    {
        var records = _stored.ToArray();
        file.Save(text => Write(text, records));
    }

    private void Write(TextWriter text, T[] records)
    {
        var settings = new XmlWriterSettings { Indent = true, OmitXmlDeclaration = true };
        using var xml = XmlWriter.Create(text, settings);
        file.WriteRoot(xml);
        foreach (var record in records)
        {
            xml.WriteStartElement(element);
            foreach (var field in fields)
                xml.WriteAttributeString(field.Name, StoredText.Clean(field.Write(record)));
            xml.WriteEndElement();
        }
    }

    private List<T> Parse(string text, out bool isComplete)
    {
        var records = new List<T>();
        using var xml = XmlReader.Create(new StringReader(text), new XmlReaderSettings { CheckCharacters = false });
        isComplete = file.ReadRoot(xml);
        while (xml.Read())
        {
            if (xml.NodeType != XmlNodeType.Element)
                continue;
            if (xml.Name != element)
                throw new FormatException($"it holds a <{xml.Name}>, and no <{element}>");
            var record = new T();
            var found = 0;
            while (xml.MoveToNextAttribute())
            {
                if (!_fieldsByName.TryGetValue(xml.Name, out var field))
                    continue;
                field.Read(record, xml.Value);
                found++;
            }

            isComplete &= found == fields.Count;
            records.Add(record);
        }

        return records;
    }
}
