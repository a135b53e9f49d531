namespace Marrowbloom.Engine.Text;

/// <summary>How bold the game's letters are drawn.</summary>
public enum Cut
{
    Text,
    Title,
}
