using Marrowbloom.Engine.Animation;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The cat or the rabbit, who rejoice with the player.</summary>
public sealed class Pet : UiRect
{
    private static readonly Clip<GameObject> Rest = Sway(2.4, 2, loops: true);

    private static readonly Dictionary<string, Clip<GameObject>> Clips = new()
    {
        ["Cat_Dance"] = Sway(0.8, 14, loops: true),
        ["Cat_Excited_Jump"] = Jump(0.7, 34, loops: true),
        ["Cat_Reward_Normal_Happy"] = Jump(0.6, 16),
        ["Cat_Reward_Pointing"] = Lean(-18),
        ["Cat_Reward_Whistle"] = Lean(14),
        ["Rabbit_Dance_Pose"] = Sway(1, 18),
        ["Rabbit_Excited_Jump"] = Jump(0.7, 52),
        ["Rabbit_Happy_Jump"] = Jump(0.6, 28),
        ["Rabbit_Reward_Pointing"] = Lean(18),
        ["Rabbit_Reward_Whistle"] = Lean(-14),
    };

    private readonly Animator _animator;

    private Pet(GameObject parent, string picture, float size)
        : base(parent) => _animator = new UiImage(this, picture) { Size = new(size) }.Add(new Animator(Clips, Rest));

    public static Pet Cat(GameObject parent, float size) => new(parent, "icons/avatar-cat", size);

    public static Pet Rabbit(GameObject parent, float size) => new(parent, "icons/avatar-rabbit", size);

    public void Play(string clip, string sound = "")
    {
        _animator.Play(clip);
        if (sound.Length > 0)
            Host.Sound.Play(sound);
    }

    private static Clip<GameObject> Sway(double time, float degrees, bool loops = false) =>
        new Clip<GameObject>(time) { Loops = loops }.Move(pet => pet, (0, 0, 0))
            .Turn(pet => pet, (0, 0), (time * 0.25, degrees), (time * 0.75, -degrees), (time, 0));

    private static Clip<GameObject> Jump(double time, float height, bool loops = false) =>
        new Clip<GameObject>(time) { Loops = loops }.Turn(pet => pet, (0, 0))
            .Move(pet => pet, (0, 0, 0), (time * 0.4, 0, height), (time * 0.8, 0, 0));

    private static Clip<GameObject> Lean(float degrees) => new Clip<GameObject>(1.2).Move(pet => pet, (0, 0, 0))
        .Turn(pet => pet, (0, 0), (0.2, degrees), (0.5, degrees * 0.6f), (0.8, degrees), (1.2, 0));
}
