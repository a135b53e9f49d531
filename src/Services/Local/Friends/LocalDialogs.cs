using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Friends;

/// <summary>The local network's dialogs: two windows in the game's look. Requests leave without one.</summary>
internal sealed class LocalDialogs(LocalSide side, FriendsNetwork network, RequestPost post) : ISocialDialogs
{
    public Answer<SocialToken> LogIn(IReadOnlyList<string> permissions)
    {
        var linked = SocialIdentity.IsKnown ? new Person(SocialIdentity.MeId, SocialIdentity.MeName) : null;
        return side.Worker.Run(() =>
        {
            if (linked is not null)
                network.Restore(linked);
            return network.Players.ConvertAll(one => one with { AvatarId = network.AvatarOf(one) });
        }).Next(AskForName).Next(name => side.Worker.Run(() => new SocialToken(network.LogIn(name))));
    }

    public Answer<IReadOnlyList<string>> Request(AppRequest request, string token) =>
        side.Worker.Run<IReadOnlyList<string>>(() => network.OwnerOf(token) is { } sender
            ? post.Send(sender, request.Data, request.Recipients)
            : throw new PortException("the login is no longer known"));

    public Answer<bool> Share(Post shared)
    {
        var answer = new Answer<bool>();
        var key = $"fb-images/{shared.Picture.Split('/')[^1]}";
        var picture = side.Worker.Run(() =>
            EncodedPicture.ToSprite(side.Cloud.Objects.Get("marrowbloom", key, EncodedPicture.MostBytes)));
        picture.Watch(reply => StackManager.Instance.SpawnUIScreen<LocalShare>(window =>
        {
            DataBaseManager.DisableCommonSync(); // there is nothing to wait for behind this window
            (window.Post, window.Picture) = (shared, reply.IsOk ? reply.Value : null);
            window.Ended = isShared => answer.Give(Reply<bool>.Of(isShared));
        }));
        return answer;
    }

    private static Answer<string> AskForName(List<Person> known)
    {
        var answer = new Answer<string>();
        StackManager.Instance.Find<LocalLogin>()?.Close();
        StackManager.Instance.SpawnUIScreen<LocalLogin>(window =>
        {
            window.Known = known;
            window.Ended = name =>
                answer.Give(name is null ? Reply<string>.Failed(Answer.Cancelled) : Reply<string>.Of(name));
        });
        return answer;
    }
}
