using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Workbench.Live.Books;

/// <summary>
/// Enters what a login under another name does: the purse is emptied, and whoever comes back is owed the one with which
/// they left, and what they had won and not claimed.
/// </summary>
internal sealed class Accounts
{
    private readonly Ledger _ledger;
    private readonly Dictionary<string, Purse> _left = [];
    private string _player = "";

    public Accounts(Computer computer, Ledger ledger)
    {
        _ledger = ledger;
        computer.Started += () => _player = Player;
    }

    private static string Player => SocialIdentity.IsKnown ? SocialIdentity.MeId : "";

    public void Look()
    {
        var former = _player;
        _player = Player;
        if (former == _player || former == "")
            return;

        // the month of two devices is over when one of them has become somebody else's
        if (_ledger.Shared is not null)
            throw new OperationCanceledException();
        _left[former] = _ledger.Purse;
        foreach (var due in _ledger.Open.Where(due => due.Once is not null))
        {
            var isOwed = due.IsOwed;
            due.IsOwed = () => _player == former && isOwed();
        }
        _ledger.Enter(new("another player", new Goods(default(Purse) - _ledger.Purse)));
        if (_left.GetValueOrDefault(_player) is var purse && purse != default)
            _ledger.Enter(new("purse of a player who comes back", new Goods(purse)) { Lasts = true });
    }
}
