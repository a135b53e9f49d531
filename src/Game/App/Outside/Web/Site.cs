namespace Marrowbloom.Game.App.Outside.Web;

/// <summary>The web hosts that the game talks to. Their addresses are settings.</summary>
public enum Site
{
    Maker,
    Images,
    Prizes,

    // the creator's: they carry nothing of the player and pass the gate
    CreatorLevels,
    CreatorSecondLevels,
    CreatorSounds,
}
