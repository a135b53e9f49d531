using System.Text;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Engine.Tests.Storage;

public sealed class PlayerFilesTests : IDisposable
{
    private const string Key = "0123456789abcdef0123456789abcdef";

    private readonly string _folder = Directory.CreateTempSubdirectory("files").FullName;
    private readonly List<string> _log = [];

    private string FilePath => Path.Combine(_folder, "Coins");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Names_and_texts_have_the_stated_form()
    {
        var cipher = new DataEncryptor(Key);
        Assert.Equal("eEGOMsUtE4Cn8hqG5VDqlA==", cipher.GetEncryptedString("CommonLevels"));
        Assert.DoesNotContain(Enumerable.Range(0, 100), n => cipher.GetEncryptedString($"level {n}").Contains('/'));

        Save(Files(), "<a>é</a>");
        Assert.Equal(cipher.Encrypt("<a>é</a>"), File.ReadAllText(FilePath));
        File.WriteAllText(FilePath, "<a>by hand</a>", Encoding.UTF8);
        Assert.Equal("<a>by hand</a>", Read(Files()));
    }

    [Fact]
    public void A_save_cut_at_any_byte_leaves_this_one_or_the_one_before()
    {
        var length = new DataEncryptor(Key).Encrypt(Coins(0)).Length;
        Save(Files(), Coins(0));
        for (var save = 1; save <= length; save++)
        {
            var cutAt = save;
            Save(Files(path => new CutStream(path, cutAt)), Coins(save));
            var expected = save == length ? save : save - 1;
            Assert.Equal(Coins(expected), Read(Files()));

            // the same save, cut between the two moves that end it
            Save(Files(), Coins(save));
            File.Move(FilePath, FilePath + ".new");
            Assert.Equal(Coins(save), Read(Files()));
        }

        Assert.DoesNotContain(Directory.GetFiles(_folder), file => file.Contains("damaged"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("garbage")]
    [InlineData("Z2FyYmFnZQ==")]
    public void A_damaged_file_is_set_aside_and_the_last_good_copy_read(string garbage)
    {
        var files = Files();
        Save(files, Coins(1));
        Save(files, Coins(2));
        File.WriteAllText(FilePath, garbage);
        Assert.Equal(Coins(1), Read(Files()));
        Assert.Equal(garbage, File.ReadAllText(FilePath + ".damaged1"));

        File.WriteAllText(FilePath, garbage);
        File.WriteAllText(FilePath + ".old", garbage);
        Assert.Null(Read(Files()));
        Assert.True(File.Exists(FilePath + ".damaged2") && File.Exists(FilePath + ".old.damaged1"));
        Save(Files(), Coins(3));
        Assert.Equal(Coins(3), Read(Files()));
    }

    [Fact]
    public void What_could_not_be_written_is_written_with_the_next_save()
    {
        var isFull = true;
        var files = Files(path => isFull ? throw new IOException("disk full") : File.Create(path));
        Save(files, Coins(1));
        Assert.Equal(["Coins could not be written: disk full"], _log);
        isFull = false;
        files.Save("Lives", text => text.Write("5"));
        files.Flush();
        Assert.Equal(Coins(1), Read(Files()));

        isFull = true;
        Save(files, Coins(2));
        files.Delete("Coins");
        isFull = false;
        files.Flush();
        Assert.Null(Read(Files())); // what was deleted since does not come back
    }

    [Fact]
    public void Reading_waits_for_no_save_and_a_failed_one_never_overtakes_a_newer()
    {
        using ManualResetEventSlim isWriting = new(), mayFail = new();
        var files = Files(path =>
        {
            if (isWriting.IsSet)
                return File.Create(path);
            isWriting.Set();
            mayFail.Wait(TimeSpan.FromSeconds(20));
            throw new IOException("disk full");
        });
        files.Save("Coins", text => text.Write(Coins(1)));
        files.HandOver();
        isWriting.Wait(TestContext.Current.CancellationToken);
        files.Save("Coins", text => text.Write(Coins(2)));
        files.HandOver();
        Assert.Equal((Coins(2), false, false), (Read(files), files.Has("Lives"), File.Exists(FilePath)));

        mayFail.Set();
        files.Flush();
        files.Flush();
        Assert.Equal(Coins(2), Read(Files()));
    }

    [Fact]
    public void A_locked_file_is_no_damage_and_nothing_is_saved_over_it()
    {
        Save(Files(), Coins(1));
        Save(Files(), Coins(2));
        var files = Files();
        using (File.Open(FilePath, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Throws<FileLockedException>(() => Read(files));
        Save(files, Coins(0));
        Assert.Equal(Coins(2), Read(Files()));
        Assert.Empty(_log);
    }

    [Fact]
    public void A_file_that_a_shared_folder_shows_before_it_fills_it_is_waited_for()
    {
        Save(Files(), Coins(1));
        Save(Files(), Coins(2));
        var whole = File.ReadAllText(FilePath);
        File.WriteAllText(FilePath, "");
        var files = Files();
        files.Patience = TimeSpan.FromSeconds(10);
        using var filling = new Timer(_ => File.WriteAllText(FilePath, whole), null, 100, Timeout.Infinite);
        Assert.Equal(Coins(2), Read(files));
    }

    [Fact]
    public void Where_nothing_can_be_moved_the_good_copy_is_read_behind_a_file_of_absurd_size()
    {
        Save(Files(), Coins(1));
        Save(Files(), Coins(2));
        using (var huge = File.OpenWrite(FilePath))
            huge.SetLength(600 << 20);
        var files = Files();
        files.Disk!.BeforeChange = _ => throw new UnauthorizedAccessException();
        Assert.Equal(Coins(1), Read(files));
        Assert.StartsWith("Coins is damaged and could not be set aside: no save has", Assert.Single(_log));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Files_saved_together_are_all_new_or_all_old_wherever_the_disk_stops(bool goesOn)
    {
        string[] names = ["Coins", "Lives", "Marks"];
        for (var stopAt = 0; stopAt < 12; stopAt++)
        {
            Array.ForEach(Directory.GetFiles(_folder), File.Delete);
            var (files, left, isTold) = (Files(), stopAt, false);
            Save(files, Coins(0));
            files.Disk!.BeforeChange = _ => _ = left-- > 0 ? "" : throw new IOException("refused");
            Array.ForEach(names, name => files.Save(name, text => text.Write(Coins(1))));
            files.SaveTogether();
            files.WhenSaved(() => isTold = true);
            files.Flush();
            if (goesOn)
            {
                // a later save of one of them must not get there alone
                files.Disk.BeforeChange = path => _ = path.Contains("Marks") ? throw new IOException("refused") : "";
                Save(files, Coins(1));
            }

            var next = Files();
            var saved = names.Count(name => next.Read(name, text => text) == Coins(1));
            Assert.True(saved == 3 || (saved == 0 && !isTold), $"{saved} of 3 at change {stopAt}");

            files.Disk.BeforeChange = _ => { };
            files.Flush();
            Assert.True(isTold);
            Assert.All(names, name => Assert.Equal(Coins(1), Files().Read(name, text => text)));
        }
    }

    [Fact]
    public void Downloads_lie_under_enciphered_names_and_no_name_leaves_the_folder()
    {
        var (files, cipher) = (Files(), new DataEncryptor(Key));
        var levels = files.Folder("CommonLevels");
        levels.Save("Level-30.xml", "<Level/>");
        files.Flush();
        var path = Path.Combine(_folder, "eEGOMsUtE4Cn8hqG5VDqlA==", cipher.GetEncryptedString("Level-30.xml"));
        Assert.Equal(cipher.Encrypt("<Level/>"), File.ReadAllText(path));
        Assert.Equal(("<Level/>", true), (levels.Read("Level-30.xml"), levels.Exists));
        levels.DeleteAll();
        Assert.Equal((null, false), (levels.Read("Level-30.xml"), levels.Exists));

        foreach (var name in (string[])["", "..", "../Coins", "a/b", "a\\b", "C:Coins"])
            Assert.Throws<ArgumentException>(() => files.Save(name, _ => { }));
    }

    [Fact]
    public void Whoever_looks_for_a_download_waits_for_no_disk()
    {
        var former = Files();
        former.Folder("Levels").Save("30", "<Level/>");
        former.Flush();
        var levels = Files().Folder("Levels");
        Directory.Delete(Directory.GetDirectories(_folder).Single(), recursive: true);
        Assert.Equal((true, false, null), (levels.Has("30"), levels.Has("31"), levels.Read("30")));
    }

    [Fact]
    public void A_download_that_has_no_room_holds_up_nobody()
    {
        var files = Files(path => path.Contains("Coins") ? File.Create(path) : throw new IOException("disk full"));
        var isTold = false;
        files.Folder("Pictures").Save("friend", "a large one");
        files.Save("Coins", text => text.Write(Coins(1)));
        files.WhenSaved(() => isTold = true);
        files.Flush();
        Assert.True(isTold);
    }

    [Fact]
    public void Half_a_sign_in_a_name_costs_nothing_else()
    {
        var files = Files();
        Save(files, Coins(1) + "<🍄"[..2] + ">");
        Assert.Equal(Coins(1) + "<\uFFFD>", Read(Files()));
        Assert.Empty(_log);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Preferences_answer_by_type_and_survive_a_kill_after_a_second(bool hasFolder)
    {
        GameHost Start() => new(new HostOptions { DataFolder = hasFolder ? _folder : null });
        var host = Start();
        host.Preferences.Set("lives", 3);
        host.Preferences.Set("volume", 1.0);
        host.Preferences.Set("name", "Zoë 5%\n= \"x\"");
        host.Preferences.Set("empty", "");
        host.Preferences.Set("gone", 1);
        host.Preferences.Delete("gone");
        host.Run(1.1);
        host.Files.Flush();

        var prefs = hasFolder ? Start().Preferences : host.Preferences;
        Assert.Equal((3, 1.0), (prefs.Get("lives", 0), prefs.Get("volume", 0.0)));
        Assert.Equal("Zoë 5%\n= \"x\"", prefs.Get("name", ""));
        Assert.Equal(("x", 7, 7), (prefs.Get("lives", "x"), prefs.Get("volume", 7), prefs.Get("gone", 7)));
        Assert.True(prefs.Has("empty") && !prefs.Has("gone"));
    }

    // as every version has kept them, so that a save can go either way
    [Fact]
    public void True_and_false_are_kept_as_numbers()
    {
        var (file, cipher) = (Path.Combine(_folder, "Preferences"), new DataEncryptor(new HostOptions().FileKey));
        File.WriteAllText(file, cipher.Encrypt("preferences 1\nrated i 1\nshared i 0\nshown i 1\nseen i 0"));
        var host = new GameHost(new HostOptions { DataFolder = _folder });
        string[] keys = ["rated", "shared", "shown", "seen", "never"];
        Assert.Equal([true, false, true, false, true], keys.Select(key => host.Preferences.Get(key, true)));
        host.Preferences.Put("shown", false);
        host.Preferences.Put("seen", true);
        host.Quit();
        Assert.Equal(
            "preferences 1\nrated i 1\nshared i 0\nshown i 0\nseen i 1", cipher.Decrypt(File.ReadAllText(file)));
    }

    [Fact]
    public void Of_preferences_cut_in_half_the_copy_before_is_read_and_one_line_says_so()
    {
        GameHost Start() => new(new HostOptions { DataFolder = _folder, Log = _log.Add });
        foreach (var lives in (int[])[3, 4])
        {
            var host = Start();
            host.Preferences.Set("lives", lives);
            host.Preferences.Set("name", "Zoë");
            host.Quit();
        }

        var file = Path.Combine(_folder, "Preferences");
        var half = File.ReadAllText(file)[..(int)(new FileInfo(file).Length / 2)];
        File.WriteAllText(file, half);
        var preferences = Start().Preferences;
        Assert.Equal((3, "Zoë"), (preferences.Get("lives", 0), preferences.Get("name", "")));
        Assert.StartsWith("Preferences is damaged and was set aside as Preferences.damaged1: ", Assert.Single(_log));
        Assert.Equal(half, File.ReadAllText(file + ".damaged1"));
    }

    [Fact]
    public void Pausing_waits_for_every_save()
    {
        var host = new GameHost(new HostOptions { DataFolder = _folder });
        host.Paused.Subscribe(host.Root, () => host.Preferences.Set("lives", 2));
        host.Files.Save("Coins", text => text.Write(Coins(5)));
        host.Pause();
        var next = new GameHost(new HostOptions { DataFolder = _folder });
        Assert.Equal(2, next.Preferences.Get("lives", 0));
        Assert.Equal(Coins(5), Read(next.Files));
    }

    [Fact]
    public void A_hidden_window_waits_only_a_moment_for_a_disk_that_sleeps()
    {
        using ManualResetEventSlim wakes = new();
        var host = new GameHost(new HostOptions { DataFolder = _folder, IsHeadless = false });
        host.Files.Patience = TimeSpan.Zero;
        host.Files.Disk!.BeforeChange = _ => wakes.Wait(TimeSpan.FromSeconds(20));
        host.Files.Save("Coins", text => text.Write(Coins(5)));
        host.Pause();
        Assert.False(File.Exists(FilePath));
        wakes.Set();
        host.Quit();
        Assert.Equal(Coins(5), Read(new GameHost(new HostOptions { DataFolder = _folder }).Files));
    }

    [Fact]
    public void What_the_game_holds_outlives_a_folder_that_is_taken_away_while_it_runs()
    {
        GameHost Start() => new(new HostOptions { DataFolder = _folder });
        var host = Start();
        host.Preferences.Set("lives", 2);
        host.Files.Save("Coins", text => text.Write(Coins(5)));
        host.Files.Save("Gone", text => text.Write(Coins(6)));
        host.Quit();
        host = Start();
        Assert.Equal(Coins(5), Read(host.Files)); // and changes nothing in it
        host.Files.Save("Stars", text => text.Write(Coins(7)));
        host.Files.Delete("Gone");
        host.Files.Flush();
        Directory.Delete(_folder, recursive: true);
        host.Quit();

        var next = Start();
        Assert.Equal((2, Coins(5)), (next.Preferences.Get("lives", 0), Read(next.Files)));
        Assert.Equal((Coins(7), false), (next.Files.Read("Stars", text => text), next.Files.Has("Gone")));

        // what happens to the folder after the end stays so
        Directory.Delete(_folder, recursive: true);
        host.Quit();
        Assert.False(Directory.Exists(_folder));
        Directory.CreateDirectory(_folder);
    }

    [Fact]
    public void Only_one_game_at_a_time_holds_a_folder()
    {
        var folder = Path.Combine(_folder, "new");
        Assert.True(FolderHold.TryTake(folder, out var first));
        Assert.False(FolderHold.TryTake(folder, out _));
        first!.Dispose();
        Assert.True(FolderHold.TryTake(folder, out var second));
        second!.Dispose();
    }

    private static string Coins(int count) => $"<coins>{count}</coins>";

    private static void Save(PlayerFiles files, string text)
    {
        files.Save("Coins", writer => writer.Write(text));
        files.Flush();
    }

    private static string? Read(PlayerFiles files) => files.Read(
        "Coins", text => text.StartsWith('<') && text.EndsWith('>') ? text : throw new FormatException("no coins"));

    private PlayerFiles Files(Func<string, FileStream>? create = null)
    {
        var files = new PlayerFiles(_folder, new DataEncryptor(Key), _log.Add, then => then());
        files.Patience = TimeSpan.Zero;
        files.Disk!.Create = create ?? File.Create;
        return files;
    }

    /// <summary>The program dies after so many bytes.</summary>
    private sealed class CutStream(string path, int left) : FileStream(path, FileMode.Create)
    {
        private int _left = left;

        public override void Write(byte[] buffer, int offset, int count)
        {
            var written = Math.Min(_left, count);
            base.Write(buffer, offset, written);
            _left -= written;
            if (written < count)
                throw new IOException("killed");
        }
    }
}
