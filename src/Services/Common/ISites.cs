using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Common;

/// <summary>Where a side's sites are, and what takes a request there.</summary>
internal interface ISites
{
    Worker Worker { get; }

    SiteClient Client { get; }

    Uri AddressOf(Site site);

    bool HasPictures(string host);
}
