using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>A red ring around a part of a form and a warning sign at its corner, while its answer has failed.</summary>
public sealed class ErrorMark : UiImage
{
    public ErrorMark(UiRect part, FormEntry entry)
        : base(part, "icons/field-ring")
    {
        Fill();
        Tint = Colour.Hex("#F0384E");
        IsOn = entry.IsFailed;
        // beside the ring and not in it, which would dye it
        var sign = new UiImage(part, "icons/mark") { Size = new(52), IsOn = IsOn }.Place(At.TopRight, -12, -6);
        entry.Marked.Connect(this, () =>
        {
            IsOn = sign.IsOn = entry.IsFailed;
            if (!IsOn)
                return;
            sign.Scale = new(0.2f);
            sign.ScaleTo(1, 0.3).SetEase(Ease.OutBack);
            part.Shake(new(6, 0), 0.24, swings: 3);
            Host.Sound.Play("ObjectShake");
        });
    }
}
