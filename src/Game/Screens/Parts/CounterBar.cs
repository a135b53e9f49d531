using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>What the player has of something, at the top of the screen, and a way to get more.</summary>
public abstract class CounterBar : UiImage
{
    /// <summary>How much of the screen's top the counters take.</summary>
    public const float Strip = 84;

    private const float Height = 52;
    private const double SparkGap = 0.18;

    private double _nextSpark;

    private protected CounterBar(GameObject parent, string picture, float width, Action? onPlus)
        : base(parent, "ui/counter")
    {
        Size = new(width, Height);
        Icon = new UiImage(this, picture) { Size = new(54) }.Place(At.Left, 14, 2);
        Number = new UiText(this, "", Ink.Heading) { LeastSize = 24, Size = new(width - 90, Height - 2) };
        Number.Place(At.Middle, onPlus is null ? 18 : 2, 1);
        if (onPlus is null)
            return;

        // the whole bar takes the tap, and its plus goes down
        var button = new GatedButton(this, "ui/round-plus", Size, onPlus);
        (button.Face.Size, button.Face.Pivot) = (new(42, 45), At.Middle);
        button.Face.Place(At.Right, -14, 2);
    }

    /// <summary>Where its picture is in the world, for what flies there.</summary>
    public Vector2 IconPlace => Icon.WorldPosition;

    protected UiImage Icon { get; }

    protected UiText Number { get; }

    /// <summary>Lets a picture fly here from where a thing stands on the same screen.</summary>
    public void Receive(UiRect from, string picture, double seconds, string sound)
    {
        var flier = new UiImage(Parent!, picture) { Size = new(80), WorldPosition = from.WorldPosition };
        flier.ScaleTo(0.6f, seconds);
        var swerve = Host.Effects.Next(-0.25f, 0.25f);
        flier.RiseTo(IconPlace, seconds, swerve).SetEase(Ease.InOutSine).OnEnd(() =>
        {
            Host.Sound.Play(sound);
            this.Punch(new(0.08f), 0.2, swings: 1);
            Spark();
            flier.Destroy();
        });
    }

    // a burst for every coin of a stream would bury the picture
    private void Spark()
    {
        var now = Host.Clock.Game;
        if (now < _nextSpark)
            return;
        _nextSpark = now + SparkGap;
        Petals.SparkAt((UiRect)Parent!, IconPlace, scale: 0.9f);
    }
}
