using System.Text;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Local;

/// <summary>
/// Answers web requests in place of a host, on the worker, behind the same client code that the remote side uses.
/// </summary>
/// <param name="name">The host it stands for: <see cref="NameOf"/> one of the game's sites, or one of its own.</param>
public abstract class LocalSite(string name)
{
    /// <summary>No name that ends so can be found on a network.</summary>
    internal const string Domain = ".local.invalid";

    public Uri Address { get; } = AddressOf(name);

    public static string NameOf(Site site) => site.ToString().ToLowerInvariant();

    public static Uri AddressOf(string name) => new($"https://{name}{Domain}/");

    /// <summary>None leaves the request to the next site of the same name; after the last it is not found.</summary>
    public abstract WebReply? Answer(SiteRequest request);

    protected static WebReply Text(string text, int status = 200) => new(status, Encoding.UTF8.GetBytes(text));
}
