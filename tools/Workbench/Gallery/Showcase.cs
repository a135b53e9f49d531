/*
 * Lays out a grid of cells, each with a name and one small motion running on it. Build walks the
 * Cells table, makes the backdrop and label for each entry, and calls its Fill with a fresh object
 * to put the motion on. Simple motions are written in the table itself, and longer ones have an
 * Add method. Piece and Animated supply the things to be moved, and Clips and Sparks are shared by
 * the cells that need them.
 */
using System.Numerics;
using Marrowbloom.Engine.Animation;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Cage;
using Marrowbloom.Game.Screens.Mascot;
using Marrowbloom.Game.Screens.Motions;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Spare.Motions;
using Marrowbloom.Game.Spare.Parts;

namespace Marrowbloom.Workbench.Gallery;

/// <summary>
/// Every small motion that can be put on an object, each on a cell with its name. Best seen in a window.
/// </summary>
internal static class Showcase
{
    private const int Columns = 4;

    /// <summary>
    /// The cells that need another spray take a changed copy through "with", so this one stays as
    /// it is for the fireworks.
    /// </summary>
    private static readonly Spray Sparks = new()
    {
        Pictures = ["effects/spark"],
        Life = (0.8f, 1),
        Speed = (0.2f, 0.5f),
        Size = (0.15f, 0.3f),
    };

    /// <summary>
    /// The keys are the names that cells pass to Play, so a renamed clip must be renamed there too.
    /// Each key frame starts with its time. Enter grows past full size to 1.2 and settles at 1,
    /// Spin turns evenly by 90 degrees a second, and Rock ends at the -15 it began with, so that
    /// its loop shows no jump.
    /// </summary>
    private static readonly Dictionary<string, Clip<GameObject>> Clips = new()
    {
        ["Enter"] = new Clip<GameObject>(0.4).Scale(thing => thing, (0, 0, 0), (0.25, 1.2f, 1.2f), (0.4, 1, 1)),
        ["Spin"] = new Clip<GameObject>(4) { Loops = true, Ease = Ease.Linear }.Turn(thing => thing, (0, 0), (4, 360)),
        ["Rock"] = new Clip<GameObject>(1) { Loops = true }.Turn(thing => thing, (0, -15), (0.5, 15), (1, -15)),
    };

    /// <summary>
    /// The order here is the order on the screen. In "flash" and "by chance" the piece and its
    /// component are made once, when the cell is filled, and the timer gets only their method to
    /// call again.
    /// </summary>
    private static readonly (string Name, Action<GameObject> Fill)[] Cells =
    [
        ("Marlo", AddMarlo),
        ("thumb", cell => new UiImage(cell, "ui/hand") { Size = new(0.8f) }.Add(new SantaThumbAnim())),
        ("hand", cell => new UiImage(cell, "ui/hand") { Size = new(0.8f) }.Add(new CageModeHandHelp())),
        ("fireworks", AddFireworks),
        ("hues", AddHues),
        ("particles", AddParticles),
        ("hint", cell => cell.Add(new Arrow_hint_anim(
            Colour.Hex("#7AD0FF"), new SprayObject(cell, Sparks with { Loops = true }))
        {
            Picture = (new UiImage(cell, "ui/arrow") { Size = new(0.5f) }, Colour.Hex("#8EE06A")),
        })),
        ("bolt", cell => cell.Add(
            new TestSplineGO(new StripObject(cell) { Scale = new(0.07f), StartWidth = 1, EndWidth = 1 }))),
        ("fade", cell => Piece(cell).Add(new FadeAlpha()).FadeInAlpha(1, 0.9f)),
        ("alpha", cell => Piece(cell).Add(new AlphaAnim())),
        ("flash", cell => cell.Every(0.7, 1, Piece(cell).Add(new OnBoxFlashEffect()).StartAnimation)),
        ("blink", cell => cell.Add(new BlinkImage(Piece(cell)))),
        ("wave", cell => Piece(cell).Add(new WaveUpDown())),
        ("shake", cell => Piece(cell).Add(new ShakeHandAnim())),
        ("turn", cell => Piece(cell).Add(new Rotaion_Z_axis(2))),
        ("disco", cell => cell.Add(new Disco_rotate(Animated(cell, "Spin"), 3))),
        ("faster", cell => cell.Add(new Ani_speed(Animated(cell, "Spin")))),
        ("electric", cell => cell.Add(
            new OnfireElectric(new SprayObject(cell, Sparks with { Life = (2, 3), Drag = 1 })))),
        ("order", cell => Piece(cell).Add(new GP_MatchesSortOrder(3))),
        ("pop-in", cell => Animated(cell).Object.Add(new PopUp_image_animation())),
        ("by shape", AddByShape),
        ("by chance", cell => cell.Every(
            0, 1, cell.Add(new AnimatorRandomChange(Animated(cell), "Rock", "Spin")).CallRandomAnimation)),
    ];

