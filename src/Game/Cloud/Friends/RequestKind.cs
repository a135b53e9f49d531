namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>What one friend can send to another.</summary>
/// <param name="Data">Tells the kind on the way.</param>
/// <param name="TitleId">The text above the request.</param>
/// <param name="MessageId">The text that the friend reads, with the sender's name.</param>
public sealed record RequestKind(string Data, string TitleId, string MessageId)
{
    public static readonly RequestKind SendLife = new("send_life", "Send Life!", "txtSendLifeMsg");
    public static readonly RequestKind AskLife = new("ask_life", "Ask Life!", "txtAskLifeMsg");
    public static readonly RequestKind Invite = new("invite", "Invite Friends!", "txtInviteMsg");
}
