using System.Buffers;
using System.Text;
using System.Text.Json;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local;

/// <summary>
/// Tables in the local database, each made at its first use: a column for every key attribute, and the whole row as
/// JSON. Only the names of a <see cref="Table"/> stand in the SQL; all values are bound.
/// </summary>
internal sealed class SqliteTables(Database database) : ITableStore
{
    internal const int PageSize = 250;

    public Row? Load(Table table, Key key) =>
        database.Transact(() => Select(table, Is(table, key), "").FirstOrDefault());

    public void Put(Table table, IReadOnlyList<Row> rows) => database.Transact(() =>
    {
        var keys = table.Keys.ToList();
        var sql = $"REPLACE INTO {Made(table)} VALUES ({Places(1, keys.Count + 1)})";
        foreach (var row in rows)
            database.Execute(sql, [.. keys.Select(key => Bound(row[key.Name])), ToJson(row)]);
        return true;
    });

    public bool Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null) =>
        database.Transact(() =>
        {
            var row = Load(table, key);
            if (onlyIf?.HoldsFor(row) == false)
                return false;
            row ??= table.RowOf(key);
            foreach (var change in changes)
                row[change.Name] = Changed(row[change.Name], change);
            Put(table, [row]);
            return true;
        });

    public void Delete(Table table, Key key) => database.Transact(() =>
    {
        var where = Is(table, key);
        database.Execute($"DELETE FROM {Made(table)} WHERE {where}", [.. where.Values]);
        return true;
    });

    public Page Query(Query query, Key? after = null)
    {
        var where = new Where().And([query.HashKey], "=", query.Hash);
        if (query.RangeKey is { } range)
        {
            // a row without the index's range key is not in the index
            where.AndHas(range);
            if (query.Range is { } from)
                where.And([range], ">=", from).And([range], "<=", query.RangeTo ?? from);
        }

        var page = Read(query.Table, where, query.Index?.Range, query.IsDescending, query.Limit ?? PageSize, after);
        return query.Attributes.Count == 0 ? page : page with
        {
            Rows = [.. page.Rows.Select(row => new Row(row.Where(pair => query.Attributes.Contains(pair.Key))))],
        };
    }

    public Page Scan(Table table, IReadOnlyList<Test> filter, Key? after = null)
    {
        var page = Read(table, new Where(), indexRange: null, isDescending: false, PageSize, after);
        return page with { Rows = [.. page.Rows.Where(row => filter.All(test => test.HoldsFor(row)))] };
    }

    private static Value? Changed(Value? stored, Change change) => (change.Kind, stored) switch
    {
        (ChangeKind.Set, _) or (ChangeKind.Add, null) => change.Value,
        (ChangeKind.Remove, _) => default(Value?),
        (_, { IsNumber: true } counter) => counter.Number + change.Value.Number,
        _ => throw new PortException($"{change.Name} is no number to add to"),
    };

    private static KeyAttribute[] PrimaryKey(Table table) =>
        table.Range is { } range ? [table.Hash, range] : [table.Hash];

    private static Value[] Values(Key key) => key.Range is { } range ? [key.Hash, range] : [key.Hash];

    private static Where Is(Table table, Key key) => new Where().And(PrimaryKey(table), "=", Values(key));

    private static string Quoted(string name) => $"\"{name.Replace("\"", "\"\"")}\"";

    private static string Columns(IEnumerable<KeyAttribute> keys, string order = "") =>
        string.Join(", ", keys.Select(key => Quoted(key.Name) + order));

    private static string Places(int first, int count) =>
        string.Join(", ", Enumerable.Range(first, count).Select(number => $"?{number}"));

    private static object? Bound(Value? value) => value is { IsNumber: true } ? (double?)value?.Number : value?.Text;

    private static string ToJson(Row row)
    {
        var bytes = new ArrayBufferWriter<byte>();
        using var json = new Utf8JsonWriter(bytes);
        json.WriteStartObject();
        foreach (var (name, value) in row)
        {
            if (value.IsNumber)
                json.WriteNumber(name, value.Number!.Value);
            else
                json.WriteString(name, value.Text);
        }

        json.WriteEndObject();
        json.Flush();
        return Encoding.UTF8.GetString(bytes.WrittenSpan);
    }

    private static Row FromJson(string text)
    {
        using var json = JsonDocument.Parse(text);
        var row = new Row();
        foreach (var member in json.RootElement.EnumerateObject())
        {
            var value = member.Value;
            row[member.Name] = value.ValueKind == JsonValueKind.Number ? (Value)value.GetDecimal() : value.ToString();
        }

        return row;
    }

    // As in a real cloud, a full page names a next one without looking whether anything is left for it.
    private Page Read(Table table, Where where, KeyAttribute? indexRange, bool isDescending, int limit, Key? after)
    {
        KeyAttribute[] order = indexRange is null ? PrimaryKey(table) : [indexRange, .. PrimaryKey(table)];
        if (after is not null)
        {
            Value[] place = after.IndexRange is { } inIndex ? [inIndex, .. Values(after)] : Values(after);
            where.And(order, isDescending ? "<" : ">", place);
        }

        limit = Math.Min(limit, PageSize);
        var rows = database.Transact(
            () => Select(table, where, $"ORDER BY {Columns(order, isDescending ? " DESC" : "")} LIMIT {limit}"));
        return new Page(rows, rows.Count < limit ? null : table.KeyOf(rows[^1]) with
        {
            IndexRange = indexRange is null ? default : rows[^1][indexRange.Name],
        });
    }

    private List<Row> Select(Table table, Where where, string order) =>
        database.Select($"SELECT attributes FROM {Made(table)} WHERE {where} {order}", [.. where.Values])
            .ConvertAll(FromJson);

    /// <summary>The table's name for SQL, once it exists.</summary>
    private string Made(Table table)
    {
        var name = Quoted(table.Name);
        if (!database.IsFirst(name))
            return name;
        database.Execute(
            $"CREATE TABLE IF NOT EXISTS {name} ({Columns(table.Keys)}, attributes, " +
            $"PRIMARY KEY ({Columns(PrimaryKey(table))}))");
        foreach (var index in table.Indexes)
        {
            var columns = Columns(index.Range is { } range ? [index.Hash, range] : [index.Hash]);
            database.Execute($"CREATE INDEX IF NOT EXISTS {Quoted($"{table}/{index.Name}")} ON {name} ({columns})");
        }

        return name;
    }

    private sealed class Where
    {
        private string _sql = "TRUE";

        public List<object?> Values { get; } = [];

        public Where And(KeyAttribute[] keys, string comparison, params Value[] values)
        {
            _sql += $" AND ({Columns(keys)}) {comparison} ({Places(Values.Count + 1, keys.Length)})";
            Values.AddRange(values.Select(value => Bound(value)));
            return this;
        }

        public void AndHas(KeyAttribute key) => _sql += $" AND {Quoted(key.Name)} NOT NULL";

        public override string ToString() => _sql;
    }
}
