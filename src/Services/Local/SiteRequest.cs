using System.Collections.Specialized;
using System.Web;

namespace Marrowbloom.Services.Local;

/// <summary>A web request as a <see cref="LocalSite"/> gets it.</summary>
/// <param name="Method">"GET", "POST" and so on.</param>
/// <param name="Address">With its query.</param>
/// <param name="Headers">By name, without regard to case.</param>
/// <param name="Body">Empty without one.</param>
public sealed record SiteRequest(string Method, Uri Address, IReadOnlyDictionary<string, string> Headers, string Body)
{
    /// <summary>Without the first "/".</summary>
    public string Path => Uri.UnescapeDataString(Address.AbsolutePath[1..]);

    public NameValueCollection Query => HttpUtility.ParseQueryString(Address.Query);

    public NameValueCollection Form => HttpUtility.ParseQueryString(Body);
}
