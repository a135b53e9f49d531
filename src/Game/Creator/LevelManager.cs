using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Creator;

/// <summary>Fetches a range of levels from a folder of the test server.</summary>
public sealed class LevelManager() : ReplacingWindow(Site.CreatorLevels, "LevelLocation"), INamedWindow
{
    private const int MostShown = 120;

    private readonly ChoiceEntry _folder = new(
        KeyManager.Instance.GetFieldValue("LevelFolders", "Levels").Split(',', StringSplitOptions.TrimEntries))
    {
        IsPlain = true,
        Index = CreatorManager.Instance.CurrentPathIndex,
    };

    private int _valueFrom = 1;
    private int _valueTo = 9000;

    public static string ScreenName => "LevelManager";

    public TextEntry From { get; } = new(5) { Text = "1" };

    public TextEntry To { get; } = new(5) { Text = "9000" };

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, "Level Manager");
        _ = new DropDown(sheet.About, _folder);
        sheet.About.Heading("From");
        _ = new TextBox(sheet.About, From, "");
        sheet.About.Heading("To");
        _ = new TextBox(sheet.About, To, "");
        AddSwitch(
            sheet.Choices, "Short path: no map", LevelExit.SkipsMap,
            isOn => ScreenPreferences.EnableSortFlow.Value = isOn);
        AddLine(sheet.Choices, () => Message, 50);
        AddLine(sheet.Choices, () => Replaced.Length > MostShown ? $"...{Replaced[^MostShown..]}" : Replaced, 110);
        AddButtons(
            sheet.Choices,
            ("Stop", ButtonLook.Blue, StopReplacing),
            ("Replace", ButtonLook.Green, OnReplaceButtonPressed));
    }

    protected override void OnShown()
    {
        (From.Next, To.Next) = (To, From);
        Listen(_folder.Changed, () => CreatorManager.Instance.CurrentPathIndex = _folder.Index);
    }

    // an empty field keeps its last number
    private static int Read(TextEntry entry, int last)
    {
        var number = string.IsNullOrWhiteSpace(entry.Text) ? last : DesignerFiles.NumberOf(entry.Text.Trim());
        entry.IsFailed = number is null;
        return number ?? last;
    }

    private void OnReplaceButtonPressed()
    {
        (_valueFrom, _valueTo) = (Read(From, _valueFrom), Read(To, _valueTo));
        if (!From.IsFailed && !To.IsFailed)
            Replace(_folder.TextIds[_folder.Index], _valueFrom, _valueTo);
    }
}
