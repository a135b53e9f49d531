namespace Marrowbloom.Game.Profile.Files;

/// <summary>A record that a player file keeps in a list.</summary>
internal interface IStoredRecord<T>
{
    T Copy();

    /// <summary>Whether both are records of the same thing, whatever else they hold.</summary>
    bool IsSameAs(T other);
}
