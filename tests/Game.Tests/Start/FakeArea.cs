using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Boosters;

namespace Marrowbloom.Game.Tests.Start;

/// <summary>An area that takes the places which a test names, with one popup and one full screen to open.</summary>
internal sealed class FakeArea(Action takePlaces) : Area
{
    public const string Popup = "FakePopup";
    public const string Screen = "FakeScreen";
    public const string Boosters = "FakeBoosters";
    public const string Sale = "FakeSale";

    public override void AddWindows(StackManager stack)
    {
        stack.Register(Popup, () => new Blank(isScreen: false));
        stack.Register(Screen, () => new Blank(isScreen: true));
        stack.Register(Boosters, () => new BoosterWindow());
        stack.Register(Sale, () => new SaleWindow());
    }

    public override void TakePlaces(GameObject managers) => takePlaces();

    private class Blank(bool isScreen) : Window
    {
        public override bool IsScreen => isScreen;

        protected override void Build(UiRect root)
        {
        }
    }

    private sealed class BoosterWindow() : Blank(isScreen: false), IBoosterWindow;

    private sealed class SaleWindow() : Blank(isScreen: false), ISellingWindow;
}
