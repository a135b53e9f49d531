/*
 * Runs one `shot` command: it turns the command line into a game scene and gives back a picture, a
 * series, a sound file or a live window. `Run` first hands contact sheets to `ContactSheets`;
 * otherwise it builds a host, lets `Open` put the scene up, steps the host's time forward, and
 * then draws or saves the recording. `Open` also serves the windowed run, so both show the same
 * scene for the same options. The number it returns is how long the host must run before the scene
 * is worth photographing. Bad option values end in a `UsageException`.
 */
using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tutorials.Lessons;
using Marrowbloom.Services;
using Marrowbloom.Workbench.Gallery;

namespace Marrowbloom.Workbench.Shot;

/// <summary>Photographs or records the game without a window, by the real renderer; or shows the scene in one.</summary>
internal sealed class ShotVerb : IVerb
{
    /// <summary>
    /// Keys are matched whole and case-sensitively against `--window`, suffix included, before the
    /// window samples are searched.
    /// </summary>
    private static readonly Dictionary<string, Action<GameHost>> Galleries = new()
    {
        ["Gallery"] = GalleryScene.Build,
        ["Gallery:spare"] = SpareParts.Build,
        ["Showcase"] = Showcase.Build,
        ["Gallery:ornaments"] = SpareOrnaments.Build,
    };

    public string Name => "shot";

    public string Usage =>
        "[--window NAME[:LOOK]|Gallery[:spare|:ornaments]|Showcase] [--level 12 [--lesson swap]] [--file SKETCH.txt] " +
        "[--at 3.0] [--taps \"3,4 Hammer 5,6 3,4=Bomb\"] [--moves 5] " +
        "[--frames 8 [--step 0.05]] [--size 1080x1920] [--lang DE] [--colour-blind [protanopia|tritanopia|grey]] " +
        "[--reached 20] [--wheel -5] [--now 2026-06-11] [--set NAME=VALUE]... " +
        "--out FILE.png|FILE.wav (without: in a window)\n" +
        "  shot --section 12 | --theme 12 --out FILE.png\n" +
        "  shot --all-lessons [2,134] [--lang DE] --out FOLDER\n" +
        "  shot --all-windows [WORD,WORD] [--lang DE] [--colour-blind] [--set NAME=VALUE]... --out FOLDER";

