using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Engine.Hosting;

public sealed partial class GameHost
{
    private SoundPlayer? _sound;

    /// <summary>
    /// Pictures, texts and files that came with the game or were downloaded. Read when first asked for.
    /// </summary>
    public AssetStore Assets =>
        field ??= _options.Assets ?? new AssetStore(ContentFolder.Find(), downloaded: null, Log);

    /// <summary>Plays the game's effects and its music.</summary>
    public SoundPlayer Sound =>
        _sound ??= new SoundPlayer(
            _options.OpenSound?.Invoke() ?? new SilentDevice(() => Clock.Game), ReadBank("sounds"), () => Clock.Game);

    /// <summary>All music by name.</summary>
    public SoundBank Music => field ??= ReadBank("music");

    private SoundBank ReadBank(string folder) => SoundBank.Read(
        new StringReader(Assets.Text($"{folder}/index") ?? ""), folder, name => Log($"There is no sound '{name}'."));
}
