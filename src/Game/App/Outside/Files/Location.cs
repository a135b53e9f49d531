namespace Marrowbloom.Game.App.Outside.Files;

/// <summary>
/// A bucket of the object storage and a folder in it, which may be empty. Names count from that folder.
/// </summary>
public sealed record Location(string Bucket, string Folder = "")
{
    private static readonly string[] LiveBuckets = ["marrowbloom", "dynamicofferbanners", "spotadbanner"];

    private static readonly string[] TestBuckets =
        ["marrowbloom-test", "dynamicofferbanners-test", "spotadbanner-test1"];

    private static IReadOnlyList<string> Buckets => BucketsOf(IpAddressManager.Instance.GameUserType);

    /// <summary>Levels, episodes and the pictures of other games, on the running game's backend.</summary>
    public static Location Content(string folder = "") => new(Buckets[0], folder);

    public static Location OfferBanners(string folder) => new(Buckets[1], folder);

    public static Location SpotAds(string folder) => new(Buckets[2], folder);

    public static IReadOnlyList<string> BucketsOf(GameUser backend) =>
        backend == GameUser.Live ? LiveBuckets : TestBuckets;

    /// <summary>Reads "bucket" or "bucket/folder".</summary>
    public static Location Parse(string text) =>
        text.Trim('/').Split('/', 2) is [var bucket, var folder] ? new(bucket, folder) : new(text.Trim('/'));

    /// <summary>The whole key in the bucket of a name in this folder.</summary>
    public string KeyOf(string name) => Folder.Length == 0 ? name : $"{Folder}/{name}";

    public override string ToString() => Folder.Length == 0 ? Bucket : $"{Bucket}/{Folder}";
}
