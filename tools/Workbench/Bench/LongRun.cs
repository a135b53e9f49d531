using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Workbench.Live;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// What a thousand levels in one run leave behind that ten don't. The player of "live" plays them through all their
/// windows, and is counted each time in the main menu.
/// </summary>
internal static class LongRun
{
    public static IEnumerable<Figure> Measure()
    {
        var persona = new Persona { Level = 45, Curiosity = 0.1, Spending = 0.1 };
        using var life = new Life(
            new(persona, seed: 1, new(2026, 6, 1, 8, 0, 0, DateTimeKind.Utc)),
            persona,
            seed: 1,
            hasFaults: false,
            null);
        life.Computer.Install(persona.Level);
        life.Computer.Start();

        var early = CountAfter(life, 10);
        var late = CountAfter(life, 1000);

        // The menu differs by a few dozen parts with its shape and the login, and the level records take a few MB.
        // One thing forgotten in every level is ten times these bounds.
        yield return More("objects", early.Objects, late.Objects, bound: 100, "");
        yield return More("tasks and subscriptions", early.Work, late.Work, bound: 100, "");
        yield return More("memory", early.Megabytes, late.Megabytes, bound: 8, "MB");

        static Figure More(string what, double early, double late, double bound, string unit) =>
            new($"{what} after 1000 levels, over {early:0}", late - early, bound, unit);
    }

    private static (int Objects, int Work, double Megabytes) CountAfter(Life life, int levels)
    {
        var (host, counts) = (life.Computer.Host, life.Diary.Counts);
        while (counts.GetValueOrDefault("levels won") + counts.GetValueOrDefault("levels lost") < levels)
        {
            life.Player.Act();
            if (LifeController.Instance.LivesCount == 0)
                life.Computer.Pass(TimeSpan.FromHours(1));
        }
        life.Player.GoToMenu();
        life.Computer.Wait(30);
        life.Computer.Write();
        return (host.LiveObjects, host.LiveWork, GC.GetTotalMemory(forceFullCollection: true) / 1048576.0);
    }
}
