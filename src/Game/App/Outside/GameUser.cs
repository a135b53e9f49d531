namespace Marrowbloom.Game.App.Outside;

/// <summary>Which set of cloud resources the game talks to.</summary>
public enum GameUser
{
    NotDefined,
    Local,
    Live,
}
