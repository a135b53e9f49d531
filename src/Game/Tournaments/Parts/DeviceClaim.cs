using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>
/// Lets one of the player's devices have a prize that all of them know of: its name is written to a row.
/// </summary>
internal static class DeviceClaim
{
    // kept beside the marks of open claims: with a lost user file the device would take its own for another's
    private static readonly Preference<string> Signature = new("ClaimSignature", "");

    private static string Device
    {
        get
        {
            if (!Signature.IsSet)
                Signature.Value = UserProfile.File.DeviceId;
            return Signature.Value;
        }
    }

    /// <summary>Answers whether this device has it, also when the reply to an earlier claim was lost.</summary>
    /// <param name="table">Where the row is.</param>
    /// <param name="key">The row.</param>
    /// <param name="name">The attribute that names the device.</param>
    /// <param name="isOpen">Holds while nobody has claimed it.</param>
    /// <param name="changes">What else the claim writes.</param>
    public static Answer<bool> Take(Table table, Key key, string name, Test isOpen, params Change[] changes)
    {
        var isOwn = new Answer<bool>();
        Gateway.Tables.Update(table, key, [.. changes, Change.Set(name, Device)], isOpen)
            .Watch(reply =>
            {
                if (reply.IsRefused)
                    Gateway.Tables.Load(table, key).Map(row => row is not null && IsOwn(row, name)).Watch(isOwn.Arrive);
                else
                    isOwn.Arrive(reply.IsOk ? Reply<bool>.Of(true) : Reply<bool>.Failed(reply.Error!));
            });
        return isOwn;
    }

    /// <summary>A claim that names no device was made by a former version, which asked on this one alone.</summary>
    public static bool IsOwn(Row row, string name) => row.Text(name, otherwise: Device) == Device;
}
