namespace Marrowbloom.Game.App.Services;

/// <summary>
/// Videos that the player may watch for a reward. Until a service is attached there are none, and the buttons that offer
/// them stay hidden.
/// </summary>
public sealed class RewardedVideos : Singleton<RewardedVideos>
{
    /// <summary>Shows a video and calls back when it is over: true if it was watched to its end.</summary>
    public Action<Action<bool>>? Service { get; set; }

    public bool IsAdAvailable => Service is not null && Outside.Outside.IsOnline;

    /// <summary>One was asked for and is not over yet.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>Shows a video, unless one runs already.</summary>
    public void Show(Action watched)
    {
        if (IsShowing || Service is null)
            return;
        IsShowing = true;
        Service(isWatched =>
        {
            IsShowing = false;
            if (isWatched)
                watched();
        });
    }
}
