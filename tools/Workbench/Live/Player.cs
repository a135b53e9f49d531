using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Map.SidePanel;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Age;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Pause;
using Marrowbloom.Game.Screens.Privacy;
using Marrowbloom.Game.Screens.Quit;
using Marrowbloom.Game.Screens.Rescue;
using Marrowbloom.Services.Local.Friends;
using Marrowbloom.Services.Local.HouseAdverts;
using Marrowbloom.Services.Local.Till;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live;

/// <summary>
/// Somebody who mostly takes the button that leads on, and in between presses whatever there is, turns the window and
/// looks away. They know no window by heart but the few in which something must be typed, paid or waited for.
/// </summary>
internal sealed partial class Player(Computer computer, Hand hand, Persona persona, RandomStream chance)
{
    // who has pressed so many buttons since they saw the map or a board has had enough of it
    private const int LongestErrand = 14;

    private static readonly (int Width, int Height)[] Sizes = [(640, 1136), (1280, 720), (540, 1170), (1024, 768)];
    private static readonly string[] Words = ["Robin", "robin@example.org", "<size=90>Zoë", " "];

    private readonly Dictionary<string, int> _presses = [];
    private readonly Patience _patience = new(computer);
    private int _errand;

    /// <summary>They have left by the game's own button.</summary>
    public bool HasQuit => Host.Shell is SilentShell { IsWindowClosed: true };

    private static Window? Top => StackManager.Instance.PeekScreen();

    private GameHost Host => computer.Host;

    private bool IsAtMap => Top is EpisodeScreen && Host.Gate.IsOpen;

    /// <summary>
    /// Plays so long. Most finish their level then; some go to the map at once, or leave where they are.
    /// </summary>
    public void Play(double seconds)
    {
        var end = Host.Clock.Game + seconds;
        var ending = chance.Next(10);
        while (!HasQuit && (Host.Clock.Game < end || (ending > 3 && !IsAtMap && Host.Clock.Game < end + 200)))
            Act();
        if (ending > 1)
            GoToMap();
    }

    /// <summary>Stays on the map and takes all that comes.</summary>
    public void Collect(double seconds)
    {
        for (var (rest, waits) = (0, 0); rest < seconds && !HasQuit; computer.Wait(1))
        {
            (rest, waits) = IsAtMap ? (rest + 1, 0) : (rest, waits + 1);
            if (waits > 40 || Top is EnterAge or BoostScreen or GamePlayUI)
                GoToMap();
            else if (!IsAtMap && hand.Buttons().Find(IsGreen) is { } accept)
                Press(accept);
            else if (!IsAtMap && waits % 6 == 0)
                hand.Back();
        }
    }

    public void GoToMenu()
    {
        while (Top is not MainScene)
        {
            GoToMap();
            hand.Back();
        }
    }

    /// <summary>Lets somebody else who has played here have the computer. False: nobody can connect any more.</summary>
    public bool GiveWayTo(string name)
    {
        FacebookManager.Logout();
        FacebookManager.Login();
        computer.Wait(5, until: () => Top is LocalLogin);
        if (Top is not LocalLogin)
            return false;
        Write(name);
        while (Top is LocalLogin)
        {
            Press(hand.Buttons().Find(IsGreen));
            computer.Wait(1);
        }
        computer.Wait(15);
        return true;
    }

    /// <summary>Does one thing, and waits a moment.</summary>
    public void Act()
    {
        if (_patience.IsWornOut())
        {
            GoToMap();
            hand.Back();
        }
        else if (!Disturb())
        {
            UseWindow();
        }

        // mostly they wait until they may, sometimes they don't
        computer.Wait(chance.Next(10) < 3 ? Computer.Step : chance.Next(0.1f, Top is GamePlayUI ? 0.2f : 1f));
        if (chance.NextDouble() >= persona.Curiosity / 2)
            computer.Wait(5, until: () => Host.Gate.IsOpen || Top is { IgnoresGate: true });
    }

    /// <summary>
    /// Goes back until the map takes taps. Where the back key is no help, each button is tried in turn.
    /// </summary>
    private void GoToMap()
    {
        var tried = new Dictionary<string, int>();
        (Window? Window, int Tries) here = default;
        for (var tries = 0; !IsAtMap && !HasQuit; computer.Wait(0.3))
        {
            _patience.Check(tries);
            if (here.Window != Top)
            {
                // its buttons take no tap that may have been meant for what stood there before
                here = (Top, 0);
                computer.Wait(0.7);
                continue;
            }

            var buttons = hand.Buttons();
            if (!Host.Gate.IsOpen && buttons.Count == 0)
                continue;
            tries++;
            here = (Top, here.Window == Top ? here.Tries + 1 : 1);
            var leadsIntoLevel = Top is GamePaused or QuitConfirmLevel or LevelTournament_QuitConfirmLevel;
            if (Top is EnterAge or MainScene || (Top is GamePlayUI && here.Tries % 2 == 0))
            {
                UseWindow(isCurious: false);
            }
            else if (buttons.Count == 0 || (!leadsIntoLevel && here.Tries % 4 < 3))
            {
                hand.Back();
            }
            else
            {
                var button = buttons.MinBy(button => tried.GetValueOrDefault(KeyOf(button)))!;
                tried[KeyOf(button)] = tried.GetValueOrDefault(KeyOf(button)) + 1;
                Press(button);
            }
        }
        _errand = 0;
    }

