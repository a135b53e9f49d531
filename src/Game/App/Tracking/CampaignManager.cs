using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Game.App.Tracking;

/// <summary>
/// Where this installation came from, for the records of purchases. A build for a campaign says so in its settings.
/// </summary>
public sealed class CampaignManager : Singleton<CampaignManager>
{
    public string CampaignSource { get; private set; } = "Google";

    protected override void OnWake() => ExtractReferrerData(KeyManager.Instance.GetFieldValue("InstallReferrer", ""));

    /// <summary>Takes the last "utm_source" of a store's referrer text.</summary>
    public void ExtractReferrerData(string referrer)
    {
        foreach (var part in referrer.Split('&'))
        {
            var pieces = part.Trim().Split('=');
            if (pieces is ["utm_source", var source, ..])
                CampaignSource = source;
        }
    }
}
