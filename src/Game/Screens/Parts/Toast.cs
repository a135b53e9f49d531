using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// A few words at the foot of the screen, above all windows. They need no answer and go by themselves.
/// </summary>
public sealed class Toast : UiImage
{
    private const double Seconds = 2.4;

    private Toast(UiCanvas canvas, string text)
        : base(canvas, "ui/progress-frame")
    {
        var style = Ink.Plain with { Size = 36, Colour = Ink.Cream };
        Text = new UiText(this, text, style) { Size = new(540, 56), LeastSize = 20, Position = new(0, 1) };
        Size = new(Text.Extent.X + 72, 76);
        this.Place(At.Bottom, 0, Host.View.IsPortrait ? 110 : 80).SlideFrom(new(0, -160));
        this.FadeTo(0, 0.3).SetDelay(Seconds).SetEase(Ease.Linear).OnEnd(canvas.Destroy);
    }

    /// <summary>The one that shows now, or none.</summary>
    public static Toast? Shown =>
        GameHost.Current.Root.Children.OfType<UiCanvas>().SelectMany(canvas => canvas.Children.OfType<Toast>())
            .FirstOrDefault();

    public UiText Text { get; }

    /// <summary>Shows a text in place of the one before.</summary>
    public static void Show(string textId) => ShowText(Texts.Get(textId));

    /// <inheritdoc cref="Show"/>
    public static void ShowText(string text)
    {
        Shown?.Parent!.Destroy();
        var canvas = new UiCanvas(GameHost.Current.Root, "CustomToast") { Layer = Engine.Drawing.Layer.Loading };
        _ = new Toast(canvas, text);
    }
}