    public static void Build(GameHost host)
    {
        new UiPlain(new UiCanvas(host.Root) { Order = 1 }) { Tint = Ink.Cream }.Fill();
        for (var i = 0; i < Cells.Length; i++)
        {
            var (row, column) = Math.DivRem(i, Columns);
            // Columns are 1.3 apart around the middle and rows 1.5 apart downwards: entry 5 is row
            // 1, column 1, and lies at (-0.65, 2.4). An entry with index 24 would open a seventh
            // row at -5.1.
            var place = new Vector2((column - 1.5f) * 1.3f, 3.9f - row * 1.5f);
            var cell = new GameObject(host.Root) { Position = place, Order = 2 };
            _ = new SpriteObject(cell, "board/cell");
            new UiText(cell, Cells[i].Name, Ink.Plain) { Hugs = true, Scale = new(0.008f) }.Place(At.Middle, 0, -0.7f);
            // The motion gets a child of the cell, so that moving, turning or scaling it leaves
            // the backdrop and the name at rest.
            Cells[i].Fill(new GameObject(cell));
        }
    }

    private static SpriteObject Piece(GameObject cell) => new(cell, "board/piece-2");

    /// <summary>
    /// Each call makes a new piece with its own animator, so cells can play the same clip without
    /// disturbing one another. The caller reaches the piece through the animator's Object.
    /// </summary>
    private static Animator Animated(GameObject cell, string clip = "")
    {
        var animator = Piece(cell).Add(new Animator(Clips));
        animator.Play(clip);
        return animator;
    }

    private static void AddMarlo(GameObject cell)
    {
        var marlo = new MarloFigure(cell) { Scale = new(1 / MarloFigure.Side), Position = new(0, -0.5f) };
        var (voice, next) = (cell.Add(new S_GamePlayPlatForm(marlo.Animator)), 0);
        string[] reactions = ["Star", "IdealState", "Objective", "Power", "LevelFailed", "LevelComplete"];
        // The lambda keeps next between calls, so the reactions come in turn, and the seventh call
        // is "Star" again.
        cell.Every(0.6, 3, () => voice.PlayAudio(reactions[next++ % reactions.Length], 0));
    }

    private static void AddFireworks(GameObject cell)
    {
        // Five sprays in a zigzag: x runs from -0.24 to 0.24 in steps of 0.12, and y is -0.15 for
        // even i and 0.15 for odd.
        for (var i = 0; i < 5; i++)
            _ = new SprayObject(cell, Sparks) { Position = new(0.12f * (i - 2), i % 2 * 0.3f - 0.15f) };
        cell.Add(new FireWorkRandomPosition());
    }

    private static void AddHues(GameObject cell)
    {
        var hues = new HueShifter(cell) { Size = new(0.8f) };
        hues.SetColor(2, "1");
        hues.SetColor(4, "");
        hues.SetMiddle();
    }

    private static void AddParticles(GameObject cell)
    {
        var (animator, sparks) = (Animated(cell), new SprayObject(cell, Sparks with { Loops = true }));
        var particles = cell.Add(new ActivateSkeletonParticles(animator, sparks));
        // The key must be the name of the clip played below, since it ties the sparks to the start
        // of that clip.
        particles.ObjToDeactivateOnAnimStart["Enter"] = sparks;
        cell.Every(2, 3, () => animator.Play("Enter"));
        // The two timers differ only in their first number, 2 and 3, so the particles keep the
        // same distance from each Enter.
        cell.Every(3, 3, () => particles.ActivateParticle(0));
    }

    private static void AddByShape(GameObject cell)
    {
        var animator = Animated(cell);
        cell.Add(new ChangeAnimationRuntime(animator, ("Rock", "Spin")));
        // The timer only ever asks for Rock; Spin can come in only through the pair given to
        // ChangeAnimationRuntime.
        cell.Every(0, 4, () => animator.Play("Rock"));
    }
}
