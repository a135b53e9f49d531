using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>A picture of one of our other games, with the name of its file.</summary>
public sealed record SpotAdPicture(string GameName, bool IsIcon, string Name, Sprite Sprite);
