using System.Text;

namespace Marrowbloom.Game.App.Outside.Web;

/// <summary>What a site replied, whatever its status. Only a request that got no reply is an error.</summary>
public sealed record WebReply(int Status, byte[] Body)
{
    public bool IsSuccess => Status is >= 200 and < 300 && !IsPage;

    /// <summary>
    /// A page has come, as a hotel's network or a host at rest shows it whatever was asked. The game asks for none.
    /// </summary>
    public bool IsPage => Encoding.UTF8.GetString(Body, 0, Math.Min(Body.Length, 100)).TrimStart() is var start
        && (start.StartsWith("<!doctype", StringComparison.OrdinalIgnoreCase)
            || start.StartsWith("<html", StringComparison.OrdinalIgnoreCase));

    public string Text => Encoding.UTF8.GetString(Body);
}
