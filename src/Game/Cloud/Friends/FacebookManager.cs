using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Sync;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>The client of the friends' network. Its start leads to the first sync of a run.</summary>
public sealed class FacebookManager : Singleton<FacebookManager>
{
    public bool IsFBInitialized { get; private set; }

    public int FriendCount => 0;

    /// <summary>Runs shortly after consent.</summary>
    public void FB_Init()
    {
        if (IsFBInitialized || !Outside.IsAllowed)
            return;
        if (TunedValues.IsEnableFaceBook.Value == 0)
        {
            Constants.IsFacebookAvailable = false;
            DataBaseManager.GetProfileWithDelay(1.5);
            return;
        }

        Outside.Social.Initialise().Then(this, _ => OnInitComplete());
    }

    private void OnInitComplete()
    {
        IsFBInitialized = Outside.Social.State.IsInitialised;
        DataBaseManager.GetProfileWithDelay(1);
    }
}
