using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>
/// Fetches people's pictures, one at a time. Who has none there, or none after three tries, keeps the stand-in, and the
/// player the chosen one.
/// </summary>
public sealed class FriendPictures
{
    private const int Tries = 3;

    private readonly Queue<FriendData> _waiting = [];
    private FriendData? _running;

    /// <summary>This person's <see cref="FriendData.Sprite"/> has arrived.</summary>
    public Signal<FriendData> OnImageDownloadCompleted { get; } = new();

    internal void Fetch(FriendData person)
    {
        if (person is not { Sprite: null, PictureTries: < Tries } || person == _running || _waiting.Contains(person))
            return;
        _waiting.Enqueue(person);
        if (_running is null)
            FetchNext();
    }

    internal void Clear() => _waiting.Clear();

    // the network would answer with a redirect, which is never followed: it is asked for the address instead
    private static Answer<string> AddressOf(FriendData person) => person.Url.Length > 0
        ? Answer.Of(person.Url)
        : GraphCall.Get($"/{person.Id}/picture?type=square&redirect=false")
            .Map(reply =>
            {
                var picture = reply.Field("data");
                if (picture.Text("is_silhouette") != "true")
                    return person.Url = picture.Text("url");
                person.PictureTries = Tries;
                return "";
            });

    private static Answer<byte[]> Download(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri)
        ? Gateway.Web.Fetch(uri, EncodedPicture.MostBytes)
        : Answer.Error<byte[]>("no address");

    private void FetchNext()
    {
        if (!_waiting.TryDequeue(out _running))
            return;
        var person = _running;
        person.PictureTries++;
        AddressOf(person).Next(Download).Watch(reply =>
        {
            person.Sprite = reply.IsOk ? EncodedPicture.ToSprite(reply.Value, person.Id, isRound: true) : null;
            if (person.Sprite is not null)
                OnImageDownloadCompleted.Emit(person);
            else if (person.PictureTries < Tries && FacebookManager.Me is not null)
                _waiting.Enqueue(person);
            FetchNext();
        });
    }
}
