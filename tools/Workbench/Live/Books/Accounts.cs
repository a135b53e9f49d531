using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// Enters what a login under another name does: the purse is emptied, and whoever comes back is owed the one with which
/// they left. What they had won and not claimed waits for them in the ledger.
/// </summary>
internal sealed class Accounts
{
    private readonly Ledger _ledger;
    private readonly Dictionary<string, (string Name, Purse Purse)> _left = [];
    private string _name = "";

    // whoever connects first has played without an account until then
    private string? _first;

    public Accounts(Computer computer, Ledger ledger)
    {
        _ledger = ledger;
        computer.Started += () => ledger.Player = SeePlayer();
    }

    /// <summary>Those who have left the computer to somebody else.</summary>
    public IReadOnlyList<string> Away =>
        [.. _left.Where(left => left.Key != _ledger.Player).Select(static left => left.Value.Name)];

    public void Look()
    {
        var (former, name) = (_ledger.Player, _name);
        var player = _ledger.Player = SeePlayer();
        if (former == player)
            return;

        // the month of two devices is over when one of them has become somebody else's
        if (_ledger.Shared is not null)
            throw new OperationCanceledException();
        _left[former] = (name, _ledger.Purse);
        _ledger.Enter(new("another player", new Goods(default(Purse) - _ledger.Purse)));
        if (_left.GetValueOrDefault(player).Purse is var purse && purse != default)
            _ledger.Enter(new("purse of a player who comes back", new Goods(purse)) { Lasts = true });
    }

    private string SeePlayer()
    {
        _name = SocialIdentity.MeName;
        _first = SocialIdentity.IsKnown ? _first ?? SocialIdentity.MeId : null;
        return SocialIdentity.MeId == _first || _first is null ? "" : SocialIdentity.MeId;
    }
}
