using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Events.Parts;

namespace Marrowbloom.Game.Events.Trophies;

/// <summary>The cup of the streak that the player was last shown.</summary>
internal sealed class TrophySwitch(GameObject parent)
    : UiImage(parent, SmallPicture.Of(TrophyRules.TrophyOf(TrophyTournamentManager.Instance.TrophyStatusCount).Cup()));
