namespace Marrowbloom.Game.Levels.Symbols;

/// <summary>The kind of goal that a level stands for.</summary>
public enum LevelSymbol
{
    Colors = 1,
    CatFish,
    Boss,
    Wafers,
    CookieMan,
    BoxCoin,
    Ingredient,
    Bird,
    Jam,
    RockCandy,
}
