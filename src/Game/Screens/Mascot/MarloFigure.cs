using System.Numerics;
using Marrowbloom.Engine.Animation;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Screens.Mascot;

/// <summary>
/// Marlo out of his parts: he breathes and blinks, and has a clip for each mood. His place is his feet's.
/// </summary>
internal sealed class MarloFigure : UiRect
{
    /// <summary>He fits into a square of this side.</summary>
    public const float Side = 232;

    // all parts are drawn on one canvas, with y from its top
    private const float Canvas = 256;
    private static readonly Vector2 Feet = new(128, 246);

    private static readonly Clip<GameObject> Rest = Mood("idle", "hat", 5.4, loops: true)
        .Scale(
            Body,
            (0, 1, 1), (0.9, 1.01f, 0.97f), (1.8, 1, 1), (2.7, 1.01f, 0.97f),
            (3.6, 1, 1), (4.5, 1.01f, 0.97f), (5.4, 1, 1))
        .Change(
            (marlo, shut) => Of(marlo)._face.Sprite = shut > 0.5f ? Of(marlo)._blink : Of(marlo)._face.Sprite,
            (4, 0), (4.01, 1), (4.12, 1), (4.13, 0));

    private static readonly Dictionary<string, Clip<GameObject>> Clips = new()
    {
        ["hi"] = Wave(Mood("point", "hat", 1.2), 30),
        ["sad"] = Mood("sad", "hat-low", 2).Scale(Body, (0, 1, 1), (0.4, 1.03f, 0.93f), (1.6, 1.03f, 0.93f), (2, 1, 1)),
        ["clap"] = Wave(Mood("cheer", "hat", 1.2), 60),
        ["jump"] = Hop(Mood("cheer", "hat-up", 0.7)),
        ["LoopAnimationJump"] = Hop(Mood("cheer", "hat-up", 0.7, loops: true)),
        ["LoopAnimationClap"] = Wave(Mood("cheer", "hat", 1.2, loops: true), 60),
        ["stop"] = Rest,
    };

    private readonly UiRect _body;
    private readonly UiImage _face;
    private readonly UiImage _hat;
    private readonly UiImage[] _hands;
    private readonly Sprite? _blink;

    public MarloFigure(GameObject parent)
        : base(parent, "Marlo")
    {
        Part(this, "shadow", Feet);
        _body = new UiRect(this, "Body");
        UiRect[] sides = [new(_body), new(_body) { Scale = new(-1, 1) }];
        _hands = Array.ConvertAll(sides, side => Part(side, "hand", new(189, 176)));
        foreach (var side in sides)
            Part(side, "foot", Feet);
        Part(_body, "body", Feet);
        _face = Part(_body, "idle", Feet);
        _hat = Part(_body, "hat", Feet);
        _blink = Host.Assets.Sprite(PictureOf("blink"));
        Animator = Add(new Animator(Clips, Rest));
    }

    public Animator Animator { get; }

    private static string PictureOf(string part) => "creatures/marlo-" + part;

    private static MarloFigure Of(GameObject marlo) => (MarloFigure)marlo;

    private static UiRect Body(GameObject marlo) => Of(marlo)._body;

    private static UiImage Part(UiRect parent, string name, Vector2 joint) => new(parent, PictureOf(name))
    {
        Size = new(Canvas),
        Pivot = new(joint.X / Canvas, 1 - joint.Y / Canvas),
        Position = new(joint.X - Feet.X, Feet.Y - joint.Y),
    };

    // sets all that another clip may have left elsewhere
    private static Clip<GameObject> Mood(string face, string hat, double seconds, bool loops = false)
    {
        var (facePicture, hatPicture) = (PictureOf(face), PictureOf(hat));
        return new Clip<GameObject>(seconds) { Loops = loops }.Move(Body, (0, 0, 0)).Scale(Body, (0, 1, 1))
            .Change(TurnHands, (0, -28))
            .Change(
                (marlo, _) => (Of(marlo)._face.Sprite, Of(marlo)._hat.Sprite) =
                    (marlo.Host.Assets.Sprite(facePicture), marlo.Host.Assets.Sprite(hatPicture)),
                (0, 0));
    }

    private static Clip<GameObject> Wave(Clip<GameObject> clip, float degrees) =>
        clip.Change(TurnHands, (0, -28), (0.2, degrees), (0.4, 0), (0.6, degrees), (0.8, 0), (1, degrees), (1.2, -28));

    private static Clip<GameObject> Hop(Clip<GameObject> clip) => clip
        .Move(Body, (0, 0, 0), (0.1, 0, 0), (0.35, 0, 50), (0.6, 0, 0))
        .Scale(Body, (0, 1, 1), (0.1, 1.08f, 0.9f), (0.3, 0.96f, 1.05f), (0.6, 1.06f, 0.93f), (0.7, 1, 1))
        .Change(TurnHands, (0, -28), (0.35, 45), (0.7, -28));

    private static void TurnHands(GameObject marlo, float degrees) =>
        Of(marlo)._hands[0].Turn = Of(marlo)._hands[1].Turn = degrees;
}
