/*
 * Builds one step's talking figure and speech bubble, all in the constructor: the stage's shape
 * picks the layout, the step gives text, offset and optional picture.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Marlo, and what he says: beside him on an upright screen, above him on a wide one.</summary>
internal sealed class HelpBox : UiRect
{
    public HelpBox(ITutorialStage stage, TutorialStep step)
        : base(stage.Screen)
    {
        var (isUpright, scale) = stage.Shape;
        Anchor = isUpright ? At.Bottom : At.Right;
        // The step's offset is unscaled, so it takes the same factor that the box grows to below.
        Position = (isUpright ? step.Upright : step.Wide) * scale;
        Size = isUpright ? new(420, 184) : new(286, 290);
        _ = new Marlo(this, "greeting", 210) { Position = isUpright ? new(-320, -78) : new(0, -372) };
        var bubble = new SpeechBubble(this, Texts.Get(step.Text), Size);
        if (isUpright)
            bubble.PointLeft(84);
        else
            bubble.PointDown(Size.X / 2);
        if (step.Picture.Length > 0)
            _ = new UiImage(this, step.Picture) { Size = new(80) }.Place(At.TopRight, -46, 18);
        Scale = new(0.01f);
        // OutBack overshoots the stage's scale briefly, then settles on it.
        this.ScaleTo(scale, 0.3).SetEase(Ease.OutBack);
    }
}
