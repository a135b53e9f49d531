using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tutorials;
using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Growing.Planning;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Shot;

/// <summary>Draws windows, lessons or a section's levels side by side, each named and in a game of its own.</summary>
/// <param name="arguments">What the command line says.</param>
/// <param name="prepare">Starts each game as the command line asks.</param>
internal sealed class ContactSheets(Arguments arguments, Action<GameHost> prepare)
{
    private const int Gap = 6;
    private const double BoardStands = 7;

    private static readonly Form[] Forms = [new("portrait", 396, 704, 5, 2), new("landscape", 672, 378, 3, 4)];
    private static readonly Form Section = new("section", 300, 440, 6, 5) { Top = 86, Bottom = 70 };
    private static readonly TextStyle Caption = new() { Size = 30, RimWidth = 4 };

    private readonly AssetStore _assets = new(ContentFolder.Find(), downloaded: null, Console.Error.WriteLine);
    private readonly Eyes? _eyes = Eyes.Of(arguments);
    private int _faults;

    // lines at the top and at the bottom of each picture can be left out
    private sealed record Form(string Name, int Width, int Height, int Columns, int Rows)
    {
        public int Top { get; init; }

        public int Bottom { get; init; }

        public int Shown => Height - Top - Bottom;
    }

    private sealed record Scene(string Name, Action<GameHost> Show);

    /// <summary>Writes one sheet of a section's boards as they begin. True when there was no complaint.</summary>
    public bool SaveSection(int section, string file)
    {
        using var screen = new OffScreen();
        var levels = Enumerable.Range((section - 1) * LevelAims.SectionLevels + 1, LevelAims.SectionLevels)
            .Select(number => (Number: number, Path: $"Xmls/Levels/Level-{number}"))
            .Where(level => _assets.Has(level.Path));
        Scene[] scenes = [.. levels.Select(level => new Scene($"{level.Number}", host =>
        {
            SamplePlayer.Reach(level.Number);
            LevelStage.Open(level.Number, LevelReader.Read(_assets.Text(level.Path)!));
            host.Run(BoardStands);
        }))];
        if (scenes.Length == 0)
            throw new UsageException($"section {section} has no level");
        Save(screen, Section, scenes, file);
        return _faults == 0;
    }

    /// <summary>
    /// Writes one sheet of a theme's pictures as they are painted before anybody plays them, and says which can't be.
    /// </summary>
    public bool SaveTheme(int section, string file)
    {
        using var screen = new OffScreen();
        var designs = new Designs(Sources.Levels());
        var theme = designs.Themes.GetValueOrDefault(section)
            ?? throw new UsageException($"section {section} has no theme");
        var scenes = new List<Scene>();
        foreach (var picture in theme.Pictures)
        {
            var aim = LevelAims.OfMap(section * LevelAims.SectionLevels);
            if (picture != theme.Pictures[^1])
                aim = aim with { Role = Role.Normal };
            if (Growing.Painting.Painter.Preview(designs, Brief.Of(theme, picture, designs), aim) is not { } level)
            {
                Complain(picture.Name, "its elements don't fit");
                continue;
            }
            LevelCheck.Faults(level).ToList().ForEach(fault => Complain(picture.Name, fault));
            scenes.Add(new(picture.Name, host =>
            {
                SamplePlayer.Reach(aim.Number);
                LevelStage.Open(aim.Number, level);
                host.Run(BoardStands);
            }));
        }

        Save(screen, Section, [.. scenes], file);
        return _faults == 0;
    }

    /// <summary>Writes the sheets into the folder. True when no window had anything to complain of.</summary>
    public bool Save(string folder)
    {
        Directory.CreateDirectory(folder);
        prepare(new GameHost(new HostOptions { Assets = _assets }));
        var words = (arguments.Text("all-windows") ?? "").Split(',');
        var samples = SampleShow.All()
            .Where(sample => words.Any(word => sample.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
            .Select(sample => new Scene(sample.Name, host =>
            {
                SampleShow.Show(host, sample);
                host.Run(sample.Seconds);
            })).ToList();
        if (samples.Count == 0)
            throw new UsageException($"no window's name holds '{string.Join("' or '", words)}'");
        return Save(samples, folder);
    }

    /// <summary>Writes sheets of every step of the tutorials, and of the board that each leaves behind.</summary>
    public bool SaveLessons(string folder)
    {
        Directory.CreateDirectory(folder);
        var levels = (arguments.Text("all-lessons") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        prepare(new GameHost(new HostOptions { Assets = _assets }));
        var stage = LevelStage.Open(LevelStage.Untaught);
        List<Scene> steps =
        [
            .. from row in HelpLevelManager.Rows
            where levels.Length == 0 || levels.Contains($"{row.HelpLevel}")
            orderby row.HelpLevel
            let count = row.Make(stage).Steps.Count
            from step in Enumerable.Range(1, count + 1)
            select new Scene($"{row.HelpLevel}: {(step > count ? "end" : step)}", host =>
            {
                SamplePlayer.Reach(row.HelpLevel);
                LevelStage.Open(row.HelpLevel);
                LevelStage.FollowLesson(host, step);
            }),
        ];
        if (steps.Count == 0)
            throw new UsageException("none of these levels has a tutorial");
        return Save(steps, folder);
    }

    private bool Save(List<Scene> scenes, string folder)
    {
        using var screen = new OffScreen();
        foreach (var form in Forms)
        {
            foreach (var (number, some) in scenes.Chunk(form.Columns * form.Rows).Index())
                Save(screen, form, some, Path.Combine(folder, $"{form.Name}-{number + 1:00}.png"));
        }

        return _faults == 0;
    }

    private void Save(OffScreen screen, Form form, Scene[] samples, string file)
    {
        var width = Math.Min(form.Columns, samples.Length) * (form.Width + Gap) - Gap;
        var height = ((samples.Length - 1) / form.Columns + 1) * (form.Shown + Gap) - Gap;
        var sheet = new byte[width * height * 4];
        Array.Fill(sheet, byte.MaxValue);
        foreach (var (place, sample) in samples.Index())
        {
            screen.Draw(Draw(sample, form));
            var pixels = screen.ReadPixels();
            var (left, top) = (place % form.Columns * (form.Width + Gap), place / form.Columns * (form.Shown + Gap));
            for (var y = 0; y < form.Shown; y++)
                Array.Copy(pixels, (form.Top + y) * form.Width * 4, sheet, ((top + y) * width + left) * 4, form.Width * 4);
        }

        _eyes?.See(sheet);
        screen.SavePng(file, sheet, width);
        Console.WriteLine($"{file} {string.Join(", ", samples.Select(sample => sample.Name))}");
    }

    private DrawList Draw(Scene sample, Form form)
    {
        var host = new GameHost(new HostOptions
        {
            IsHeadless = false,
            Assets = _assets,
            Device = new DeviceFacts { Width = form.Width, Height = form.Height },
            Log = line => Complain(sample.Name, line),
        });
        prepare(host);
        sample.Show(host);
        var canvas = new UiCanvas(host.Root) { Layer = Layer.Loading };
        _ = new UiText(canvas, sample.Name, Caption)
        {
            Hugs = true,
            Anchor = At.BottomLeft,
            Pivot = At.BottomLeft,
            Position = new(10, 2 + form.Bottom * canvas.Size.Y / form.Height),
        };
        return host.Draw();
    }

    private void Complain(string name, string what)
    {
        _faults++;
        Console.Error.WriteLine($"{name}: {what}");
    }
}
