using Marrowbloom.Engine.Interface;

namespace Marrowbloom.Game.App.Places;

/// <summary>Something that an area shows on another's screen: a button, a panel, a board.</summary>
/// <param name="IsShown">Whether it is there now. Asked several times a second, so it must allocate nothing.</param>
/// <param name="Build">Makes its part with the given parent; anew whenever it comes or the screen is rebuilt.</param>
public sealed record Addition(Func<bool> IsShown, Action<UiRect> Build);
