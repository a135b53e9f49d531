using Amazon.S3;
using Amazon.S3.Model;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Services.Common;
using static Marrowbloom.Services.Remote.RemoteCloud;

namespace Marrowbloom.Services.Remote;

/// <summary>Objects in S3.</summary>
/// <param name="client">Made at the first call.</param>
/// <param name="bucketPrefix">Stands before each bucket's name: those are shared by all the world.</param>
internal sealed class S3Objects(Lazy<IAmazonS3> client, string bucketPrefix) : IObjectStore
{
    public Names List(string bucket, string prefix, string? after)
    {
        var request = new ListObjectsRequest { BucketName = bucketPrefix + bucket, Prefix = prefix, Marker = after };
        var reply = Await(cancel => client.Value.ListObjectsAsync(request, cancel));
        var keys = reply.S3Objects?.ConvertAll(found => found.Key) ?? [];
        return new Names(keys, reply.IsTruncated == true ? keys.LastOrDefault() : null);
    }

    public byte[] Get(string bucket, string key, int maxBytes) => Await(async cancel =>
    {
        using var reply = await client.Value.GetObjectAsync(bucketPrefix + bucket, Checked(key), cancel);
        Inputs.CheckSize(reply.ContentLength, maxBytes);
        return await Inputs.ReadAtMost(reply.ResponseStream, maxBytes, cancel);
    });

    public void Put(string bucket, string key, byte[] bytes) => Await(cancel => client.Value.PutObjectAsync(
        new PutObjectRequest
        {
            BucketName = bucketPrefix + bucket,
            Key = Checked(key),
            InputStream = new MemoryStream(bytes),
            UseChunkEncoding = false, // some services would store the chunks' signatures in the object
        },
        cancel));

    /// <summary>Makes those of the buckets that are missing, and names each.</summary>
    public IEnumerable<string> Create(IEnumerable<string> buckets)
    {
        foreach (var bucket in buckets.Select(name => bucketPrefix + name).Where(name => !Exists(name)))
        {
            Await(cancel => client.Value.PutBucketAsync(new PutBucketRequest { BucketName = bucket }, cancel));
            yield return $"bucket {bucket}";
        }
    }

    private static string Checked(string key) => string.Join('/', Inputs.PartsOf(key));

    private bool Exists(string bucket)
    {
        try
        {
            var request = new ListObjectsRequest { BucketName = bucket, MaxKeys = 1 };
            Await(cancel => client.Value.ListObjectsAsync(request, cancel));
            return true;
        }
        catch (AmazonS3Exception error) when (error.ErrorCode == "NoSuchBucket")
        {
            return false;
        }
    }
}
