using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Cloud.Sync;

namespace Marrowbloom.Game.Cloud;

/// <summary>
/// The way of every call about the player: through the gate, with their identity, to one true answer.
/// </summary>
public static class CloudCall
{
    /// <summary>The time of a row's writing.</summary>
    public static string Now => StoredText.Of(IpAddressManager.Now);

    public static string Today => Now[.."yyyy-MM-dd".Length];

    /// <summary>The device's advertising id as rows hold it.</summary>
    public static string AdvertisingId => Or(DeviceBridges.AdvertisingId, "NA");

    /// <summary>Makes a call with the player's unique id, which is fetched first where there is none yet.</summary>
    /// <param name="name">Names the call in the log, if it fails.</param>
    /// <param name="call">Gets the id.</param>
    /// <param name="callback">Hears once how it ended.</param>
    /// <returns>False when the cloud is off or out of reach: then nothing is sent and nobody called back.</returns>
    public static bool Start<T>(string name, Func<string, Answer<T>> call, Action<RequestStatus>? callback = null)
    {
        if (!Gateway.IsOpen)
            return false;
        CloudIdentity.FetchUserCognitoId().Next(id => call(id).ForThisPlayer()).Report(name, callback);
        return true;
    }

    /// <summary>Logs the failure of a call, and tells how it ended.</summary>
    public static void Report<T>(this Answer<T> answer, string name, Action<RequestStatus>? callback = null) =>
        answer.Then(DataBaseManager.Instance, reply =>
        {
            if (reply.Error is { } error)
                DebugLogs(name, error);
            callback?.Invoke(reply.IsOk ? RequestStatus.Success : RequestStatus.Exception);
        });

    /// <summary>The same answer, but an error if the device has switched to another player before it arrives.</summary>
    public static Answer<T> ForThisPlayer<T>(this Answer<T> answer) =>
        answer.While(() => DataBaseManager.Instance.PlayerNumber, "the reply is for a former player");

    /// <summary>Loads a row and saves the attributes that follow from it, or from there being none.</summary>
    public static Answer<Done> LoadAndSave(Table table, Key key, Func<Row?, Row> attributes) =>
        Gateway.Tables.Load(table, key).ForThisPlayer().Next(stored =>
        {
            var row = attributes(stored);
            foreach (var (name, value) in table.RowOf(key))
                row[name] = value;
            return Gateway.Tables.Save(table, row);
        });

    /// <summary>Tells the log of a failed call.</summary>
    public static void DebugLogs(string functionName, string message) =>
        GameHost.Current.Log($"{functionName}: {message}");

    internal static string Or(string text, string whenEmpty) => text.Length > 0 ? text : whenEmpty;
}
