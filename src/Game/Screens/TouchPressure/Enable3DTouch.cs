using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.TouchPressure;

/// <summary>
/// Offers touch pressure. No desktop feels any, so nothing opens it and neither answer turns a switch.
/// </summary>
public sealed class Enable3DTouch : PausingWindow, INamedWindow
{
    /// <summary>True once the offer was closed during a level.</summary>
    private static readonly Preference<bool> HasShown3DTouchHelp = new("HasShown3DTouchHelp", false);

    public static string ScreenName => "Enable3DTouch";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtTouchPressure"));
        sheet.About.Picture("icons/pressure-on", 150);
        sheet.About.Text(Texts.Get("txtTouchPressureOffer"), Ink.Heading, mostHeight: 170);
        sheet.Choices.Other("txtNo", Close);
        sheet.Choices.Main("txtYes", Close);
    }

    protected override void OnOpening()
    {
        if (Flow is null)
            return;
        OrientationDetector.LockOrientation();
        base.OnOpening();
    }

    protected override void OnClosed()
    {
        if (Flow is null)
            return;
        OrientationDetector.UnlockOrientation();
        base.OnClosed();
        HasShown3DTouchHelp.Value = true;
    }
}
