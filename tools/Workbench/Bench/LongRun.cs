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
        using var life = new Life(persona, seed: 1, new(2026, 6, 1, 8, 0, 0, DateTimeKind.Utc), hasFaults: false, null);
        life.Computer.Install(persona.Level);
        life.Computer.Start();

        var early = CountAfter(life, 10);
        var late = CountAfter(life, 1000);

        // one thing forgotten in every twentieth level is beyond these bounds
        yield return new Figure($"objects after 1000 levels, over {early.Objects} after 10", late.Objects - early.Objects, 40, "");
        yield return new Figure($"tasks, timers and subscriptions, over {early.Work}", late.Work - early.Work, 40, "");
        yield return new Figure($"memory, over {early.Megabytes:0} MB", late.Megabytes - early.Megabytes, 5, "MB");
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
