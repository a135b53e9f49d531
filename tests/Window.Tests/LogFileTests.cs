using System.Diagnostics;
using Marrowbloom.Engine.Desktop;

namespace Marrowbloom.Window.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("log").FullName;

    private string FilePath => Path.Combine(_folder, "Log.txt");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData("Load: Connection refused (dynamo.eu-west-1.example:8000)", "Load: Connection refused ((address))")]
    [InlineData("GET https://host.example/a?key=1 failed", "GET (address) failed")]
    [InlineData("no answer from 192.168.1.20:443", "no answer from (address)")]
    [InlineData("no answer from 2001:db8::17", "no answer from (address)")]
    [InlineData("ann.lee@mail.example is taken", "(address) is taken")]
    [InlineData("UId: 3f0c9a52-7d1e-4b7a-9a35-0c1d2e3f4a5b", "UId: (key)")]
    [InlineData("UserData.xml could not be written: No space left", "UserData.xml could not be written: No space left")]
    [InlineData("at Marrowbloom.Game.Map.EpisodeScreen.Open(Int32 level) in 00:12:31", null)]
    public void A_line_keeps_its_words_but_neither_addresses_nor_keys(string message, string? line)
    {
        new LogFile(FilePath).Write(message);
        Assert.Equal((line ?? message) + "\n", File.ReadAllText(FilePath)["2026-01-01 00:00:00 ".Length..]);
    }

    [Fact]
    public void It_stays_small_and_keeps_the_newest_lines()
    {
        var log = new LogFile(FilePath);
        for (var i = 0; i < 3000; i++)
            log.Write($"{i} {new string('ä', 40)}");
        var lines = File.ReadAllLines(FilePath);
        Assert.InRange(new FileInfo(FilePath).Length, 1000, LogFile.MostBytes);
        Assert.Contains(" 2999 ", lines[^1]);
        Assert.Contains($" {3000 - lines.Length} ", lines[0]);
    }

    [Fact]
    public void A_disk_that_refuses_it_stops_nothing()
    {
        Directory.CreateDirectory(FilePath);
        new LogFile(FilePath).Write("a line");
    }

    [Fact]
    public void A_disk_that_sleeps_holds_up_nothing_and_gets_its_lines_when_it_wakes()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "no other system has a pipe that stands in for such a disk");
        Process.Start("mkfifo", FilePath).WaitForExit();
        var log = new LogFile(FilePath);
        var game = new Thread(() => Array.ForEach(["first", "second"], log.Write)) { IsBackground = true };
        game.Start();
        Assert.True(game.Join(TimeSpan.FromSeconds(20)));

        using var reader = new StreamReader(FilePath);
        Assert.EndsWith(" first", reader.ReadLine());
    }

    [Fact]
    public void A_terminal_that_is_gone_ends_nothing()
    {
        var terminal = Console.Error;
        Console.SetError(new Gone());
        try
        {
            new DesktopOptions { Title = "" }.Log("a line");
        }
        finally
        {
            Console.SetError(terminal);
        }
    }

    private sealed class Gone : StringWriter
    {
        public override void WriteLine(string? line) => throw new IOException();
    }
}
