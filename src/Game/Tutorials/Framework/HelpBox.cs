using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Marlo, and what he says: beside him on an upright screen, above him on a wide one.</summary>
internal sealed class HelpBox : UiRect
{
    public HelpBox(GameObject parent, TutorialStep step, Vector2 place)
        : base(parent)
    {
        Position = place;
        var isUpright = Host.View.IsPortrait;
        Size = isUpright ? new(420, 222) : new(318, 286);
        _ = new Marlo(this, "greeting", 232) { Position = isUpright ? new(-302, -106) : new(-50, -360) };
        _ = new SpeechBubble(this, Texts.Get(step.Text), Size);
        if (step.Picture.Length > 0)
            _ = new UiImage(this, step.Picture) { Size = new(88) }.Place(At.TopRight, -46, 14);
        Scale = new(0.01f);
        this.ScaleTo(1, 0.3).SetEase(Ease.OutBack);
    }
}
