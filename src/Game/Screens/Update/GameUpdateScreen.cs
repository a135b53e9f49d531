using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Rating;

namespace Marrowbloom.Game.Screens.Update;

/// <summary>Tells of a new version, once a run. Coins that it promises are paid when that version first runs.</summary>
public sealed class GameUpdateScreen : Window, INamedWindow
{
    public static string ScreenName => "GameUpdateScreen";

    /// <summary>The coins for updating; below 1: none.</summary>
    public int Coins { get; set; } = RemoteConfig.Instance.GameUpdateCoin;

    /// <summary>Opens it at once, without waiting for the map.</summary>
    public static void ShowGameUpdateScreen()
    {
        InputController.DisableInputForDelay(1);
        StackManager.Instance.SpawnUIScreen<GameUpdateScreen>();
    }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtUpdate"));
        sheet.About.Picture("icons/update", 170);
        var text = Texts.Get("txt_update_new");
        if (Coins < 1)
        {
            sheet.About.Text(text);
            sheet.About.Main("txtUpdate", OnUpdate).Breathe();
            return;
        }

        sheet.About.Text(Texts.Join(text, Texts.Get("txtUpdateRewards")), Ink.Heading);
        var gift = sheet.Choices.Well(sheet.IsWide ? 240 : 170);
        Motion.AddPop(new CountedPicture(gift, "ui/coins-3", gift.Size.Y * 0.8f, Numbers.Wide(Coins)));
        sheet.Choices.Main("txtClaim", OnUpdate).Breathe();
    }

    protected override void OnOpening() => UserProfile.DoShowUpdateScreen = false;

    private void OnUpdate()
    {
        if (!Connection.CheckOnline())
            return;
        StorePage.OpenToUpdate();
        if (Coins >= 1)
            ProfilePreferences.UpdateClaimVersion.Value = UserProfile.AppVersion;
        Close();
    }
}
