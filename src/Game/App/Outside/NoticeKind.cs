namespace Marrowbloom.Game.App.Outside;

/// <summary>What a form has sent, of which a side may have something to say.</summary>
public enum NoticeKind
{
    /// <summary>A message to the game's makers.</summary>
    Message,

    /// <summary>A mail to the player.</summary>
    Mail,

    /// <summary>Who the others in a ranking are.</summary>
    Rivals,
}
