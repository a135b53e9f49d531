namespace Marrowbloom.Game.App.Configuration;

/// <summary>Whether a build's keys are those of the live services or of the test services.</summary>
public enum KeyType
{
    Live = 1,
    Test = 2,
}
