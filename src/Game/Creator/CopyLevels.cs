using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Creator;

/// <summary>Fetches the first thousand levels from the second server, from its usual folder or a typed one.</summary>
public sealed class CopyLevels() : ReplacingWindow(Site.CreatorSecondLevels, "remoteLocation"), INamedWindow
{
    private const string UsualFolder = "RemoteLevels";
    private const int TotalLevels = 1000;

    private readonly TextEntry _folderName = new(64) { Text = UsualFolder };
    private bool _doLoadRemoteLevels = true;

    public static string ScreenName => "CopyLevels";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, "Update Levels");
        AddSwitch(sheet.About, " LoadFrom RemoteLevels?", _doLoadRemoteLevels, isOn => _doLoadRemoteLevels = isOn);
        if (!_doLoadRemoteLevels)
        {
            sheet.About.Heading("Load Level From : ");
            _ = new TextBox(sheet.About, _folderName, "");
        }

        AddLine(sheet.About, () => Message, 80);
        AddButtons(
            sheet.About,
            (IsRunning ? "STOP" : "CANCEL", ButtonLook.Blue, Close),
            ("REPLACE LEVELS", ButtonLook.Green, Copy));
    }

    private void Copy()
    {
        var folder = _doLoadRemoteLevels ? UsualFolder : _folderName.Text.Trim();
        _folderName.IsFailed = !DesignerFiles.IsName(folder);
        Replace(folder, 1, TotalLevels);
        Rebuild();
    }
}
