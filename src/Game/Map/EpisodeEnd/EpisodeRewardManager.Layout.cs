/*
 * Draws the window of chests: two pets, the chosen chest opened, a row of chests to tap, the time
 * left and the rewards. Build reads RewardDataToDisplay and runs again at each Rebuild from
 * CheckTimer, so a new choice or an expired chest shows by drawing anew. A tap on a tile goes to
 * OnTreasureContainerTap, which changes the choice and leads back here.
 */
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.EpisodeEnd;

public sealed partial class EpisodeRewardManager
{
    private const int MostInRow = 4;

    /// <summary>
    /// Each Build makes new pets, so their animations must be started after it, not before.
    /// </summary>
    private Pet _cat = null!;
    private Pet _rabbit = null!;

    internal static string PictureOf(TreasureType chest, bool isOpen) =>
        $"icons/chest-{chest.ToString().ToLowerInvariant()}-{(isOpen ? "open" : "closed")}";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txt_episodeCompelteRewards", Episode));
        var stage = sheet.About.Room(230);
        _cat = Pet.Cat(stage, 116).Place(At.BottomLeft, 66, 70);
        _rabbit = Pet.Rabbit(stage, 116).Place(At.BottomRight, -66, 70);
        if (RewardDataToDisplay is not { } chosen)
            return;

        _ = new Shine(stage, 280);
        new UiImage(stage, PictureOf(chosen.RewardType, isOpen: true)) { Size = new(220) }.Punch(new(0.12f), 0.4);
        var chests = sheet.About.Row(150);
        foreach (var chest in Chests)
            AddChest(chests, chest);

        if (chosen.Hours > 0)
            _ = new TimePlate(sheet.Choices, () => WholeSeconds(Left(chosen)));

        // The five rewards of the gold chest are dealt in turn: 0, 2 and 4 go above, 1 and 3
        // below.
        var rows = chosen.RewardData.Count > MostInRow ? 2 : 1;
        for (var row = 0; row < rows; row++)
            sheet.Choices.Rewards(chosen.RewardData.Where((_, line) => line % rows == row));
        sheet.Choices.Main("ok", Close);
    }

    /// <summary>
    /// Rounded up, so that 0 is not shown while a fraction of a second is left.
    /// </summary>
    private static TimeSpan WholeSeconds(TimeSpan time) => TimeSpan.FromSeconds(Math.Ceiling(time.TotalSeconds));

    private void AddChest(UiRect row, RewardTimerDetails chest)
    {
        var isChosen = chest == RewardDataToDisplay;
        var slot = isChosen ? "ui/slot-on" : "ui/slot";
        var button = new GatedButton(row, slot, new(150), () => OnTreasureContainerTap(chest)) { BlockTime = 0 };
        var picture = new UiImage(button.Face, PictureOf(chest.RewardType, isOpen: false)) { Size = new(116) };
        // Running out comes before being chosen: such a chest does not pulse even while its
        // contents are on show.
        if (HasRunOut(chest))
            (picture.Sprite, button.Alpha, button.Get<TapArea>()!.IsTappable) = (picture.Sprite?.Grey, 0.5f, false);
        else if (isChosen)
            picture.ScaleTo(1.08f, 0.5).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }
}
