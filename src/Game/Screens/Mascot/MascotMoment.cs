namespace Marrowbloom.Game.Screens.Mascot;

/// <summary>What a level tells its mascot.</summary>
internal enum MascotMoment
{
    /// <summary>Three moves are left, or fewer.</summary>
    StartAfraidAnimation,
    OnObjectiveComplete,
    OnlevelComplete,
    OnPowerCombination,
    OnRescue,
    OnRescueComplete,

    /// <summary>Nothing was touched for some seconds.</summary>
    StartUserIdleMode,
}
