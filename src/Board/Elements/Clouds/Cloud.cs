/*
 * Scores each layer that a cloud loses and counts the cloud towards its goal once, with the last.
 */
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Clouds;

/// <summary>Thins with each hit and drifts off to its goal with the last.</summary>
internal sealed class Cloud(Origin origin) : LayeredCover(origin)
{
    private static readonly ElementLook Drifting = new(ElementLook.Numbered("blocks/cloud-", 3))
    {
        Idle = Idle.Hover,
        HitEffect = "3_layer_jelly",
        HitSounds = ["three_layer_jelly_break"],
        LeaveEffect = "3_layer_jelly_last",
        FlightSound = "Last_Grapse_free_sound",
    };

    public override ElementLook Look => Drifting;

    protected override void Broke(in Hit hit)
    {
        // Layers is what the hit has left over, so a cloud of three gives 500 at 2, 500 at 1, and
        // 1500 at 0.
        Level.Score.AddScore(Layers > 0 ? 500 : 1500);
        if (Layers == 0)
            Collect();
    }
}
