namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>The adverts that take the whole screen.</summary>
public enum AdKind
{
    Interstitial,
    Rewarded,
}
