namespace Marrowbloom.Game.App.Outside.Web;

/// <summary>
/// The scripts on the maker's web server. Each answers with the text of its reply; a bad status is an error.
/// </summary>
public static class MakerScripts
{
    /// <summary>Where the game's own scripts lie, for either backend.</summary>
    public const string MWDatabaseURL = "tmgames2/marrowbloom/mw_api/";

    /// <summary>What the paths of the running game's backend begin with.</summary>
    public static string Base => IpAddressManager.IsLive ? "tmgames/" : "tmgames2/";

    /// <summary>A date and time, in UTC.</summary>
    public static Answer<string> ServerTime() => Get(Base + "frostevale/fvx_api/GetServerTime.php");

    /// <summary>JSON whose "data" holds rows of "ConstantName" and "ConstantValue".</summary>
    public static Answer<string> Constants() => Get(MWDatabaseURL + "get_mwb_constants.php");

    /// <summary>JSON whose "data" holds the player's session rows.</summary>
    public static Answer<string> Sessions(string uniqueId) =>
        Post(MWDatabaseURL + "get_pd_session_data.php", ("uid", uniqueId));

    /// <summary>Whether the mail was sent.</summary>
    public static Answer<bool> VerificationMail(string address) => Mail("email.php", address);

    /// <summary>Whether the mail was sent.</summary>
    public static Answer<bool> NewPasswordMail(string address) => Mail("forgotpsw.php", address);

    public static Answer<string> Get(string path, params (string Name, string Value)[] query) =>
        Send(new(Site.Maker, Verb.Get, path) { Query = query });

    public static Answer<string> Post(string path, params (string Name, string Value)[] form) =>
        Send(new(Site.Maker, Verb.Post, path) { Form = form });

    private static Answer<bool> Mail(string script, string address) =>
        Post($"{Base}marrowbloom/pd_api/{script}", ("mailid", address))
            .Map(text => text.Contains("true", StringComparison.OrdinalIgnoreCase));

    private static Answer<string> Send(WebRequest request) => Gateway.Web.Send(request).Check(reply =>
        reply.IsSuccess ? Reply<string>.Of(reply.Text) : Reply<string>.Failed($"{request}: status {reply.Status}"));
}
