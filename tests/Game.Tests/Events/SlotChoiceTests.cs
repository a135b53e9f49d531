using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.LevelTournaments.Slots;

namespace Marrowbloom.Game.Tests.Events;

public sealed class SlotChoiceTests
{
    private static readonly TournamentKind Five = TournamentKind.Five;

    private readonly SlotChoice _choice = new(TournamentLevelSlots.Packaged, new GameHost().Rules);

    [Fact]
    public void Slots_come_in_their_order_and_then_shuffled_with_an_easy_level_first()
    {
        var given = new List<string>();
        for (var i = 0; i < 23; i++)
        {
            var slot = _choice.GetNewLevelSlotId(Five, playersLevel: 500);
            _choice.GetHardLevelDetails(slot, Five);
            given.Add(slot + (_choice.RandomlevelDetails.Count > 0 ? "*" : ""));
            Assert.InRange(_choice.FileOf(1), 1, 2);
            Assert.Equal(5, _choice.FileOf(Assert.Single(_choice.HardLevels)));
            TournamentPreferences.LastPlayed(Five).Delete();
        }

        Assert.Equal("1_1 3_1 3_2 3_1* 3_2* 3_1* 3_2*", string.Join(' ', given.Take(7)));
        var restarted = new SlotChoice(TournamentLevelSlots.Packaged, new(1));
        restarted.RestoreOrder();
        Assert.Equal(_choice.RandomlevelDetails, restarted.RandomlevelDetails);
    }

    [Fact]
    public void A_slot_that_was_not_completed_is_given_again_in_its_own_order()
    {
        TournamentPreferences.FirstTimeUser(Five).Value = true;
        TournamentPreferences.FirstPass(Five, 5).Value = "5_1:5_2";
        Assert.Equal(("5_1", 5), (_choice.GetNewLevelSlotId(Five, 2600), _choice.RandomlevelDetails.Count));
        Assert.Equal(("5_1", 0), (_choice.GetNewLevelSlotId(Five, 2600), _choice.RandomlevelDetails.Count));
        Assert.Equal("1_1", _choice.GetNewLevelSlotId(TournamentKind.Ten, 2600));
    }
}
