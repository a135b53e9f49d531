using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>A person in the friends' network. The name is outside input: show it as plain text.</summary>
public abstract class FriendData(string id, string name)
{
    public string Id => id;

    public string Name => name;

    public string FirstName => FirstNameOf(name);

    /// <summary>The picture, once it has arrived.</summary>
    public Sprite? Sprite { get; internal set; }

    /// <summary>Where the picture lies; empty until the network has told.</summary>
    internal string Url { get; set; } = "";

    internal int PictureTries { get; set; }

    public static string FirstNameOf(string name) => name.Split(' ')[0];
}
