namespace Marrowbloom.Engine.Tweens;

/// <summary>What of an object a tween writes. World and local places are one property.</summary>
public enum TweenProperty
{
    Place,
    WorldPlace,
    Scale,
    Turn,
    Tint,
    Alpha,
    Size,
}
