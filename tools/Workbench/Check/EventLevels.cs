using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.Events.LevelTournaments.Slots;
using Marrowbloom.Game.Events.Special;

namespace Marrowbloom.Workbench.Check;

/// <summary>Names every level that a tournament or the special event can ask for and that is not packaged.</summary>
internal static class EventLevels
{
    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments) =>
        TournamentLevelSlots.Packaged.SelectMany(band => band.Paths).Concat(SpecialEvent.Paths)
            .Where(path => !assets.Has($"Xmls/Levels/{path}")).Select(path => $"{path} is missing");
}
