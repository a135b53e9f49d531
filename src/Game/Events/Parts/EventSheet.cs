using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Parts;

/// <summary>What the windows of all events have in common.</summary>
public static class EventSheet
{
    /// <summary>A sheet with the event's badge above its title, before turning rays.</summary>
    public static Sheet WithBadge(UiRect root, string titleId, string picture, out UiImage badge)
    {
        var sheet = new Sheet(root, Texts.Get(titleId));
        var size = sheet.IsWide ? 210 : 250;
        badge = new UiImage(sheet, picture) { Size = new(size) }.Place(At.Top, 0, sheet.Headroom + size * 0.44f);
        badge.SetSiblingIndex(0);
        badge.TurnTo(3, 1.4).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
        sheet.Headroom += size * 0.94f;
        Sunburst.Behind(root, badge);
        return sheet;
    }

    /// <summary>Adds the row of what an event's chest holds.</summary>
    public static RewardRow Prizes(this SheetColumn column, IEnumerable<RewardDetails> rewards) => new(
        column, Panel.ContentWidth,
        RewardPictures.Of(rewards, hours => Texts.Get(hours == 1 ? "txt_2Hours" : "txt_HoursLife", hours)));
}