    private static string KeyOf(GameObject button) => $"{Top?.Name} {Hand.NameOf(button)}";

    private static bool IsGreen(GameObject button) =>
        button is TextButton { Face.Sprite.Name: var picture } && picture == ButtonLook.Green.Picture;

    private bool Disturb()
    {
        if (chance.NextDouble() >= persona.Curiosity / (Top is GamePlayUI ? 20 : 4))
            return false;
        switch (chance.Next(8))
        {
            case 0:
                var (width, height) = chance.Pick(Sizes);
                hand.Resize(width, height);
                break;
            case 1 or 2:
                hand.LookAway(chance.Pick([1, 20, 200, 700, 4000]));
                break;
            case 3 or 4:
                hand.Scroll(chance.Next(-6f, 6f));
                break;
            default:
                hand.Back();
                break;
        }
        return true;
    }

    private void UseWindow() => UseWindow(isCurious: chance.NextDouble() < persona.Curiosity);

    private void UseWindow(bool isCurious)
    {
        _errand = Top is EpisodeScreen or GamePlayUI ? 0 : _errand + 1;
        switch (Top)
        {
            case GamePlayUI { Level: { } level } screen when !isCurious || chance.Next(8) > 0:
                Move(screen, level);
                break;
            case EnterAge:
                hand.Type($"\b{persona.Age}");
                Press(hand.Buttons().Find(IsGreen));
                break;
            case LocalLogin { IsAsking: false } when !isCurious:
                Write(chance.Pick(persona.Names));
                Press(hand.Buttons().Find(IsGreen));
                break;
            case TipWindow when !isCurious:
                computer.Wait(7, until: () => Top is not TipWindow);
                break;
            case TillWindow when chance.NextDouble() >= persona.Spending:
                hand.Back();
                break;
            case not (null or MainScene or TillWindow) when _errand > LongestErrand && chance.Next(3) > 0:
                hand.Back();
                break;
            case { } window when !isCurious || window is TillWindow:
                GoOn(window);
                break;
            default:
                Press(Unfamiliar(hand.Buttons()));
                break;
        }
    }

    // the way on may show only when a wheel turns or a box has opened
    private void GoOn(Window window)
    {
        for (var waits = 0; Top == window; waits++)
        {
            var buttons = hand.Buttons();
            if (WayOn(buttons) is var way && (way is not null || waits == 3))
            {
                Press(way ?? Unfamiliar(buttons));
                return;
            }
            computer.Wait(1);
        }
    }

    private GameObject? WayOn(List<GameObject> buttons) => Top switch
    {
        EpisodeScreen when UserProfile.IsMainMap && chance.NextDouble() < persona.Eagerness =>
            Unfamiliar(buttons.FindAll(button => button is EventButton)),
        EpisodeScreen when persona.Names.Count > 1 && chance.Next(8) == 0 =>
            buttons.Find(button => button.Name == SettingsContent.ScreenName),
        SettingsContent when persona.Names.Count > 1 && _errand < 4 =>
            Unfamiliar(buttons.FindAll(button => button is TextButton)),
        EpisodeScreen => buttons.Find(button => button.Parent is FrameButton)
            ?? buttons.OfType<LevelButton>().MaxBy(NumberOf),
        RescueScreenNew when chance.Next(2) == 0 => Unfamiliar(buttons),
        RescueScreenNew => buttons.Find(button => button is TextButton { Price: > 0 and var price }
            && (price <= UserProfile.CoinBalance ? chance.Next(3) > 0 : chance.NextDouble() < persona.Spending))
            ?? buttons.Find(button => button.Name == "ui/round-close"),
        _ => Unfamiliar(buttons.FindAll(button => IsGreen(button) && !IsEmptyForm(buttons))),
    };

    private static int NumberOf(LevelButton button) =>
        StoredText.Whole(button.Face.Children.OfType<UiText>().First().Text);

    private static bool IsEmptyForm(List<GameObject> buttons) =>
        buttons.Exists(button => button is UiField { Text: "" });

    // the less often a button was pressed, the more it tempts; all levels of the map count as one
    private GameObject? Unfamiliar(List<GameObject> buttons)
    {
        if (buttons.Count == 0)
            return null;
        var levels = buttons.Count(button => button is LevelButton);
        return buttons[chance.PickWeighted(buttons.ConvertAll(button =>
            1 + 200 / (button is LevelButton ? 8 * levels : 1 + _presses.GetValueOrDefault(KeyOf(button)))))];
    }

    private void Press(GameObject? button)
    {
        if (button is null)
            return;
        if (Top is PersonalizeScreen && IsGreen(button) && !persona.Agrees)
        {
            hand.Back();
            return;
        }
        _presses[KeyOf(button)] = _presses.GetValueOrDefault(KeyOf(button)) + 1;
        hand.Tap(button);
        if (Host.Input.Focused == button)
            Write(chance.Pick(Top is LocalLogin ? persona.Names : Words));
    }

    private void Write(string text) => hand.Type(new string('\b', Host.Input.Focused?.Text.Length ?? 0) + text);
}
