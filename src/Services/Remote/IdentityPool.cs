using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Remote;

/// <summary>
/// The backend's Cognito identity pool, which issues ids and credentials to anybody: two unsigned requests.
/// </summary>
internal sealed partial class IdentityPool(SideContext context, SiteClient client)
{
    /// <summary>The pool's id as the settings have it, which may be empty.</summary>
    public string Name => context.Setting(SettingOf(context));

    /// <summary>The region of the backend's pool, where its tables lie too.</summary>
    public static string RegionOf(SideContext context) =>
        IdForm().Match(context.Needed(SettingOf(context))) is { Success: true } id
            ? id.Groups[1].Value
            : throw context.Fault($"The setting {SettingOf(context)} must be a region, a colon and a GUID.");

    public string GetId() =>
        (string?)Ask("GetId", "IdentityPoolId", Name)["IdentityId"] is { } id && IdForm().IsMatch(id)
            ? id
            : throw new PortException("the identity pool gave no id");

    public JsonNode GetCredentials(string id) => Ask("GetCredentialsForIdentity", "IdentityId", id)["Credentials"]
        ?? throw new PortException("the identity pool gave no credentials");

    private static string SettingOf(SideContext context) =>
        context.Backend == GameUser.Live ? "IdentityPoolLive" : "IdentityPoolTest";

    [GeneratedRegex(@"\A([a-z0-9-]{1,32}):[0-9a-fA-F-]{36}\z")]
    private static partial Regex IdForm();

    private JsonNode Ask(string operation, string name, string value)
    {
        var region = RegionOf(context);
        var address = context.Setting("IdentityUrl").Length > 0
            ? context.Address("IdentityUrl")
            : new Uri($"https://cognito-identity.{region}.amazonaws.com/");
        var reply = client.Send(address, new WebRequest(default, Verb.Post, "")
        {
            Body = new JsonObject { [name] = value }.ToJsonString(),
            Headers =
            [
                ("Content-Type", "application/x-amz-json-1.1"),
                ("X-Amz-Target", $"AWSCognitoIdentityService.{operation}"),
            ],
        });
        return (reply.IsSuccess ? JsonNode.Parse(reply.Body) : null)
            ?? throw new PortException($"{operation}: status {reply.Status}");
    }
}
