using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials;

/// <summary>
/// Marlo, and what he says: beside him on an upright screen, above him on a wide one and where the power panel stands
/// beside him.
/// </summary>
internal sealed class HelpBox : UiRect
{
    private const float ButtonRoom = 56;

    // low and wide, it just fits between the board and the power panel
    private static readonly Vector2 AbovePanel = new(596, 112);

    /// <param name="screen">What it stands in, as large as the screen.</param>
    /// <param name="shape">How the level shares that screen.</param>
    /// <param name="step">What he says, and where.</param>
    /// <param name="onContinue">If given, he has a button for it.</param>
    public HelpBox(UiRect screen, DisplayShape shape, TutorialStep step, Action? onContinue = null)
        : base(screen)
    {
        if (shape.IsUpright && step.Button is not null)
            SpeakAbovePanel(shape, step);
        else
            Speak(shape, step, onContinue);
        Scale = new(0.01f);
        this.ScaleTo(shape.Scale, 0.3).SetEase(Ease.OutBack);
    }

    private void SpeakAbovePanel(DisplayShape shape, TutorialStep step)
    {
        Anchor = At.Bottom;
        Size = AbovePanel;
        var place = new Vector2((Size.X - shape.Bar.X) / 2 + 6, shape.PowersTop + Size.Y / 2 + 2);
        Position = place * shape.Scale;
        _ = new Marlo(this, "greeting", 130) { Position = shape.MarlosFeet - place };
        _ = new SpeechBubble(this, Texts.Get(step.Text), Size);
    }

    private void Speak(DisplayShape shape, TutorialStep step, Action? onContinue)
    {
        var isUpright = shape.IsUpright;
        var wide = step.Wide - new Vector2(shape.RightVerge - DisplayShape.Verge, 0);
        Anchor = isUpright ? At.Bottom : At.Right;
        Position = (isUpright ? step.Upright : wide) * shape.Scale;
        Size = isUpright ? new(420, 184) : new(286, 290);
        _ = new Marlo(this, "greeting", 210) { Position = isUpright ? new(-320, -78) : new(0, -372) };
        var rise = isUpright && onContinue is not null ? ButtonRoom : 0;
        var bubble = new SpeechBubble(this, Texts.Get(step.Text), Size) { Position = new(0, rise) };
        if (isUpright)
            bubble.PointLeft(84 - rise / 3);
        else
            bubble.PointDown(Size.X / 2);
        if (step.Picture.Length > 0)
        {
            // on a wide screen the pause button is above his words, towards the right
            _ = new UiImage(bubble, step.Picture) { Size = new(80) }
                .Place(isUpright ? At.TopRight : At.TopLeft, isUpright ? -46 : 46, 22);
        }

        if (onContinue is not null)
        {
            new TextButton(this, ButtonLook.Green, Texts.Get("txtContinue"), onContinue, new(260, 88))
                .Place(At.Middle, 0, isUpright ? -68 : -446).Breathe();
        }
    }
}