    /// <summary>
    /// The first matching mode wins, in the order tested here, so `--all-windows` beats
    /// `--section`. The result is true only if the chosen way of working succeeded.
    /// </summary>
    public bool Run(Arguments arguments)
    {
        if (arguments.Has("all-windows"))
            return new ContactSheets(arguments, host => Prepare(host, arguments)).Save(arguments.Needed("out"));
        if (arguments.Has("all-lessons"))
            return new ContactSheets(arguments, host => Prepare(host, arguments)).SaveLessons(arguments.Needed("out"));
        if (arguments.Has("section"))
        {
            return new ContactSheets(arguments, host => Prepare(host, arguments))
                .SaveSection(arguments.Whole("section", 1), arguments.Needed("out"));
        }

        if (arguments.Has("theme"))
        {
            return new ContactSheets(arguments, host => Prepare(host, arguments))
                .SaveTheme(arguments.Whole("theme", 5), arguments.Needed("out"));
        }

        if (!arguments.Has("out"))
        {
            // The window's clock keeps ticking: only the distance to `--now` is fixed here. A
            // start 48 hours ahead makes every reading 48 hours later than the real time.
            var ahead = StartOf(arguments) is { } start ? start - DateTime.UtcNow : TimeSpan.Zero;
            var options = new DesktopOptions { Title = "Workbench", ReadTime = () => DateTimeOffset.Now + ahead };
            return DesktopGame.Run(options, host => Open(host, arguments)) == 0;
        }

        var file = arguments.Needed("out");
        var (width, height) = arguments.Pair("size", 'x', (1080, 1920));
        var eyes = Eyes.Of(arguments);
        var faults = 0;
        // Stays null unless the output is a .wav, and this null later decides between saving sound
        // and drawing pictures.
        var recorder = IsSound(file) ? new Recorder(Console.WriteLine) : null;
        var host = new GameHost(new HostOptions
        {
            IsHeadless = false,
            StartUtc = StartOf(arguments) ?? new HostOptions().StartUtc,
            Device = new DeviceFacts { Width = width, Height = height },
            OpenSound = () => recorder,
            Log = line =>
            {
                // Each logged line counts as a fault, so a single one makes `Run` return false
                // even though the pictures are still written.
                faults++;
                Console.Error.WriteLine(line);
            },
        });

        var seconds = Open(host, arguments);
        // With `--window` as well, `Open` has already played the taps beneath the window; playing
        // them here would repeat them.
        if (HasLevel(arguments) && !arguments.Has("window"))
        {
            LevelStage.Play(host, arguments.Text("taps") ?? "");
            LevelStage.PlayOn(host, arguments.Whole("moves", 0));
        }

        // a series begins with what was done last; a single picture waits until all has come to rest
        var isSeries = arguments.Has("frames");
        // With a level, `--taps` are moves for `LevelStage`; without one they are pixel positions
        // such as "540,960", tapped after the scene has had its time.
        var pixelTaps = HasLevel(arguments) ? "" : arguments.Text("taps") ?? "";
        // `--at` overrides the default. A series without pixel taps starts at 0 to catch the
        // opening; one with pixel taps first waits the full `seconds`, so that there is something
        // to tap.
        host.Run(arguments.Number("at", isSeries && pixelTaps.Length == 0 ? 0 : seconds));
        TapPixels(host, pixelTaps, restAfterLast: isSeries ? 0 : 1);
        if (arguments.Has("wheel"))
        {
            host.Input.Wheel((float)arguments.Number("wheel", 0));
            host.Run(0.5);
        }

        // `Save` stands first so that the recording is written even when faults were logged.
        if (recorder is not null)
            return recorder.Save(file) && faults == 0;
        using var screen = new OffScreen();
        var frames = arguments.Whole("frames", 1);
        for (var i = 1; i <= frames; i++)
        {
            // One frame keeps the given name; eight frames of shot.png become shot-01.png to
            // shot-08.png.
            var name = frames == 1 ? file : $"{Path.ChangeExtension(file, null)}-{i:00}.png";
            screen.Draw(host.Draw());
            var pixels = screen.ReadPixels();
            eyes?.See(pixels);
            screen.SavePng(name, pixels, width);
            Console.WriteLine($"{name} {width}x{height}");
            // Time moves on after the picture, so frame 1 shows the moment reached above. With 8
            // frames and a step of 0.05, the last is 0.35 seconds later.
            host.Run(arguments.Number("step", 0.05));
        }

        return faults == 0;
    }

    /// <summary>
    /// Null means no `--now` was given, and each caller then picks its own start; an unreadable
    /// date throws instead.
    /// </summary>
    private static DateTime? StartOf(Arguments arguments) => arguments.Text("now") is { } now
        ? StoredText.Date(now) ?? throw new UsageException($"--now {now} is no date")
        : null;

    private static bool HasLevel(Arguments arguments) => arguments.Has("level") || arguments.Has("file");

    private static bool IsSound(string file) =>
        Path.GetExtension(file).Equals(".wav", StringComparison.OrdinalIgnoreCase);

