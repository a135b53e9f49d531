namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>The two networks that adverts come from.</summary>
public enum AdNetwork
{
    First,
    Second,
}
