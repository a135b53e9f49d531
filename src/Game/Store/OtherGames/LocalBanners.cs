using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>
/// Pairs of a big and a small banner, told apart by their files' names ("TITLE-big-x-ID.png"), of which one is shown
/// by chance. No window shows them yet.
/// </summary>
internal sealed class LocalBanners
{
    private readonly List<Banner> _banners = [];

    public Banner? LastShowedBanner { get; private set; }

    /// <summary>Takes up these files, but for those of games that the player has or has tapped.</summary>
    public void CheckAndLoadBanners(IEnumerable<string> names, Func<string, Sprite?> read)
    {
        foreach (var name in names)
        {
            if (name.Replace(".png", "", StringComparison.Ordinal).Trim().Split('-')
                is not [var title, _, _, var id, ..]
                || IsKnown(title.ToUpperInvariant()))
                continue;
            var banner = _banners.Find(other => (other.GameTitle, other.BannerId) == (title, id)) ?? new(title, id);
            _banners.Remove(banner);
            _banners.Add(name.Contains("big", StringComparison.Ordinal)
                ? banner with { BigBanner = read(name) }
                : banner with { SmallBanner = read(name) });
        }
    }

    public void ShuffleLocalBanner()
    {
        var whole = _banners.FindAll(banner => banner is { BigBanner: not null, SmallBanner: not null });
        LastShowedBanner = whole.Count == 0 ? null : GameHost.Current.Effects.Pick(whole);
    }

    public void RemoveClickedBanner()
    {
        if (_banners.RemoveAll(banner => banner.GameTitle == LastShowedBanner?.GameTitle) > 0)
            ShuffleLocalBanner();
    }

    private static bool IsKnown(string title) =>
        UserProfile.OtherInstalledGames.Contains(title, StringComparison.Ordinal)
        || new Preference<bool>($"Clicked_{title}", false).Value;

    public sealed record Banner(
        string GameTitle, string BannerId, Sprite? BigBanner = null, Sprite? SmallBanner = null);
}
