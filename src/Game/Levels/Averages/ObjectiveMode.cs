namespace Marrowbloom.Game.Levels.Averages;

/// <summary>The kinds of goal by which the averages of the first levels are grouped. Rows hold these names.</summary>
public enum ObjectiveMode
{
    Regular = 0,
    Rabbit = 4,
    Boss1 = 5,
    Boss2 = 6,
    Boss3 = 7,
    Bird = 8,
    Jelly = 9,
    Stone = 10,
    WobbleToy = 12,
    GummyRabbit = 13,
    Mold = 14,
}
