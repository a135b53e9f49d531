using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>
/// Lets the calls about the player's profile and levels go one after the other, so that none reads what another is
/// about to change. A call reads the device when its turn comes; asking for one that still waits therefore adds
/// nothing.
/// </summary>
internal sealed class CloudQueue
{
    private readonly List<Job> _waiting = [];
    private bool _isBusy;

    /// <param name="name">Says what the call does: two of one name do the same.</param>
    /// <param name="call">Makes it.</param>
    public Answer<Done> Add(string name, Func<Answer<Done>> call)
    {
        if (_waiting.Find(job => job.Name == name) is { } same)
            return same.Result;
        var job = new Job(name, call, new());
        _waiting.Add(job);
        if (!_isBusy)
            StartNext();
        return job.Result;
    }

    /// <summary>Fails all calls that have not begun.</summary>
    public void Clear()
    {
        _waiting.ForEach(job => job.Result.Give(Reply<Done>.Failed("the call was for a former player")));
        _waiting.Clear();
    }

    private void StartNext()
    {
        _isBusy = _waiting.Count > 0;
        if (!_isBusy)
            return;
        var job = _waiting[0];
        _waiting.RemoveAt(0);
        job.Call().Watch(reply =>
        {
            job.Result.Give(reply);
            StartNext();
        });
    }

    private sealed record Job(string Name, Func<Answer<Done>> Call, Answer<Done> Result);
}
