using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Explains one thing in a window. The tutorial that opened it goes on when it is closed.</summary>
public class HelpDiloguePopup : Window
{
    public const string ScreenName = "HelpDiloguePopup";

    private const float Air = 44;
    private const float LeastScale = 0.5f;
    private const float GoodScale = 0.62f;

    /// <summary>What it says.</summary>
    public virtual string TextId { get; set; } = "txtHelpText";

    /// <summary>Where in the world a tutorial has lit cells. The window stands beside them and darkens nothing itself.</summary>
    public Func<Box>? KeepsClear { get; set; }

    /// <summary>What it shows, each with its number.</summary>
    protected virtual IReadOnlyList<(string Picture, string? Count)> Pictures => [];

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtHelp"));
        var column = sheet.About;
        if (Pictures.Count > 0)
            _ = new RewardRow(column, Panel.ContentWidth, Pictures);
        column.Text(Texts.Get(TextId), mostHeight: 200);
        column.Main("txtContinue", Close);
        if (KeepsClear is { } lit)
            WhenBuilt(() => StepAside(root, sheet, lit()));
    }

    protected override void OnOpening()
    {
        if (KeepsClear is not null)
            Motion.BackdropAlpha = 0;
    }

    // below or right of the lit cells, where no goals stand, unless it would have to shrink too much there
    private static void StepAside(UiRect root, Sheet sheet, Box world)
    {
        Matrix3x2.Invert(root.WorldMatrix, out var inverse);
        var (lit, half) = (world.Under(inverse), root.Size / 2);
        var needed = sheet.Size + new Vector2(Air, Air + sheet.Headroom);
        Box[] sides =
        [
            new(-half, new(half.X, lit.Least.Y)), new(new(lit.Most.X, -half.Y), half),
            new(new(-half.X, lit.Most.Y), half), new(-half, new(lit.Least.X, half.Y)),
        ];
        float ScaleIn(Box side) => Math.Clamp(MathF.Min(side.Size.X / needed.X, side.Size.Y / needed.Y), LeastScale, 1);
        var room = sides.MaxBy(side => MathF.Min(ScaleIn(side), GoodScale));
        var scale = ScaleIn(room);
        root.Scale *= scale;
        root.Size /= scale;
        sheet.Position = room.Middle / scale - new Vector2(0, sheet.Headroom / 2);
    }
}
