using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Marlo, and what he says: beside him on an upright screen, above him on a wide one.</summary>
internal sealed class HelpBox : UiRect
{
    public HelpBox(GameObject parent, TutorialStep step)
        : base(parent)
    {
        var isUpright = Host.View.IsPortrait;
        Anchor = isUpright ? At.Bottom : At.Right;
        Position = isUpright ? step.Upright : step.Wide;
        Size = isUpright ? new(424, 208) : new(286, 300);
        _ = new Marlo(this, "greeting", 232) { Position = isUpright ? new(-304, -100) : new(-50, -360) };
        _ = new SpeechBubble(this, Texts.Get(step.Text), Size);
        if (step.Picture.Length > 0)
            _ = new UiImage(this, step.Picture) { Size = new(88) }.Place(At.TopRight, -46, 14);
        Scale = new(0.01f);
        this.ScaleTo(1, 0.3).SetEase(Ease.OutBack);
    }
}
