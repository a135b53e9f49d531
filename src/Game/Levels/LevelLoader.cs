using System.Globalization;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Levels;

/// <summary>
/// Finds the document that this player gets for a level: the form that suits how they have played, downloaded before
/// packaged. Runs once at each level start and keeps in the level's record what was read.
/// </summary>
public sealed class LevelLoader
{
    private const string Packaged = "Xmls/Levels/";
    private const string NotYetRead = "M";
    private const int GoodPlayAbove = 82;

    private readonly int _number;
    private readonly string _theme;
    private readonly LevelData _record;

    private LevelLoader(int number)
    {
        _number = number;
        _theme = UserProfile.GetCurrentRunningSpecialTheme();
        if (UserProfile.GetLevelData(number, _theme) is null)
            UserProfile.CreatenodeWithDefaultValue(number, _theme);
        _record = UserProfile.GetLevelData(number, _theme)!;
    }

    private static GameHost Host => GameHost.Current;

    /// <summary>The level to play; null when no document of it can be read. The log knows why.</summary>
    public static LoadedLevel? ReadLevel(int number)
    {
        var loader = new LevelLoader(number);
        loader.RecordStart();
        var level = LevelPlan.Instance.Own is { } own ? loader.Unchosen(own.GetLevelXML(number))
            : loader._theme.Length == 0 ? loader.GetLevelXdoc() : loader.Unchosen(ReadOfEvent(number));
        if (level is not null)
        {
            loader._record.LevelType = level.LevelType;
            loader.ReportStart();
        }

        UserProfile.UpdateLevelData(loader._record, theme: loader._theme);
        return level;
    }

    /// <summary>
    /// The level in its plain form, to tell what it asks for: every form asks for the same. Keeps nothing.
    /// </summary>
    public static LevelDocument? ReadPlain(int number) => LevelPlan.Instance.Own is { } own ? own.ReadPlain(number)
        : UserProfile.IsMainMap ? ReadOfMainMap(number) : ReadOfEvent(number);

    /// <summary>The plain form of a level of the main map, whichever map is being played.</summary>
    public static LevelDocument? ReadOfMainMap(int number) => ReadForm(number, "")?.Document;

    private void RecordStart()
    {
        SessionManager.Instance.UpdatePayedLevelsCount();
        LevelPreferences.LoggedStart(_number).Value = true;
        if (_record.StartTime is not null)
            return;
        _record.StartTime = IpAddressManager.Now;
        _record.StartSession = SessionManager.Instance.SessionCount;
    }

    private void ReportStart()
    {
        if (_theme.Length > 0)
            return;
        if (_number == 1)
            Analytics.BeginTutorial();
        Analytics.LogLevelStart(_number);
    }

    // no form was chosen, so the record keeps what it says
    private LoadedLevel? Unchosen(LevelDocument? document) =>
        document is null ? null : new(document, LevelDifficulty.NotDefined, _record.LevelType);

    private LoadedLevel? GetLevelXdoc()
    {
        if (_number <= 1)
            return CheckAndLoadLevel(LevelDifficulty.EasyMedium, LevelDifficulty.EasyMedium, false);

        var usual = LevelDifficultiesGetter.Instance.GetLevelDifficulty(_number);
        if (_record.LevelType == NotYetRead)
        {
            if (_number > 20 || MeanBehaviour() <= GoodPlayAbove)
                return CheckAndLoadLevel(usual, usual, false);
            _record.DifficultyBy = DifficultyReason.GoodPlay;
            return CheckAndLoadLevel(
                DifficultyShift.GetHigherDifficulty.Of(usual).Difficulty, usual, onlyThisForm: true);
        }

        var current = LevelVariant.Named(_record.LevelType.Split(',')[^1]) ?? usual;
        if (current != LevelDifficulty.Special)
        {
            current = LevelAverageRetryController.CheckForAlternateLevel(_record, current, usual);
            if (_record.DifficultyBy == DifficultyReason.Reset)
                _record.DifficultyBy = DifficultyReason.None;
        }
        return CheckAndLoadLevel(current, usual, false);
    }

    private double MeanBehaviour() => Math.Round(LevelPreferences.UserBehaviourPer.Value.Split('_')
        .Average(text => int.TryParse(text, CultureInfo.InvariantCulture, out var percent) ? percent : 0));

    /// <summary>Looks for the wanted form, then for easier ones, then for the plain document.</summary>
    private LoadedLevel? CheckAndLoadLevel(LevelDifficulty wanted, LevelDifficulty usual, bool onlyThisForm)
    {
        // a form made for this player goes before everything
        if (Read($"Level-{_number}_SPL.xml", DownloadedLevels.Special.Read) is { } special)
        {
            _record.DifficultyBy = DifficultyReason.SpecialLevel;
            return new(special, LevelDifficulty.Special, "Server_Special");
        }

        if (wanted != usual)
        {
            foreach (var form in LevelVariant.Chain(wanted).Take(onlyThisForm ? 1 : int.MaxValue))
            {
                if (LoadForm(form.Suffix, form.Difficulty, form.Difficulty) is { } level)
                    return level;
            }
        }
        // a developer's first try may have gone to a special form that is missing
        return LoadForm("", wanted, usual) ?? (Constants.DevelopmentBuild ? LoadForm("", wanted, usual) : null);
    }

    private LoadedLevel? LoadForm(string suffix, LevelDifficulty difficulty, LevelDifficulty recorded)
    {
        if (Constants.DevelopmentBuild && LevelPlan.Instance.Alternation.NextIsSpecial(_number))
            (suffix, difficulty, recorded) = ("_SPL", LevelDifficulty.Special, LevelDifficulty.Special);
        return ReadForm(_number, suffix) is var (document, source)
            ? new(document, difficulty, $"{source}{recorded}") : null;
    }

    /// <summary>A form of a level, and the mark of where it came from, with which its recorded type begins.</summary>
    private static (LevelDocument Document, string Source)? ReadForm(int number, string suffix)
    {
        var name = $"Level-{number}{suffix}";
        if (Read($"{name}.xml", DownloadedLevels.Common.Read) is { } downloaded)
            return (downloaded, "Server_");
        if (UserProfile.IsRuntimeEpisode(number))
            return Read($"{name}.xml", DownloadedLevels.OfEpisodes.Read) is { } added ? (added, "Runtime_") : null;
        return Read(Packaged + name, path => Host.Assets.Has(path) ? Host.Assets.Text(path) : null) is { } packaged
            ? (packaged, "") : null;
    }

    private static LevelDocument? ReadOfEvent(int number) =>
        Read($"{Packaged}{LevelPlan.Running!.PathOf(number)}", Host.Assets.Text);

    // A document that is broken or can't be won counts as missing: another form of the level may still be whole.
    private static LevelDocument? Read(string path, Func<string, string?> open)
    {
        if (open(path) is not { } text)
            return null;
        if (LevelReader.TryRead(text, out var document, out var refusal)
            && (refusal = LevelCheck.OutOfReach(document).FirstOrDefault()) is null)
        {
            return document;
        }
        Host.Log($"{path} can't be played: {refusal}.");
        return null;
    }
}
