namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>How an advert ended.</summary>
public enum AdEnd
{
    Completed,
    Skipped,
}
