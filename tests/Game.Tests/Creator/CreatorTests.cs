/*
 * Checks the level designer's tools: picking and playing level files from the data folder, winning
 * by a key, and replacing those files from a web location. The level files or the faked service
 * are set up first, then Start prepares the game with the tools enabled, and the tests tap words
 * on the screen as a person would. Window changes are read from the static StackManager and the
 * running level from LevelFlow, so a test lets the host run between a tap and its check. The test
 * for an ordinary player uses a PlayedGame of its own instead.
 */
using System.Text;
using Marrowbloom.Board;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Creator;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.App;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Creator;

public sealed class CreatorTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("creator").FullName;
    private readonly GameHost _host;

    public CreatorTests() => _host = new GameHost(new HostOptions { DataFolder = _folder, Log = _ => { } });

    private static Window? Top => StackManager.Instance.PeekScreen();

    /// <summary>
    /// Sorted, because the order in which a directory lists its files is not guaranteed and a test
    /// compares the whole list.
    /// </summary>
    private IEnumerable<string?> Documents => Directory.GetFiles(_folder, "Level-*").Select(Path.GetFileName).Order();

    public void Dispose()
    {
        // The host is stopped before its data folder goes, as it may still have files to write
        // there.
        _host.Quit();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_designer_plays_a_form_steps_on_and_wins_by_the_key_and_nothing_is_saved()
    {
        // The two files differ in their moves, so MoveCount tells below which of them was really
        // loaded.
        File.WriteAllText(Path.Combine(_folder, "Level-12_SPL.xml"), Level(moves: 7));
        File.WriteAllText(Path.Combine(_folder, "Level-13_SPL.xml"), Level(moves: 3));
        Start();
        OpenTool("Select");
        Tap("Plain", "_SPL", "Play");
        Assert.True(_host.Says("The data folder has no readable Level-1_SPL.xml."));

        // Text that is no level number leaves CurrentLevel at 1 and doesn't become part of a file
        // name.
        Retype("../x");
        Assert.Equal(1, UserProfile.CurrentLevel);
        Retype("12");
        Tap("Play");
        Assert.Equal((12, 7), (Playing().Number, Playing().MoveCount));
        OpenTool("Select");
        Tap("Next");
        Assert.Equal((13, 3), (Playing().Number, Playing().MoveCount));

        _host.Input.Keypad(1);
        Assert.True(_host.RunUntil(() => Top?.Name == "LevelComplete"));
        // Flushed first, so that a save still waiting to be written would be found by the check.
        _host.Files.Flush();
        Assert.False(_host.Files.Has("UserData.xml") || _host.Files.Has("LevelData.xml"));

        // With this switched on, closing the result leads back to the menu.
        ScreenPreferences.EnableSortFlow.Value = true;
        Top!.Close();
        Assert.Equal("MainMenu", Top?.Name);
    }

    /// <summary>
    /// The profile is new, so both numbers lie beyond what the player has unlocked.
    /// </summary>
    [Theory]
    [InlineData(12)]
    [InlineData(3000)]
    public void The_result_leads_on_to_the_next_level_though_the_map_has_not_come_so_far(int number)
    {
        File.WriteAllText(Path.Combine(_folder, $"Level-{number}.xml"), Level(moves: 1));
        File.WriteAllText(Path.Combine(_folder, $"Level-{number + 1}.xml"), Level(moves: 3));
        Start();
        OpenTool("Select");
        Retype($"{number}");
        Tap("Play");
        Playing();
        _host.Input.Keypad(1);
        Assert.True(_host.RunUntil(() => Top?.Name == "LevelComplete"));
        _host.Run(3);
        Tap("Next");
        Assert.True(_host.RunUntil(() => Top?.Name == "BoostScreen"));
        _host.Run(1);
        Tap("Play");

        // The next file has 3 moves where the played one has 1, so replaying the same level would
        // fail here.
        Assert.Equal((number + 1, 3), (Playing().Number, Playing().MoveCount));
    }

    [Fact]
    public void The_short_path_leads_from_the_menu_into_a_level_with_all_powers_that_no_absence_pauses()
    {
        File.WriteAllText(Path.Combine(_folder, "Level-2.xml"), Level(moves: 7));
        Start();
        UserProfile.CurrentLevel = 2;
        // With this switched on, Play goes from the menu straight into the level, without the
        // BoostScreen that the ordinary way shows.
        ScreenPreferences.EnableSortFlow.Value = true;
        Tap("Play");
        var level = Playing();
        // Coming back from a pause must leave the level on top, with no pause window over it and
        // no move lost.
        _host.Pause();
        _host.Resume();
        _host.Run(2);

        Assert.Equal(7, level.MoveCount);
        Assert.True(level.Profile.IsUnlocked(PanelPower.VerticalRocket));
        Assert.IsType<GamePlayUI>(Top);
    }

    [Fact]
    public void A_player_has_no_tools_and_no_winning_key()
    {
        using var game = new PlayedGame(1, Sketch(moves: 5));
        game.Play();
        // The key that wins for a designer does nothing here: after 10 seconds there is still no
        // outcome and all 5 moves are left.
        game.Host.Input.Keypad(1);
        game.Host.Run(10);

        Assert.Equal((null, 5), (game.Level.Outcome, game.Level.MoveCount));
        Assert.DoesNotContain(LevelSelector.ScreenName, StackManager.Instance.Names);
    }

    [Fact]
    public void Replacing_stores_only_what_is_a_level()
    {
        // Of the range 5 to 6, the files 5 and 6_H are levels, 6 is a web page and 5_H is missing.
        // Level 7 would be served but lies outside the range, so storing it would show a wrong
        // end.
        var manager = Serve(path => path switch
        {
            "Levels/Level-5.xml" or "Levels/Level-6_H.xml" or "Levels/Level-7.xml" => Level(moves: 9),
            "Levels/Level-6.xml" => "<html>Sign in</html>",
            _ => null,
        });
        (manager.From.Text, manager.To.Text) = ("5", "6");
        Tap("Replace");

        Assert.True(_host.RunUntil(() => manager.Message == "REPLACE DONE"));
        Assert.Equal("Replaced : ,5,6_H", manager.Replaced);
        Assert.Equal(["Level-5.xml", "Level-6_H.xml"], Documents);
    }

    [Fact]
    public void Stop_ends_it_between_files()
    {
        var level = Level(moves: 9);
        Serve(path => path.EndsWith("_H.xml", StringComparison.Ordinal) ? level : null);
        Tap("Replace", "Stop");
        // Counted after Stop has had its second to take effect; two more seconds must then add
        // nothing.
        var stored = Documents.Count();
        _host.Run(2);

        Assert.InRange(stored, 1, 8999);
        Assert.Equal(stored, Documents.Count());
    }

    [Fact]
    public void A_folder_that_leads_elsewhere_is_refused()
    {
        // The service answers whatever path it is asked for, so an empty folder shows a refusal
        // and not a missing file.
        var manager = Serve(_ => Level(moves: 9), folder: "../x");
        manager.To.Text = "1";
        Tap("Replace");

        Assert.Empty(Documents);
    }

    /// <summary>
    /// Ninety blue is far more than the sixteen cells hold, so these levels are won by the key and
    /// not by chance. The moves are the one part that varies, which lets a test tell levels apart.
    /// </summary>
    private static string Sketch(int moves) =>
        $"moves {moves}\ncolours blue green\ngoals 90 blue\n\noooo\noooo\noooo\noooo";

    private static string Level(int moves) => LevelSketch.ToXml(Sketch(moves)).ToString();

    private void Start(string folder = "Levels")
    {
        GameStart.Prepare(_host, [
            new("withCreator", "true"), new("showHelp", "false"), new("LevelLocation", "http://127.0.0.1/"),
            new("LevelFolders", folder)]);
        StackManager.Instance.SpawnUIScreen("MainMenu");
        _host.Run(2);
    }

    /// <summary>
    /// The service is provided before Start, so that the game is prepared with it already in place.
    /// A path for which files gives null counts as not found.
    /// </summary>
    private LevelManager Serve(Func<string, string?> files, string folder = "Levels")
    {
        _host.Provide<IServices>(new OneSite(path => files(path) is { } text ? Encoding.UTF8.GetBytes(text) : null));
        Start(folder);
        OpenTool("Replace");
        return Assert.IsType<LevelManager>(Top);
    }

    private void Tap(params string[] words)
    {
        foreach (var word in words)
        {
            _host.TapText(word);
            // A second for each word, so that the window it opens is there before the next word is
            // looked for.
            _host.Run(1);
        }
    }

    // the tab lies in no window
    private void OpenTool(string tool)
    {
        foreach (var word in (string[])["Tools", tool])
        {
            var written = _host.Root.All<CreatorUI>().Single().All<UiText>().First(text => text.Text == word);
            // The text's place is given in the world, while Tap wants pixels of the view.
            var place = _host.View.ToPixels(written.WorldPosition);
            _host.Tap(place.X, place.Y);
            _host.Run(1);
        }
    }

    private void Retype(string text)
    {
        Assert.IsType<LevelSelector>(Top).Level.Text = text;
        _host.Run(0.2);
    }

    /// <summary>
    /// Waits for the level's window and for its input to open, since a level under way may not take
    /// input yet. It has to be called again after a change of level, as the GamePlay it returned
    /// belongs to the former one.
    /// </summary>
    private GamePlay Playing()
    {
        Assert.True(_host.RunUntil(() => Top is GamePlayUI && LevelFlow.Running is { Level.Input.IsOpen: true }));
        return LevelFlow.Running!.Level;
    }
}
