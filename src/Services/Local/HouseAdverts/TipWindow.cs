using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Loading;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Services.Local.HouseAdverts;

/// <summary>
/// A tip in place of an advert. It covers the game, which stands still and silent; closing it early skips it.
/// </summary>
internal sealed class TipWindow : StandInWindow, INamedWindow
{
    private AdEnd _end = AdEnd.Skipped;
    private double _endsAt;

    public static string ScreenName => "HouseAdvert";

    public HouseTip Tip { get; set; } = HouseTip.All[0];

    public AdKind Kind { get; set; } = AdKind.Rewarded;

    /// <summary>Hears once how it ended.</summary>
    public Action<AdEnd>? Ended { get; set; }

    public override bool IsScreen => true;

    public override bool IsInterruption => true;

    private double Seconds => Kind == AdKind.Rewarded ? 6 : 5;

    public override bool OnBackButton() => true;

    protected override void OnOpening()
    {
        base.OnOpening();
        // the screen beneath takes its music up again when it shows
        UIAudioController.Instance.DisableBGSoundForUI();
        UIAudioController.Instance.StopLevelCompleteMusic();
        _endsAt = Host.Clock.Game + Seconds;
        After(Seconds, () =>
        {
            _end = AdEnd.Completed;
            Close();
        });
    }

    protected override void OnClosed() => Ended?.Invoke(_end);

    protected override void Build(UiRect root)
    {
        _ = new Scenery(root);
        var sheet = new Sheet(root);
        _ = new Label(sheet.Head, Texts.Get("txt_tip_title"),
            Ink.Heading, new(sheet.Head.Size.X - 190, 92), isLong: true);
        sheet.About.Marlo("greeting", 250);
        _ = new TipScene(sheet.Choices, Tip);
        sheet.Choices.Text(Tips.Text(Tip.TextId));
        if (Kind == AdKind.Rewarded)
            new TimeRing(sheet, Seconds, () => Math.Max(0, _endsAt - Host.Clock.Game)).Place(At.TopLeft, 70, -84);
    }
}
