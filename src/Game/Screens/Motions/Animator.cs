using Marrowbloom.Engine.Animation;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Motions;

/// <summary>Plays the clips of its object by name. A name that it doesn't know does nothing.</summary>
/// <param name="states">The clips by their names.</param>
/// <param name="idle">What plays while nothing else does.</param>
public sealed class Animator(IReadOnlyDictionary<string, Clip<GameObject>> states, Clip<GameObject>? idle = null)
    : Component
{
    public ClipPlayer<GameObject> Player { get; } = new() { Idle = idle };

    /// <summary>Names that stand for others.</summary>
    public Dictionary<string, string> Overrides { get; } = [];

    /// <summary>Tells the name of each clip that is started.</summary>
    public Signal<string> Started { get; } = new();

    public bool Has(string state) => states.ContainsKey(state);

    public void Play(string state)
    {
        state = Overrides.GetValueOrDefault(state, state);
        if (states.TryGetValue(state, out var clip) && Player.Play(clip))
            Started.Emit(state);
    }

    protected override void OnWake() => Object.Add(Player);
}
