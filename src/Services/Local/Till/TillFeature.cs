using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Services.Local.Till;

/// <summary>The practice till: a store that hands out receipts and charges nothing.</summary>
internal sealed class TillFeature : LocalFeature
{
    public override IEnumerable<WindowSample> Samples =>
        [new WindowSample<TillWindow>(TillWindow.ScreenName, window => window.Goods = GoodsCatalogue.InAppData[^2])];

    public override void Join(LocalSide side) =>
        side.Ports = side.Ports with { Purchases = new PracticeTill(side.Context.Host, side.Context.Ids) };

    public override void AddWindows(StackManager stack) => stack.Register<TillWindow>();
}
