using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.App.Outside;

/// <summary>The ports of one side. One that the side doesn't have answers every call with an error.</summary>
public sealed record Ports
{
    public ITables? Tables { get; init; }

    public IObjects? Objects { get; init; }

    public IIdentity? Identity { get; init; }

    public IWeb? Web { get; init; }

    /// <summary>Whether the side knows where this site is.</summary>
    public Func<Site, bool> HasSite { get; init; } = static _ => true;

    public ISocial? Social { get; init; }

    public IPurchases? Purchases { get; init; }

    public IAdverts? FirstAdverts { get; init; }

    public IAdverts? SecondAdverts { get; init; }

    /// <summary>The line that this side wants a form to show, in the player's language; none: nothing to say.</summary>
    public Func<NoticeKind, string?> Notice { get; init; } = static _ => null;

    /// <summary>Registers the side's own windows.</summary>
    public Action<StackManager>? AddWindows { get; init; }

    public IEnumerable<WindowSample> Samples { get; init; } = [];
}
