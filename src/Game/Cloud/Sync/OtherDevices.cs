using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>
/// Asks what the player's other devices have given (<see cref="Grants.WasGivenElsewhere"/>) before this one gives
/// something that comes once to them all. An answer holds for a minute, and only until the game is left: meanwhile the
/// player may be on another device.
/// </summary>
public sealed class OtherDevices : Singleton<OtherDevices>
{
    private const double LongestNews = 60;
    private const double LongestWait = 3;

    private double? _heardAt;
    private object? _question;

    /// <summary>They have told, or can't be reached.</summary>
    public Signal Heard { get; } = new();

    /// <summary>Whether it is known what they have given. If not it is asked, and <see cref="Heard"/> follows.</summary>
    public bool HaveTold()
    {
        if (_question is not null || Host.Clock.Game - _heardAt < LongestNews)
            return _question is null;
        var question = _question = new();
        var isAsked = DataBaseManager.ReadGrants(_ =>
        {
            if (_question != question)
                return;
            (_question, _heardAt) = (null, Host.Clock.Game);
            Heard.Emit();
        });
        if (!isAsked)
            _question = null;
        return !isAsked;
    }

    /// <summary>What a task yields before it gives: it goes on at once if they have told, else soon.</summary>
    public Wait ToTell()
    {
        var end = Host.Clock.Game + LongestWait;
        return Wait.Until(() => HaveTold() || Host.Clock.Game >= end);
    }

    protected override void OnShow() => Listen(Host.Resumed, () => (_question, _heardAt) = (null, null));
}