    /// <returns>Seconds after which all that was opened is there.</returns>
    private static double Open(GameHost host, Arguments arguments)
    {
        var name = arguments.Text("window");
        // Neither a window nor a level means the whole game is started as usual, with no sample
        // player or stage set up.
        if (name is null && !HasLevel(arguments))
        {
            host.Provide<IServices>(new GameServices { IsInline = true });
            GameStart.Begin(host, Settings(host, arguments));
            return 1;
        }

        Prepare(host, arguments);
        // The dictionary would throw on a null key, so a missing name is replaced by one that no
        // gallery has.
        if (Galleries.TryGetValue(name ?? "", out var gallery))
        {
            StackManager.Instance.SpawnUIScreen<MainScene>();
            gallery(host);
            return 1;
        }

        var sample = name is null ? null : FindSample(name);
        if (sample is not null && !HasLevel(arguments))
        {
            // Put off through the host's root, whereas the level path below calls it directly and
            // gives it a second before the level opens.
            if (arguments.Has("now"))
                host.Root.After(0, LookForEvents);
            SampleShow.Show(host, sample with { Reached = arguments.Whole("reached", sample.Reached) });
            return sample.Seconds;
        }

        // An explicit `--level` wins even beside `--file`. The level also serves as the progress
        // reached: `--level 12` alone gives a player at 12, while `--reached 20` changes only the
        // progress.
        var level = arguments.Whole("level", arguments.Has("file") ? LevelStage.Untaught : 1);
        SamplePlayer.Reach(arguments.Whole("reached", level));
        if (arguments.Has("now"))
        {
            LookForEvents();
            host.Run(1);
        }

        if (arguments.Text("lesson") is { } lesson)
        {
            LevelPlaces.Instance.Teach = lesson == "swap"
                ? PowerLevelHelp.TeachSwap
                : throw new UsageException($"there is no lesson '{lesson}'");
        }

        LevelStage.Open(level, arguments.Text("file") is { } file ? LevelFile.Read(file) : null);
        if (sample is null)
            return 1;
        // The moves come before the window opens, so it appears over the board they leave behind.
        LevelStage.Play(host, arguments.Text("taps") ?? "");
        SampleShow.Open(sample);
        return sample.Seconds;
    }

    /// <summary>Lets a grown-up player meet what calendar and constants have for that day.</summary>
    private static void LookForEvents()
    {
        // Age and constants are dealt with before the identity is fetched; the event check runs
        // only from that fetch's callback.
        SamplePlayer.TellAge();
        Constants.IsAgeAbove13 = true;
        RemoteConstants.Instance.GetAllConstantsValues();

        // a ranking takes only a player with an id
        CloudIdentity.FetchUserCognitoId().Watch(_ => EventCheck.Instance.CheckForTournaments());
    }

    /// <summary>
    /// Also passed to `ContactSheets` to ready its hosts. Services are provided before
    /// `GameStart.Prepare`, and the language is changed only after it.
    /// </summary>
    private static void Prepare(GameHost host, Arguments arguments)
    {
        host.Provide<IServices>(new GameServices { IsInline = true });
        GameStart.Prepare(host, Settings(host, arguments));
        if (arguments.Text("lang") is { } language)
            LocaleManager.Instance.ChangeLocale(FindLocale(language));
    }

    /// <summary>
    /// An exact `Name` beats a `ScreenName`, even one on an earlier sample. A miss throws and lists
    /// the known names.
    /// </summary>
    private static WindowSample FindSample(string name)
    {
        var samples = SampleShow.All();
        var names = string.Join(", ", samples.Select(sample => sample.Name));
        return samples.FirstOrDefault(sample => sample.Name == name)
            ?? samples.FirstOrDefault(sample => sample.ScreenName == name)
            ?? throw new UsageException($"there is no window '{name}' among {names}");
    }

    /// <summary>
    /// Values from `--set` precede the packaged fields. Only the first equals sign splits: "A=b=c"
    /// gives A and "b=c", "A=" gives an empty value, and "A" alone throws.
    /// </summary>
    private static VerificationDetails[] Settings(GameHost host, Arguments arguments) =>
    [
        .. arguments.All("set").Select(setting => setting.Split('=', 2) is [var name, var value]
            ? new VerificationDetails(name, value)
            : throw new UsageException($"--set {setting} is not NAME=VALUE")),
        .. KeyManager.PackagedFields(host.Assets),
    ];

    /// <summary>
    /// Each tap but the last is followed by one second of game time. The caller sets the final
    /// rest: 0 lets a series begin right at the last tap. An empty text taps nothing.
    /// </summary>
    private static void TapPixels(GameHost host, string taps, double restAfterLast)
    {
        var places = taps.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < places.Length; i++)
        {
            var (x, y) = Arguments.Pair(places[i], ',');
            host.Tap(x, y);
            host.Run(i < places.Length - 1 ? 1 : restAfterLast);
        }
    }

    /// <summary>
    /// Case is ignored, so "de" and "DE" find the same language.
    /// </summary>
    private static Locale FindLocale(string code) =>
        Locale.All.FirstOrDefault(locale => locale.LanguageLocale.Equals(code, StringComparison.OrdinalIgnoreCase))
        ?? throw new UsageException($"there is no language '{code}'");
}
