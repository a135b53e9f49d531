using System.Globalization;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Identity;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>
/// A plate with rank, picture, name, prize and score. The player's own is green and follows a new name.
/// </summary>
public sealed class RankRow : UiImage
{
    public const float Width = 484;
    public const float Height = 84;

    private const float NameLeft = 150;
    private const float LeastNameSize = 22;

    private readonly RankEntry _entry;
    private readonly bool _hasPrizes;
    private readonly RankBadge _badge;
    private readonly UiImage? _box;
    private readonly UiText _name;

    public RankRow(GameObject parent, RankEntry entry, bool hasPrizes)
        : base(parent)
    {
        (_entry, _hasPrizes) = (entry, hasPrizes);
        Size = new(Width, Height);
        _badge = new RankBadge(this, entry.Rank, 66).Place(At.Left, 42, 3);
        Picture = (entry.IsOwn ? new PlayerPicture(this, 64) : new UiImage(this, AvatarOf(entry)) { Size = new(64) })
            .Place(At.Left, 110, 3);

        var rim = entry.IsOwn ? Ink.Green : Ink.Plum;
        var (nameWidth, scoreWidth) = hasPrizes ? (188, 76) : (188, 116);
        var style = entry.IsOwn ? Ink.Rimmed(36, 3.5f, rim) : Ink.Plain;
        _name = new UiText(this, "", style)
        {
            Align = At.Left,
            Size = new(nameWidth, 60),
            LeastSize = LeastNameSize,
        }.From(At.Left).Place(At.Left, NameLeft, 3);
        if (hasPrizes)
            _box = new UiImage(this) { Size = new(54) }.Place(At.Right, -118, 4);
        new UiText(this, Numbers.Narrow(entry.Score), Ink.Rimmed(40, 4, rim))
        {
            Align = At.Right,
            Size = new(scoreWidth, 56),
            LeastSize = 14,
        }.From(At.Right).Place(At.Right, -16, 3);

        ShowRank(entry.Rank);
        ShowName();
        if (entry.IsOwn)
            UserProfile.OnDataChanged.Connect(this, ShowName);
    }

    public UiImage Picture { get; }

    /// <summary>The rank that it shows, which in a climb is not yet the true one.</summary>
    public int Rank { get; private set; }

    public void ShowRank(int rank)
    {
        Rank = rank;
        Sprite = Host.Assets.Sprite($"ui/rank-{(_entry.IsOwn ? "own" : Ranks.MetalOf(rank) ?? "plain")}");
        _badge.Show(rank);
        _box?.Sprite = Ranks.BoxOf(rank) is { } box ? Host.Assets.Sprite(box) : null;
        _box?.IsOn = _box.Sprite is not null;
    }

    private static string AvatarOf(RankEntry entry) => UserAvatar.PictureOf(entry.AvatarId)
        ?? UserAvatar.All[entry.Name.Total(letter => letter) % UserAvatar.All.Count].AvatarImage;

    // in a tournament the players see themselves by the name that the others see
    private void ShowName()
    {
        const int MostLetters = 24;
        var own = _hasPrizes ? Ranks.PublicName : UserProfile.GetUserName();
        var name = new StringInfo((_entry.IsOwn ? own : _entry.Name).ReplaceLineEndings(" "));
        for (var letters = Math.Min(MostLetters, name.LengthInTextElements); letters > 0; letters--)
        {
            var rest = letters < name.LengthInTextElements ? "…" : "";
            _name.Text = Markup.Plain(name.SubstringByTextElements(0, letters) + rest);
            if (_name.Fits)
                return;
        }
    }
}
