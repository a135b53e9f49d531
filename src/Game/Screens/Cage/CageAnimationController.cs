using Marrowbloom.Engine.Animation;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Screens.Cage;

/// <summary>A chest behind bars, whose lock rattles now and then until it is opened.</summary>
internal sealed class CageAnimationController : UiRect
{
    private static readonly Dictionary<string, Clip<GameObject>> Clips = new()
    {
        ["GateTouch"] = new Clip<GameObject>(0.6)
            .Turn(cage => Of(cage)._lock, (0, 0), (0.1, 16), (0.25, -14), (0.4, 9), (0.6, 0)),
        ["Open"] = new Clip<GameObject>(1) { IsFirm = true }
            .Move(cage => Of(cage)._lock, (0, 0, -60), (0.15, 0, -40), (0.5, 0, -170))
            .Fade(cage => Of(cage)._lock, (0.3, 1), (0.5, 0))
            .Move(cage => Of(cage)._bars, (0.3, 0, 0), (0.8, 0, 70))
            .Fade(cage => Of(cage)._bars, (0.4, 1), (0.8, 0))
            .At(0.8, cage => Of(cage).ChangeLayerForChestTop())
            .At(0.9, cage => Of(cage).EnablePopup.Emit()),
    };

    private readonly UiImage _chest;
    private readonly UiImage _bars;
    private readonly UiImage _lock;

    public CageAnimationController(GameObject parent)
        : base(parent)
    {
        Size = new(280);
        _chest = new UiImage(this, "icons/chest-gold-closed") { Size = new(210) };
        _bars = new UiImage(this, "board/cage") { Size = Size };
        _lock = new UiImage(this, "ui/lock") { Size = new(110), Position = new(0, -60) };
        LockAnim = Add(new Animator(Clips));
        After(2, StartLockAnimation);
    }

    public bool EnableLockAnimation { get; set; } = true;

    public Animator LockAnim { get; }

    /// <summary>The chest is open: what is in it may be shown.</summary>
    public Signal EnablePopup { get; } = new();

    /// <summary>Shows it as it is after its opening.</summary>
    public void StandOpen()
    {
        _bars.IsOn = _lock.IsOn = false;
        ChangeLayerForChestTop();
    }

    private static CageAnimationController Of(GameObject cage) => (CageAnimationController)cage;

    private void StartLockAnimation()
    {
        if (!EnableLockAnimation)
            return;
        LockAnim.Play("GateTouch");
        After(Host.Effects.Next(7f, 15f), StartLockAnimation);
    }

    private void ChangeLayerForChestTop()
    {
        EnableLockAnimation = false;
        _chest.Sprite = Host.Assets.Sprite("icons/chest-gold-open");
        _chest.SetSiblingIndex(int.MaxValue);
    }
}
