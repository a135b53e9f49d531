using System.Text;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Sound;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Spare.Rules;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.App;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class CreatorCopyTests : IDisposable
{
    private const string Index = """
        <sounds>
          <audio tag="ButtonTapSound" audioToReplace="long.wav" />
          <audio tag="ButtonTapSound" audioToReplace="short.wav" />
          <audio tag="MainManuBG" audioToReplace="short.wav" />
          <audio tag="popupTransitionin" audioToReplace="../outside.wav" />
          <audio tag="popupTransitionout" audioToReplace="broken.wav" />
          <audio tag="nothing" audioToReplace="short.wav" />
        </sounds>
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("creator").FullName;
    private readonly List<string> _log = [];
    private readonly GameHost _host;

    private readonly Dictionary<string, byte[]> _files = new()
    {
        ["AudioDetails.xml"] = Encoding.UTF8.GetBytes(Index),
        ["long.wav"] = Wave(seconds: 3),
        ["short.wav"] = Wave(seconds: 2),
        ["../outside.wav"] = Wave(seconds: 2),
        ["broken.wav"] = Wave(seconds: 2)[..30],
    };

    public CreatorCopyTests() => _host = new GameHost(new HostOptions { DataFolder = _folder, Log = _log.Add });

    public void Dispose()
    {
        _host.Quit();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_creator_hears_the_plain_good_files_of_the_folder(bool isCreator)
    {
        var sounds = Directory.CreateDirectory(Path.Combine(_folder, "Sounds")).FullName;
        foreach (var (name, content) in _files)
            File.WriteAllBytes(Path.Combine(sounds, name), content);
        GameStart.Prepare(_host, [new("withCreator", $"{isCreator}")]);

        Assert.Equal(isCreator, _host.Sound.Find("ButtonTapSound")!.Length == 3);
        Assert.Equal(isCreator, _host.Music.Find("MainManuBG") is { Length: 2, Loops: true });
        foreach (var name in (string[])["popupTransitionin", "popupTransitionout"])
            Assert.Same(_host.Sound.Effects.Clips[name], _host.Sound.Find(name));
        Assert.Equal(isCreator ? 3 : 0, _log.Count(line => line.Contains("folder Sounds", StringComparison.Ordinal)));
    }

    [Fact]
    public void The_window_fetches_the_sounds_first_where_a_server_is_named()
    {
        _host.Provide<IServices>(new OneSite(_files.GetValueOrDefault));
        GameStart.Prepare(_host, [new("withCreator", "true"), new("Soundpath", "http://127.0.0.1/sounds")]);
        StackManager.Instance.SpawnUIScreen("MainMenu");
        foreach (var button in (string[])["Own sounds", "Load"])
        {
            _host.Run(1);
            _host.TapText(button);
        }

        _host.Run(1);
        Assert.True(_host.Says("Sounds replaced: 2"));
        Assert.Equal(3, _host.Sound.Find("ButtonTapSound")!.Length);
        Assert.False(File.Exists(Path.Combine(_folder, "outside.wav")));
    }

    [Fact]
    public void A_creator_saves_no_progress_and_stays_out_of_the_cloud()
    {
        GameStart.Prepare(_host, [new("withCreator", "true"), new("AWSSync", "true")]);
        (AppPreferences.UserAge.Value, Constants.IsFacebookAvailable) = (30, true);
        Consent.Instance.UserAgeFetched();
        UserProfile.AddCoins(5, false, CoinType.Free);
        UserProfile.CreatenodeWithDefaultValue(2);
        _host.Run(3);
        _host.Files.Flush();

        Assert.False(Constants.AWSSync || Constants.IsFacebookAvailable);
        Assert.False(_host.Files.Has("UserData.xml") || _host.Files.Has("LevelData.xml"));
        Assert.True(_host.Files.Has("SessionDetails.xml"));
    }

    [Fact]
    public void A_packaged_document_is_copied_out_and_an_edited_copy_kept()
    {
        var copy = Path.Combine(_folder, "Plans", "Keys.xml");
        Assert.True(PackagedFile.CopyXMLToPersistantPath("config/AllKeys", "Plans", "Keys.xml", overright: false));
        File.WriteAllText(copy, "edited");
        PackagedFile.CopyXMLToPersistantPath("config/AllKeys", "Plans", "Keys.xml", overright: false);
        Assert.Equal("edited", File.ReadAllText(copy));
        PackagedFile.CopyXMLToPersistantPath("config/AllKeys", "Plans", "Keys.xml", overright: true);
        Assert.Equal(_host.Assets.Text("config/AllKeys"), File.ReadAllText(copy));
        Assert.False(PackagedFile.CopyXMLToPersistantPath("config/AllKeys", "..", "Keys.xml", overright: true));
    }

    // as a sound editor writes it, with notes before and after the samples
    private static byte[] Wave(int seconds)
    {
        using var header = new MemoryStream();
        new WaveHeader(8000, 1).Write(new BinaryWriter(header), 8000 * seconds);
        byte[] notes = [.. "LIST"u8, 3, 0, 0, 0, 1, 2, 3, 0];
        return [.. header.ToArray()[..36], .. notes, .. header.ToArray()[36..], .. new byte[16000 * seconds], .. notes];
    }
}
