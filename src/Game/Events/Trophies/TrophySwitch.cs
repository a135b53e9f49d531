using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Events.Parts;

namespace Marrowbloom.Game.Events.Trophies;

/// <summary>The cup that the player's frame carries.</summary>
internal sealed class TrophySwitch(GameObject parent)
    : UiImage(parent, SmallPicture.Of(TrophyTournamentManager.Instance.CupOnFrame.Cup()));
