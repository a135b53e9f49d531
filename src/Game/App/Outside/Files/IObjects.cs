namespace Marrowbloom.Game.App.Outside.Files;

/// <summary>The cloud's files. A listed name is outside input: check it before it becomes part of a path.</summary>
public interface IObjects
{
    /// <summary>The names that begin with the prefix, those in deeper folders too.</summary>
    Answer<Names> List(Location where, string prefix, string? after = null);

    /// <summary>A missing object and one above the limit are errors.</summary>
    Answer<byte[]> Get(Location where, string name, int maxBytes);
}
