using Amazon.DynamoDBv2;
using Amazon.DynamoDBv2.Model;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;
using static Marrowbloom.Services.Remote.RemoteCloud;
using Item = System.Collections.Generic.Dictionary<string, Amazon.DynamoDBv2.Model.AttributeValue>;

namespace Marrowbloom.Services.Remote;

/// <summary>
/// Tables in DynamoDB, by raw requests. Reads by the table's own keys see every write that went before.
/// </summary>
internal sealed class DynamoTables(Lazy<IAmazonDynamoDB> client) : ITableStore
{
    public Row? Load(Table table, Key key)
    {
        var request = new GetItemRequest(table.Name, ToItem(table.RowOf(key)), consistentRead: true);
        var item = Await(cancel => client.Value.GetItemAsync(request, cancel)).Item;
        return item is { Count: > 0 } ? ToRow(item) : null;
    }

    public void Put(Table table, IReadOnlyList<Row> rows)
    {
        var request = new BatchWriteItemRequest(
            new() { [table.Name] = [.. rows.Select(row => new WriteRequest(new PutRequest(ToItem(row))))] });
        var left = Await(cancel => client.Value.BatchWriteItemAsync(request, cancel)).UnprocessedItems;
        if (left?.Values.Sum(writes => writes.Count) is > 0 and var count)
            throw new PortException($"{count} rows of a batch were not written");
    }

    public bool Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null)
    {
        var expression = new Expression();
        var request = new UpdateItemRequest
        {
            TableName = table.Name,
            Key = ToItem(table.RowOf(key)),
            UpdateExpression = expression.Update(changes),
            ConditionExpression = expression.Condition(onlyIf is null ? [] : [onlyIf]),
            ExpressionAttributeNames = expression.Names,
            ExpressionAttributeValues = expression.Values,
        };
        try
        {
            Await(cancel => client.Value.UpdateItemAsync(request, cancel));
            return true;
        }
        catch (ConditionalCheckFailedException)
        {
            return false;
        }
    }

    public Page Query(Query query, Key? after = null)
    {
        var expression = new Expression();
        var condition = $"{expression.Name(query.HashKey.Name)} = {expression.Value(query.Hash)}";
        if (query.Range is { } from)
        {
            condition += $" AND {expression.Name(query.RangeKey!.Name)} " + (query.RangeTo is { } to
                ? $"BETWEEN {expression.Value(from)} AND {expression.Value(to)}"
                : $"= {expression.Value(from)}");
        }

        var request = new QueryRequest(query.Table.Name)
        {
            IndexName = query.Index?.Name,
            ConsistentRead = query.Index is null,
            KeyConditionExpression = condition,
            ProjectionExpression =
                query.Attributes.Count == 0 ? null : string.Join(", ", query.Attributes.Select(expression.Name)),
            ExpressionAttributeNames = expression.Names,
            ExpressionAttributeValues = expression.Values,
            ScanIndexForward = !query.IsDescending,
            Limit = query.Limit,
            ExclusiveStartKey = after is null ? null : StartOf(query, after),
        };
        var reply = Await(cancel => client.Value.QueryAsync(request, cancel));
        return ToPage(query.Table, query.Index, reply.Items, reply.LastEvaluatedKey);
    }

    public Page Scan(Table table, IReadOnlyList<Test> filter, Key? after = null)
    {
        var expression = new Expression();
        var request = new ScanRequest(table.Name)
        {
            FilterExpression = expression.Condition(filter),
            ExpressionAttributeNames = expression.Names,
            ExpressionAttributeValues = expression.Values,
            ExclusiveStartKey = after is null ? null : ToItem(table.RowOf(after)),
        };
        var reply = Await(cancel => client.Value.ScanAsync(request, cancel));
        return ToPage(table, null, reply.Items, reply.LastEvaluatedKey);
    }

    /// <summary>Makes those of the tables that are missing, billed by request, and names each.</summary>
    public IEnumerable<string> Create(IEnumerable<Table> tables)
    {
        foreach (var table in tables)
        {
            try
            {
                Await(cancel => client.Value.CreateTableAsync(Definition(table), cancel));
            }
            catch (ResourceInUseException)
            {
                continue;
            }

            yield return $"table {table}";
        }
    }

    private static CreateTableRequest Definition(Table table) => new(table.Name, Schema(table.Hash, table.Range))
    {
        BillingMode = BillingMode.PAY_PER_REQUEST,
        AttributeDefinitions =
            [.. table.Keys.Select(key => new AttributeDefinition(key.Name, key.IsNumber ? "N" : "S"))],
        GlobalSecondaryIndexes = table.Indexes.Count == 0 ? null :
        [
            .. table.Indexes.Select(index => new GlobalSecondaryIndex
            {
                IndexName = index.Name,
                KeySchema = Schema(index.Hash, index.Range),
                Projection = new()
                {
                    ProjectionType = index.HoldsKeysOnly ? ProjectionType.KEYS_ONLY : ProjectionType.ALL,
                },
            }),
        ],
    };

    private static List<KeySchemaElement> Schema(KeyAttribute hash, KeyAttribute? range) =>
        range is null ? [new(hash.Name, KeyType.HASH)] : [new(hash.Name, KeyType.HASH), new(range.Name, KeyType.RANGE)];

    private static Item StartOf(Query query, Key after)
    {
        var start = query.Table.RowOf(after);
        start[query.HashKey.Name] = query.Hash;
        if (query.Index?.Range is { } range)
            start[range.Name] = after.IndexRange;
        return ToItem(start);
    }

    private static Page ToPage(Table table, TableIndex? index, List<Item>? items, Item? lastKey)
    {
        var rows = items?.ConvertAll(ToRow) ?? [];
        if (lastKey is not { Count: > 0 })
            return new Page(rows, null);
        var last = ToRow(lastKey);
        return new Page(
            rows, table.KeyOf(last) with { IndexRange = index?.Range is { } range ? last[range.Name] : default });
    }

    private static Item ToItem(Row row) =>
        row.ToDictionary(pair => pair.Key, pair => Expression.ToAttribute(pair.Value));

    // lists, maps and the like, which the game never writes, are left out
    private static Row ToRow(Item item)
    {
        var row = new Row();
        foreach (var (name, attribute) in item)
        {
            if (attribute.S is { } text)
                row[name] = text;
            else if (attribute.N is { } digits && ((Value)digits).Number is { } number)
                row[name] = number;
        }

        return row;
    }
}
