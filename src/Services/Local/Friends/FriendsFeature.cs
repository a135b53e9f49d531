using Marrowbloom.Game.App.Windows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Friends;

/// <summary>A friends' network on this computer, whose people are the residents and whoever plays here.</summary>
internal sealed class FriendsFeature : LocalFeature
{
    public override IEnumerable<WindowSample> Samples => FriendSamples.All;

    public override void Join(LocalSide side)
    {
        var network = new FriendsNetwork(side.Cloud);
        var post = new RequestPost(side.Cloud, network);
        var site = new FriendsSite(side.Cloud, network, post);
        var dialogs = new LocalDialogs(side, network, post);
        side.Sites.Add(site);
        var port = new SocialPort(side.Context, side.Worker, side.Client, () => site.Address, dialogs);
        side.Ports = side.Ports with { Social = port };
    }

    public override void AddWindows(StackManager stack)
    {
        stack.Register<LocalLogin>();
        stack.Register<LocalShare>();
    }
}
