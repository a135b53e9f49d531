using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Tweens;

/// <summary>Steps the running tweens of one host, oldest first.</summary>
internal sealed class TweenQueue(GameClock clock)
{
    private readonly List<Tween> _tweens = [];

    /// <summary>When the next end, lap or start is due; until then no code can see a tween move.</summary>
    public double NextDue { get; private set; } = double.PositiveInfinity;

    public bool WantsSteps { get; private set; }

    public Tween Start(Tween tween)
    {
        tween.Owner.Adopt(tween);
        if (tween.IsOver)
            return tween;
        _tweens.Add(tween);
        Touch(tween);
        return tween;
    }

    /// <summary>Its times changed: look at it in the next step.</summary>
    public void Touch(Tween tween)
    {
        NextDue = Math.Min(NextDue, tween.NextDue);
        WantsSteps |= tween.WantsSteps;
    }

    public void Step()
    {
        if (_tweens.Count == 0)
            return;
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
            _tweens[i].Step(clock.Game);

        var kept = 0;
        NextDue = double.PositiveInfinity;
        WantsSteps = false;
        for (var i = 0; i < _tweens.Count; i++)
        {
            if (_tweens[i].IsOver)
                continue;
            Touch(_tweens[kept++] = _tweens[i]);
        }

        _tweens.RemoveRange(kept, _tweens.Count - kept);
    }
}
