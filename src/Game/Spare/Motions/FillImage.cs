using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Fills a bar from empty to full in twenty steps, each time its object shows.</summary>
public sealed class FillImage(ProgressBar bar) : Beat(Frame, Frame)
{
    protected override void OnShow()
    {
        bar.Share = 0;
        base.OnShow();
    }

    protected override void Tick() => bar.Share += 0.05f;
}
