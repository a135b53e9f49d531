using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>Lets a tournament's badge throw sparks now and then, for as long as it is shown.</summary>
internal sealed class TournamentParticleLooping : Component
{
    private const double StartDelay = 1;
    private const double RepeatRate = 4;

    protected override void OnShow() => Every(StartDelay, RepeatRate, AniminateParticle, nameof(AniminateParticle));

    protected override void OnHide() => Cancel(nameof(AniminateParticle));

    private void AniminateParticle() => Petals.Spark((UiRect)Object);
}
