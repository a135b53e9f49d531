namespace Marrowbloom.Game.Levels;

/// <summary>
/// Lets a developer meet the special form without losing first: every second try of a level asks for it.
/// </summary>
internal sealed class FormAlternation
{
    private int _levelLoadCount = 1;

    /// <summary>What the last try asked for.</summary>
    public string LoadLevelType { get; private set; } = "";

    public bool NextIsSpecial(int level)
    {
        if (LevelPreferences.LastLevelno.Value != level)
            (LevelPreferences.LastLevelno.Value, _levelLoadCount) = (level, 1);
        var isSpecial = _levelLoadCount++ % 2 == 0;
        LoadLevelType = isSpecial ? "Special" : "Regular";
        return isSpecial;
    }
}
