namespace Marrowbloom.Workbench;

/// <summary>One thing that the workbench can do: a folder each, listed in Program.cs.</summary>
internal interface IVerb
{
    string Name { get; }

    /// <summary>Its arguments, as the help shows them.</summary>
    string Usage { get; }

    /// <summary>Whether plain words may stand before its options.</summary>
    bool TakesWords => false;

    /// <summary>Prints one line a result. True when all is well.</summary>
    bool Run(Arguments arguments);
}
