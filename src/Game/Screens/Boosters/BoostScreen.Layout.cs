using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Purchase;

namespace Marrowbloom.Game.Screens.Boosters;

public sealed partial class BoostScreen
{
    private readonly List<SlotButton> _slots = [];

    protected override void Build(UiRect root)
    {
        var panel = new LevelPanel(root, IsPortrait ? new(Panel.Width, 790) : Panel.Wide, Texts.Get("txt_level", Level));
        var (about, choices) = panel.Split(aboutHeight: 280);
        new StarRow(about, Stars).Place(At.Top, 0, IsPortrait ? -40 : -130);
        new Label(about, Texts.Get("txt_levelObj"), Ink.Heading, new(Panel.ContentWidth, 50))
            .Place(At.Top, 0, IsPortrait ? -126 : -262);
        var goals = _goals.Select(goal => (goal.Icon, (string?)Numbers.Narrow(goal.Count)));
        new RewardRow(about, Panel.ContentWidth, [.. goals]).Place(At.Top, 0, IsPortrait ? -212 : -352);

        new Label(choices, Texts.Get("txtChooseBoosters"), Ink.Heading, new(Panel.ContentWidth, 50)) { IsOn = _areOpen }
            .Place(At.Top, 0, IsPortrait ? -34 : -64);
        _slots.Clear();
        foreach (var booster in _boosters)
        {
            var slot = new SlotButton(choices, PowerPictures.Of((int)booster.Power), 156, () => OnPowerClick(booster));
            _slots.Add(slot.Place(At.Top, (_slots.Count - 1) * 176, IsPortrait ? -142 : -180));
        }

        new TextButton(choices, ButtonLook.Green, Texts.Get("txtPlay"), OnPlayButtonPressed, TextButton.Main)
            .Place(At.Bottom, 0, IsPortrait ? Panel.MainButtonHeight : 130).Breathe();
        CoinCounter.AddTo(root);
        UpdatePowerData();
    }

    /// <summary>Shows the boosters above a dark layer for as long as its owner is seen.</summary>
    internal void LiftBoosters(WorkOwner owner) => _slots.ForEach(slot => slot.Lift(1, owner));

    /// <summary>Shows what is chosen and owned now.</summary>
    private void UpdatePowerData()
    {
        for (var i = 0; i < _slots.Count; i++)
        {
            var (slot, booster) = (_slots[i], _boosters[i]);
            slot.IsLocked = !_areOpen;
            slot.IsChosen = booster.IsUsed;
            slot.Amount = _areOpen && booster.PowerCount > 0 ? booster.PowerCount : null;
            slot.Price = _areOpen && booster is { PowerCount: 0, IsUsed: false } ? PowerPrices.Single(booster.Power) : 0;
        }
    }
}
