using System.Xml;
using System.Xml.Linq;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Sound;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Game.Screens.OwnSounds;

/// <summary>
/// Lets a maker of levels hear their own sounds in the game without a new build. "AudioDetails.xml" in the data
/// folder's "Sounds" lists them: <c>&lt;audio tag="a packaged clip" audioToReplace="a.wav" /&gt;</c>. Made only for a
/// creator.
/// </summary>
public sealed class AudioReplaceManager : Singleton<AudioReplaceManager>
{
    private const string Index = "AudioDetails.xml";
    private const int LargestFile = 64 << 20;

    /// <summary>How many of the packaged clips are replaced.</summary>
    public int Replaced { get; private set; }

    /// <summary>Whether <see cref="StartProcess"/> is at work.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>Either of the two has changed.</summary>
    public Signal Changed { get; } = new();

    private string? Folder => Host.DataFolder is { } data ? Path.Combine(data, "Sounds") : null;

    public bool FileExist(string fileName) =>
        Folder is not null && PlayerFiles.IsPlainName(fileName) && File.Exists(Path.Combine(Folder, fileName));

    /// <summary>Takes up what lies in the folder. An index that can't be read leaves all as it is.</summary>
    public void CheckForOldData()
    {
        if (ParseAudioDetails() is not { } entries)
            return;
        SoundBank[] banks = [Host.Sound.Effects, Host.Music];
        Array.ForEach(banks, bank => bank.RestoreAll());
        Replaced = entries.Count(entry => Replace(banks, entry.Tag, entry.File));
    }

    /// <summary>
    /// Reads the folder anew; with the setting Soundpath, the index and its files are fetched there first.
    /// </summary>
    public void StartProcess()
    {
        if (!IsBusy)
            Run(Process());
    }

    protected override void OnShow() => CheckForOldData();

    private IEnumerator<Wait> Process()
    {
        IsBusy = true;
        Changed.Emit();
        if (KeyManager.Instance.GetFieldValue("Soundpath", "").Length > 0)
        {
            yield return Wait.For(StartDownload(Index));
            foreach (var file in (ParseAudioDetails() ?? []).Select(entry => entry.File).Distinct())
                yield return Wait.For(StartDownload(file));
        }

        CheckForOldData();
        IsBusy = false;
        Changed.Emit();
    }

    private IEnumerator<Wait> StartDownload(string name)
    {
        if (Folder is null || !PlayerFiles.IsPlainName(name))
            yield break;
        var answer = Gateway.Web.Send(new(Site.CreatorSounds, Verb.Get, name) { MaxBytes = LargestFile });
        yield return answer.Arrived;
        if (answer.Reply is { IsOk: true, Value: { IsSuccess: true } reply })
            Try(name, () => Store(name, reply.Body));
        else
            Host.Log($"The sound file '{name}' was not fetched: {answer.Reply.Error ?? "the server has none"}");
    }

    // the old file may be playing
    private void Store(string name, byte[] content)
    {
        var file = Path.Combine(Directory.CreateDirectory(Folder!).FullName, name);
        File.WriteAllBytes(file + ".new", content);
        File.Move(file + ".new", file, overwrite: true);
    }

    private List<(string Tag, string File)>? ParseAudioDetails()
    {
        XElement? root = null;
        if (!FileExist(Index)
            || !Try(Index, () => root = XElement.Parse(File.ReadAllText(Path.Combine(Folder!, Index)))))
            return null;
        var entries = root!.Elements("audio").Select(audio => (Tag: audio.Text("tag"), audio.Text("audioToReplace")));
        return [.. entries.DistinctBy(entry => entry.Tag)];
    }

    private bool Replace(SoundBank[] banks, string tag, string name)
    {
        var holders = Array.FindAll(banks, bank => bank.Clips.ContainsKey(tag));
        if (holders.Length == 0 || !FileExist(name))
        {
            Host.Log($"'{tag}' is no sound of the game, or '{name}' no file in the folder Sounds.");
            return false;
        }

        return Try(name, () =>
        {
            var take = SoundTake.OfWave(Path.GetFullPath(Path.Combine(Folder!, name)));
            Array.ForEach(holders, bank => bank.Replace(tag, take));
        });
    }

    private bool Try(string name, Action use)
    {
        try
        {
            use();
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or XmlException)
        {
            Host.Log($"'{name}' in the folder Sounds can't be used: {fault.Message}");
            return false;
        }
    }
}
