using System.Text;

namespace Marrowbloom.Game.App.Outside.Web;

/// <summary>What a site replied, whatever its status. Only a request that got no reply is an error.</summary>
public sealed record WebReply(int Status, byte[] Body)
{
    public bool IsSuccess => Status is >= 200 and < 300;

    public string Text => Encoding.UTF8.GetString(Body);
}
