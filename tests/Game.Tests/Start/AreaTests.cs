using System.Reflection;
using System.Text.RegularExpressions;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Start;

public sealed class AreaTests
{
    private const BindingFlags Inherited = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    // calls go down this list; folders of one step may use each other, but never in a circle
    private static readonly string[][] Steps =
    [
        ["Spare"],
        ["Start"],
        ["Store", "Events", "Tournaments", "Social", "Tutorials", "Creator"],
        ["Map"],
        ["Screens"],
        ["Cloud"],
        ["Levels"],
        ["Profile"],
        ["App"],
    ];

    [Fact]
    public void The_folders_of_the_game_call_downwards_only()
    {
        var uses = (
            from folder in Sources("Game").GetDirectories()
            from file in folder.GetFiles("*.cs", SearchOption.AllDirectories)
            from used in FoldersNamedIn(File.ReadAllText(file.FullName))
            select (From: folder.Name, To: used, File: file.Name)).ToList();

        Assert.Contains(uses, use => use is { From: "Map", To: "Screens" });
        Assert.Empty(uses.Where(use => StepOf(use.From) < 0 || StepOf(use.To) < StepOf(use.From)).Distinct());

        // what uses nothing that is left is taken away, until only circles remain
        var left = uses.Where(use => use.From != use.To).ToList();
        for (var round = 0; round < Steps.Sum(step => step.Length); round++)
        {
            var users = left.Select(use => use.From).ToHashSet();
            left.RemoveAll(use => !users.Contains(use.To));
        }

        Assert.Empty(left.Where(use => StepOf(use.From) == StepOf(use.To)).Distinct());
    }

    [Fact]
    public void Nothing_that_runs_uses_what_is_spare()
    {
        var users = Sources().GetFiles("*.cs", SearchOption.AllDirectories)
            .Where(file => Regex.IsMatch(File.ReadAllText(file.FullName), @"\bSpare[.;]"))
            .ToLookup(file => file.Directory!.FullName.Split(Path.DirectorySeparatorChar).Contains("Spare"));
        Assert.NotEmpty(users[true]);
        Assert.Empty(users[false]);
    }

    [Fact]
    public void All_areas_take_one_step_before_the_next_and_one_that_is_off_takes_none()
    {
        var steps = new List<string>();
        Managers.Make(new GameHost(), null, new Noting("a", steps), new Noting("off", steps), new Noting("b", steps));
        Assert.Equal("a managers, b managers, a windows, b windows, a places, b places, a load, b load", string.Join(", ", steps));
    }

    [Fact]
    public void Every_area_is_listed_and_every_window_that_has_a_name_is_registered()
    {
        GameStart.Prepare(new GameHost());
        var areas = Areas.All(keys: null);
        Array.ForEach(Array.FindAll(areas, area => !area.IsOn), area => area.AddWindows(StackManager.Instance));

        var all = typeof(Area).Assembly.GetTypes().Where(type => !type.IsAbstract).ToList();
        Assert.Empty(all.Where(type => type.IsAssignableTo(typeof(Area))).Except(areas.Select(area => area.GetType())));
        Assert.Empty(all.Where(type => type.IsAssignableTo(typeof(INamedWindow)))
            .Select(type => (string)type.GetProperty(nameof(INamedWindow.ScreenName), Inherited)!.GetValue(null)!)
            .Except(StackManager.Instance.Names));
    }

    private static DirectoryInfo Sources(string project = "")
    {
        var game = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(game.FullName, "Marrowbloom.slnx")))
            game = game.Parent!;
        return new(Path.Combine(game.FullName, "src", project));
    }

    private static int StepOf(string folder) => Array.FindIndex(Steps, step => step.Contains(folder));

    private static IEnumerable<string> FoldersNamedIn(string code) =>
        Regex.Matches(code, @"Marrowbloom\.Game\.(\w+)").Select(match => match.Groups[1].Value);

    private sealed class Noting(string name, List<string> steps) : Area
    {
        public override bool IsOn => name != "off";

        public override void AddManagers(GameObject managers) => steps.Add($"{name} managers");

        public override void AddWindows(StackManager stack) => steps.Add($"{name} windows");

        public override void TakePlaces(GameObject managers) => steps.Add($"{name} places");

        public override void Load() => steps.Add($"{name} load");
    }
}
