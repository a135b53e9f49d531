using System.Numerics;
using Marrowbloom.Engine.Interface;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// The garden behind the main menu and all loading, composed anew for wide windows. It follows the window by itself,
/// and the game's name and Marlo have one place in it: where one picture fades into another, nothing is seen twice.
/// </summary>
public sealed class Scenery : UiImage
{
    private const float WideHeight = 800;
    private const float LawnBelowMiddle = 0.158f;
    private const float WideLawnBelowMiddle = 0.188f;

    // clear of the menu's buttons at the foot, also where a nearly square window has little lawn
    private const float LeastCake = 200;

    private readonly UiRect _root;
    private UiImage? _logo;
    private Marlo? _marlo;

    public Scenery(UiRect root)
        : base(root)
    {
        _root = root;
        CoversWindow = true;
        Host.View.Changed.Connect(this, Fit);
        Fit();
    }

    /// <summary>How far below the top the middle of the sky lies, where the game's name has its place.</summary>
    public float Sky => Host.View.IsPortrait ? 220 : _root.Size.Y * 0.195f;

    /// <summary>How high the middle of the cake lies, which has room for a button.</summary>
    public float Cake { get; private set; }

    /// <summary>How large things are in it: less than 1 in low windows.</summary>
    public float Measure { get; private set; }

    public Scenery WithLogo()
    {
        _logo = new(_root, "ui/logo");
        Fit();
        return this;
    }

    public Scenery WithMarlo()
    {
        _marlo = new(_root, "greeting", 0);
        Fit();
        return this;
    }

    private void Fit()
    {
        var (isPortrait, room) = (Host.View.IsPortrait, _root.Size);
        Sprite = Host.Assets.SpriteOrBlank(isPortrait ? "scenes/menu" : "scenes/menu-wide");
        Size = Sprite.Size * MathF.Max(1, MathF.Max(room.X / Sprite.Size.X, room.Y / Sprite.Size.Y));
        Measure = isPortrait ? 1 : MathF.Min(1, room.Y / WideHeight);
        var lawn = isPortrait ? room.Y / 2 - Size.Y * LawnBelowMiddle : room.Y * 0.29f;
        Cake = isPortrait ? MathF.Max(lawn - 140, LeastCake) : lawn * 0.42f;

        // a wide picture rises until Marlo stands on its lawn and what is below him lies on the cake
        var rise = isPortrait ? 0 : lawn - room.Y / 2 + Size.Y * WideLawnBelowMiddle;
        var free = MathF.Max(0, Size.Y - room.Y) / 2;
        Position = new(0, Math.Clamp(rise, -free, free));

        if (_logo is not null)
        {
            _logo.Size = (_logo.Sprite?.Size ?? Vector2.Zero) * (isPortrait ? 1 : 0.8f * Measure);
            _logo.Place(At.Top, 0, -Sky);
        }

        if (_marlo is not null)
        {
            _marlo.Size = new(isPortrait ? 320 : 300 * Measure);
            _marlo.Place(At.Bottom, 0, lawn);
        }
    }
}
