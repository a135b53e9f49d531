using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Gifts.Windows;

/// <summary>Pages through the gifts that are left, and shows what each holds.</summary>
public class LevelGiftEventScreen : Window, INamedWindow
{
    private const float BoxSize = 230;

    private List<LevelGiftEventRewards> _gifts = [];
    private int _giftStatus;

    public static string ScreenName => "LevelGiftEventScreen";

    protected LevelGiftEventRewards Gift =>
        _gifts.ElementAtOrDefault(_giftStatus) ?? new(UserProfile.LastUnlokedLevel, GiftboxType.Wood, []);

    protected UiImage Box { get; private set; } = null!;

    protected RewardRow Row { get; private set; } = null!;

    protected virtual bool CanPage => true;

    /// <summary>Whether it says above the box which level the gift is for.</summary>
    protected virtual bool IsNamed => true;

    protected virtual string BoxState => "closed";

    public void Show(IEnumerable<LevelGiftEventRewards> gifts, LevelGiftEventRewards first)
    {
        _gifts = [.. gifts];
        _giftStatus = Math.Max(0, _gifts.FindIndex(gift => gift.GiftType == first.GiftType));
    }

    protected override void Build(UiRect root)
    {
        var gift = Gift;
        var sheet = new Sheet(root, Texts.Get(gift.IsWon ? "txtGiftForYou" : "txtGiftEventTitle"));
        if (IsNamed)
            sheet.About.Heading(Texts.Get("txtGiftEventScreen", $"<color=#FF0500>  {gift.ShownLevel}  </color>"));
        var stage = sheet.About.Room(BoxSize + 10);
        _ = new Shine(stage, BoxSize * 1.25f);
        Box = new UiImage(stage, gift.Picture(BoxState)) { Size = new(BoxSize), Pivot = new(0.5f, 0.08f) };
        Box.Place(At.Bottom, 0, 24);
        AddPager(stage, -1);
        AddPager(stage, 1);

        Row = new RewardRow(
            sheet.Choices, Panel.ContentWidth,
            RewardPictures.Of(gift.Rewards, hours => Texts.Get("txtHoursOfGift", hours)));
        if (!gift.IsWon)
        {
            new UiImage(Box, "ui/lock") { Size = new(72) }.Place(At.BottomRight, -26, 44);
            foreach (var picture in Row.Children.OfType<CountedPicture>())
                picture.Tint = Colour.Hex("#C9C0CE");
            _ = new TimePlate(sheet.Choices, LevelGiftEventController.Instance.Time);
        }

        AddButtons(sheet.Choices.Row(TextButton.Main.Y));
    }

    protected virtual void AddButtons(UiRow buttons) =>
        _ = new TextButton(buttons, ButtonLook.Green, Texts.Get("ok"), Close, TextButton.Main);

    protected override void OnShown() => Listen(LevelGiftEventController.Instance.Time.Ended, Close);

    private void AddPager(UiRect stage, int way)
    {
        if (!CanPage || _gifts.ElementAtOrDefault(_giftStatus + way) is null)
            return;
        var button = new RoundButton(stage, "ui/round-plain", 84, () =>
        {
            _giftStatus += way;
            Rebuild();
            Box.SlideFrom(new(way * 90, 0));
        });
        button.Place(At.Middle, way * 208);
        _ = new UiImage(button.Face, "ui/arrow") { Size = new(54), Scale = new(way, 1), Position = new(0, 3) };
    }
}
