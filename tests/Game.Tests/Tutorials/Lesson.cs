using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tutorials;

namespace Marrowbloom.Game.Tests.Tutorials;

/// <summary>A level on its real screen, played by a player who does what the hand shows.</summary>
internal sealed class Lesson
{
    private Lesson(GameHost host, List<string> log) => (Host, Log) = (host, log);

    public GameHost Host { get; }

    public List<string> Log { get; }

    /// <summary>A board to open in place of the level's own.</summary>
    public LevelDocument? Trial { get; set; }

    public GamePlayUI Screen { get; private set; } = null!;

    public GamePlay Level => Screen.Level!;

    public BoardView Board => Level.Object.Get<BoardView>()!;

    public Tutorial? Tutorial => Level.Object.Get<Tutorial>();

    public HelpBox? Box => All<HelpBox>(StackManager.Instance.PeekScreen()!.Object).SingleOrDefault();

    public BlackBgHelp? Mask => All<BlackBgHelp>(Screen.Object).SingleOrDefault();

    public PointingHand? Hand => All<PointingHand>(Screen.Object).SingleOrDefault();

    public bool IsRevealing =>
        Tutorial is { Step: > 0 } tutorial && tutorial.Steps[tutorial.Step - 1].Reveals;

    public static Lesson Open(int level, int width = 540, int height = 960, ulong seed = 1)
    {
        var log = new List<string>();
        var device = new DeviceFacts { Width = width, Height = height };
        var host = new GameHost(new HostOptions { Seed = seed, Device = device, Log = log.Add });
        GameStart.Prepare(host);
        var lesson = new Lesson(host, log);
        lesson.Start(level);
        return lesson;
    }

    public static IEnumerable<T> All<T>(GameObject from)
        where T : GameObject
    {
        if (from is T found)
            yield return found;
        for (var i = 0; i < from.Children.Count; i++)
        {
            foreach (var below in All<T>(from.Children[i]))
                yield return below;
        }
    }

    /// <summary>Opens a level and waits until its play begins.</summary>
    public void Start(int level, params PowerDetails[] boosters)
    {
        UserProfile.CurrentLevel = level;
        Screen = StackManager.Instance.SpawnUIScreen<GamePlayUI>("GamePlay", window =>
            (window.Boosters, window.Trial) = (boosters, Trial))!;
        var hasOpened = false;
        Level.Opened.Connect(Level, () => hasOpened = true);
        Assert.True(Host.RunUntil(() => hasOpened, 10));
    }

    /// <summary>The tutorial, or a failure that tells why the level began without it.</summary>
    public Tutorial Begun()
    {
        Assert.True(Tutorial is not null, string.Join('\n', Log));
        return Tutorial;
    }

    public void Leave()
    {
        StackManager.Instance.Take(Screen);
        Host.Run(1);
    }

    /// <summary>Waits until the player may tap.</summary>
    public void Rest() => Assert.True(
        Host.RunUntil(() => Level.Input.IsOpen || Level.Outcome is not null, 30), "the board is the player's again");

    /// <summary>Taps where the hand points, any group in a free move, anywhere in a step that only shows.</summary>
    public void Follow() => Tap(IsRevealing ? Board.Object.WorldPosition
        : Hand is null && Tutorial!.Steps[Tutorial.Step] is { AfterFreeMove: true } or { Awaits.Length: > 0 }
        ? PlaceOf(Level.Grid.UsableCells.First(MatchIndicator.IsMove)).Middle
        : Hand!.WorldPosition);

    /// <summary>Makes any move, unless this step has begun.</summary>
    public bool PlayUnled(int step)
    {
        Rest();
        Host.Run(1);
        if (Tutorial!.Step == step)
            return false;
        Tap(Level.Grid.UsableCells.First(MatchIndicator.IsMove));
        return true;
    }

    /// <summary>Closes the window that a tutorial has opened over the level, if one is open.</summary>
    public bool CloseWindow()
    {
        if (StackManager.Instance.PeekScreen() == Screen)
            return false;
        Host.Back();
        Host.Run(1);
        return true;
    }

    /// <summary>Presses the back key, and closes what that has opened.</summary>
    public void PressBackAndReturn()
    {
        Host.Back();
        Host.Run(1.5);
        CloseWindow();
    }

    public void Tap(BlockManager cell) => Tap(PlaceOf(cell).Middle);

    /// <summary>Where a cell is in the world.</summary>
    public Box PlaceOf(BlockManager cell)
    {
        var middle = Level.Grid.PlaceOf(cell);
        return new Box(middle - new Vector2(0.5f), middle + new Vector2(0.5f)).Under(Board.Object.WorldMatrix);
    }

    /// <summary>What the step's words, their picture and Marlo cover, without the air around him.</summary>
    public IEnumerable<Box> Covered()
    {
        if (Box is null)
            yield break;
        var marlo = All<Marlo>(Box!).Single();
        var bubble = All<SpeechBubble>(Box!).Single();
        yield return bubble.Box.Under(bubble.WorldMatrix);
        var step = Tutorial!.Steps[Tutorial.Step - 1];
        foreach (var picture in All<UiImage>(bubble).Where(image => image.Sprite?.Name == step.Picture))
            yield return picture.Box.Under(picture.WorldMatrix);
        yield return marlo.Box.Grown(new(marlo.Size.X * -0.14f, marlo.Size.Y * -0.06f)).Under(marlo.WorldMatrix);
    }

    public void Tap(Vector2 world)
    {
        var place = Host.View.ToPixels(world);
        Host.Tap(place.X, place.Y);
    }
}
