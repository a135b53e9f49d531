using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Purchase;

namespace Marrowbloom.Game.Screens.Boosters;

public partial class BoostScreen
{
    private readonly List<SlotButton> _slots = [];
    private TextButton _play = null!;

    /// <summary>The middle booster and the main button, for what explains them from above.</summary>
    internal (UiRect Boosters, TextButton Play) Places => (_slots[1], _play);

    protected virtual string Title => Texts.Get("txt_level", Level);

    /// <summary>What the player has achieved here so far.</summary>
    protected virtual void AddProgress(SheetColumn about) => _ = new StarRow(about.Stage(new(284, 110)), Stars);

    protected override void Build(UiRect root)
    {
        _ = new SceneryAhead(root, static () => Level);
        var sheet = Sheet.OfLevel(root, Title);
        AddProgress(sheet.About);
        sheet.About.Heading(Texts.Get("txt_levelObj"));
        var goals = _goals.Select(goal => (goal.Icon, (string?)(goal.Foe is null ? Numbers.Narrow(goal.Count) : "")));
        _ = new RewardRow(sheet.About, Panel.ContentWidth, [.. goals]);

        sheet.Choices.Heading(Texts.Get("txtChooseBoosters")).IsOn = _areOpen;
        var row = sheet.Choices.Row(164, gap: 20);
        _slots.Clear();
        foreach (var booster in _boosters)
        {
            // one may cost coins, and lie where the level's button was
            _slots.Add(new SlotButton(row, PowerPictures.Of((int)booster.Power), 156, () => OnPowerClick(booster))
            {
                NeedsFreshTap = true,
            });
        }

        var buttons = sheet.Choices.Row(TextButton.Main.Y);
        _play = new TextButton(buttons, ButtonLook.Green, Texts.Get("txtPlay"), OnPlayButtonPressed, TextButton.Main);
        _play.Breathe();
        WindowPlaces.Instance.Booster.AddTo(sheet, buttons);
        CoinCounter.AddTo(root);
        UpdatePowerData();
    }

    /// <summary>Shows the boosters above a dark layer for as long as its owner is seen.</summary>
    internal void LiftBoosters(WorkOwner owner) => _slots.ForEach(slot => slot.Lift(1, owner));

    private SlotButton SlotOf(BoosterSlot booster) => _slots[Array.IndexOf(_boosters, booster)];

    private void ShowChoosing(BoosterSlot booster)
    {
        var slot = SlotOf(booster);
        Petals.SparkAt(slot, slot.WorldPosition, scale: 1);
    }

    /// <summary>Shows what is chosen and owned now.</summary>
    private void UpdatePowerData()
    {
        for (var i = 0; i < _slots.Count; i++)
        {
            var (slot, booster) = (_slots[i], _boosters[i]);
            slot.IsLocked = !_areOpen;
            slot.IsChosen = booster.IsUsed;
            slot.Amount = _areOpen && booster.PowerCount > 0 ? booster.PowerCount : null;
            slot.Price = _areOpen && booster is { PowerCount: 0, IsUsed: false }
                ? PowerPrices.Single(booster.Power)
                : 0;
        }
    }
}
