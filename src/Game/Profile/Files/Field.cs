using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Profile.Files;

/// <summary>
/// One value of a stored record: the name of its attribute and the way in and out. A number that can't be read is 0.
/// </summary>
internal sealed class Field<T>
{
    private readonly Func<T, string> _write;
    private readonly Action<T, string> _read;

    public Field(string name, Func<T, string> get, Action<T, string> set)
    {
        Name = name;
        _write = get;
        _read = set;
    }

    public Field(string name, Func<T, int> get, Action<T, int> set)
        : this(
            name,
            record => StoredText.Of(get(record)),
            (record, text) => set(record, StoredText.Whole(text)))
    {
    }

    public Field(string name, Func<T, float> get, Action<T, float> set)
        : this(
            name,
            record => StoredText.Of(get(record)),
            (record, text) => set(record, StoredText.Number(text)))
    {
    }

    public Field(string name, Func<T, TimeSpan> get, Action<T, TimeSpan> set)
        : this(
            name,
            record => StoredText.Of(get(record)),
            (record, text) => set(record, StoredText.Span(text) ?? TimeSpan.Zero))
    {
    }

    /// <summary>A moment in UTC, or "0" for none yet.</summary>
    public Field(string name, Func<T, DateTime?> get, Action<T, DateTime?> set)
        : this(
            name,
            record => StoredText.Of(get(record)),
            (record, text) => set(record, StoredText.Date(text)))
    {
    }

    public string Name { get; }

    public string Write(T record) => _write(record);

    public void Read(T record, string text) => _read(record, text);
}
