using Amazon;
using Amazon.DynamoDBv2;
using Amazon.Runtime;
using Amazon.S3;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Remote;

/// <summary>The backend's tables in DynamoDB and its buckets in S3.</summary>
public sealed class RemoteCloud : ICloud
{
    private const string ObjectsRegion = "us-west-2";

    // a page of a table holds 1 MB before it is written as JSON, and no object that the game asks for is as long
    private const long LongestReply = 8 << 20;

    private readonly SideContext _context;
    private readonly DynamoTables _tables;
    private readonly S3Objects _objects;

    /// <summary>For an operator, whose own credentials the client library finds in its usual places.</summary>
    public RemoteCloud(SideContext context)
        : this(context, static () => null)
    {
    }

    internal RemoteCloud(SideContext context, Func<AWSCredentials?> makeCredentials)
    {
        _context = context;
        var credentials = new Lazy<AWSCredentials?>(makeCredentials);
        _tables = new DynamoTables(new(() => TablesClient(credentials.Value)));
        _objects = new S3Objects(new(() => ObjectsClient(credentials.Value)), context.Setting("BucketPrefix"));
        Tables = new CheckedTables(_tables);
    }

    public GameUser Backend => _context.Backend;

    public ITableStore Tables { get; }

    public IObjectStore Objects => _objects;

    public IEnumerable<string> Create() =>
        _tables.Create(Game.App.Outside.Rows.Tables.All).Concat(_objects.Create(Location.BucketsOf(Backend)));

    /// <summary>Waits for a call of the client library, on a worker.</summary>
    internal static T Await<T>(Func<CancellationToken, Task<T>> call)
    {
        using var patience = new CancellationTokenSource(SiteClient.Timeout);
        return Task.Run(() => call(patience.Token)).GetAwaiter().GetResult();
    }

    private IAmazonDynamoDB TablesClient(AWSCredentials? credentials)
    {
        var config = Configure(new AmazonDynamoDBConfig(), "TablesUrl", IdentityPool.RegionOf(_context));
        return credentials is null ? new AmazonDynamoDBClient(config) : new AmazonDynamoDBClient(credentials, config);
    }

    private IAmazonS3 ObjectsClient(AWSCredentials? credentials)
    {
        var config = Configure(new AmazonS3Config(), "ObjectsUrl", ObjectsRegion);
        // another service than the region's own has no host name for each bucket, and may know no checksums
        config.ForcePathStyle = _context.Setting("ObjectsUrl").Length > 0;
        config.RequestChecksumCalculation = RequestChecksumCalculation.WHEN_REQUIRED;
        config.ResponseChecksumValidation = ResponseChecksumValidation.WHEN_REQUIRED;
        return credentials is null ? new AmazonS3Client(config) : new AmazonS3Client(credentials, config);
    }

    private T Configure<T>(T config, string addressSetting, string region)
        where T : ClientConfig
    {
        var address = _context.Setting(addressSetting).Length > 0 ? _context.Address(addressSetting) : null;
        if (address is null)
            config.RegionEndpoint = RegionEndpoint.GetBySystemName(region);
        else
            (config.ServiceURL, config.AuthenticationRegion) = (address.AbsoluteUri, region);
        config.IgnoreConfiguredEndpointUrls = true;
        config.AllowAutoRedirect = false;
        config.HttpClientFactory = new Clients(address?.IsLoopback == true);
        config.MaxErrorRetry = 0; // a counter whose reply was lost would be raised twice
        return config;
    }

    private sealed class Clients(bool isLoopback) : HttpClientFactory
    {
        public override HttpClient CreateHttpClient(IClientConfig clientConfig) =>
            new(new BoundedReplies(SiteClient.NetworkHandler(isLoopback)));
    }

    /// <summary>The client library itself would read a reply to its end, however long that is.</summary>
    private sealed class BoundedReplies(HttpMessageHandler network) : DelegatingHandler(network)
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var reply = await base.SendAsync(request, cancellationToken).ConfigureAwait(false);
            try
            {
                await reply.Content.LoadIntoBufferAsync(LongestReply, cancellationToken).ConfigureAwait(false);
                return reply;
            }
            catch
            {
                reply.Dispose();
                throw;
            }
        }
    }
}
