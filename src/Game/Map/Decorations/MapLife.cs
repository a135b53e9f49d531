using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map.Sections;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>
/// Lets something happen on the map every few seconds: a duck splashes, an oven smokes, petals fall. Only what the view
/// shows takes part, and only while no window lies above the map.
/// </summary>
internal sealed class MapLife(EpisodeScrollManager scroll, MapPicture map, UiRect particles) : Component
{
    // so many things are busy at a time
    private const int Players = 2;
    private const double TimeToCallDelayAgain = 4;

    protected override void OnShow()
    {
        particles.IsOn = true;
        Listen(StackManager.Instance.OnScreenStatusUpdatedEvent, OnScreenStatusUpdated);
        if (Host.IsHeadless)
            return;
        for (var i = 0; i < Players; i++)
            Run(CallParticle());
    }

    private void OnScreenStatusUpdated(ScreenStatus status) =>
        particles.IsOn = (status.IsSpawned ? status.Window : StackManager.Instance.PeekScreen()) is EpisodeScreen;

    private IEnumerator<Wait> CallParticle()
    {
        while (true)
        {
            yield return Wait.Seconds(Host.Effects.Next(4, 9));
            if (particles.IsShown
                && map.PickInView(static prop => PropEffect.Of(prop.Sprite.Name) is not null) is { } prop)
                ActiveParticle(prop, PropEffect.Of(prop.Sprite.Name)!);
            yield return Wait.Seconds(TimeToCallDelayAgain);
        }
    }

    private void ActiveParticle(in SectionPlan.Prop prop, PropEffect effect)
    {
        var place = new Vector2(prop.Foot.X, float.Lerp(prop.Box.Least.Y, prop.Box.Most.Y, effect.Height));
        if (scroll.Effects.Play(this, effect.Effect, particles.ToWorld(place)) is { } played)
            (played.Get<EffectSound>() ?? played.Add<EffectSound>()).Play(effect.Sound);
    }

    /// <summary>A sound that ends when its effect is hidden.</summary>
    private sealed class EffectSound : Component
    {
        public void Play(string name)
        {
            if (!Host.Sound.AreEffectsOn)
                return;
            Sound.Clip = Host.Sound.Find(name);
            Sound.Play();
        }
    }
}
