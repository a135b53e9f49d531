using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Workbench.Live;
using Marrowbloom.Workbench.Live.Books;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Tests;

/// <summary>Where two things give the same, the books can't see which has come.</summary>
public sealed class LedgerTests : IDisposable
{
    private const int Bomb = 8;

    private readonly Computer _computer = new(new Persona(), seed: 1, new(2026, 6, 1));
    private readonly Ledger _ledger;
    private bool _isLate;

    public LedgerTests()
    {
        _ledger = new(_computer, new Diary(() => _computer.Now, reader: null));
        _computer.Start();
    }

    public void Dispose() => _computer.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_two_that_give_the_same_either_may_come_first(bool isVideoOwed)
    {
        _ledger.Enter(new("gift", Goods.Power(Bomb, 1)) { Once = "today", Lasts = true });
        _ledger.Enter(new("video", Goods.Power(Bomb, 1)) { IsOver = () => _isLate, IsOwed = () => isVideoOwed });

        GiveBomb();
        _ledger.Balance();
        _isLate = true;
        _ledger.Balance();
        Assert.Empty(_ledger.Owed);

        GiveBomb();
        _ledger.Balance();
        GiveBomb();
        Assert.Throws<BrokenRule>(_ledger.Balance);
    }

    [Fact]
    public void What_must_come_is_missed_though_the_same_has_come_from_elsewhere()
    {
        _ledger.Enter(new("box", Goods.Power(Bomb, 1)) { IsOver = () => _isLate });
        _ledger.Enter(new("video", Goods.Power(Bomb, 1)) { IsOver = () => _isLate });

        GiveBomb();
        _ledger.Balance();
        _isLate = true;

        Assert.Throws<BrokenRule>(_ledger.Balance);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Minutes_already_waited_for_a_life_are_missed(bool areLost)
    {
        LifeController.Instance.ReduceLife(3);
        _ledger.Enter(new("levels begun", Goods.Life(-3)));
        _ledger.Balance();
        _computer.Pass(TimeSpan.FromMinutes(15));
        _ledger.Balance();
        Assert.Equal(3, LifeController.Instance.LivesCount);

        if (areLost)
            ProfilePreferences.LastLifeRefillTime.Value = StoredMoment.Write(_computer.Now);
        _computer.Pass(TimeSpan.FromMinutes(6));
        if (areLost)
            Assert.Throws<BrokenRule>(_ledger.Balance);
        else
            _ledger.Balance();
    }

    private static void GiveBomb() => UserProfile.AddPowers(Bomb, 1);
}
