namespace Marrowbloom.Game.App.Outside.Web;

/// <summary>The web hosts. Redirects are not followed.</summary>
public interface IWeb
{
    Answer<WebReply> Send(WebRequest request);

    /// <summary>
    /// Fetches from an address that a reply named: https and a host of the setting PictureHosts only.
    /// </summary>
    Answer<byte[]> Fetch(Uri picture, int maxBytes);
}
