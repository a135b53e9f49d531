namespace Marrowbloom.Game.App.Services;

/// <summary>
/// Videos that the player may watch for a reward. Until a service is attached there are none, and the buttons that offer
/// them stay hidden.
/// </summary>
public sealed class RewardedVideos : Singleton<RewardedVideos>
{
    /// <summary>Shows a video and calls back once it was watched to its end.</summary>
    public Action<Action>? Service { get; set; }

    public bool IsAdAvailable => Service is not null && Outside.Outside.IsOnline;

    public void Show(Action watched) => Service?.Invoke(watched);
}
