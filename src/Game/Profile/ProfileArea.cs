using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Profile;

/// <summary>The player: progress, wallet, sessions and lives.</summary>
internal sealed class ProfileArea : Area
{
    public override void AddManagers(GameObject managers)
    {
        managers.Add<UserProfile>();
        managers.Add<SessionManager>();
        managers.Add<LifeController>();
    }
}
