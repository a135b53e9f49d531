using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Services.Local.Mail;

/// <summary>The maker's two mail scripts. Each answers "false" for an address without an account.</summary>
internal sealed class MailFeature : LocalFeature
{
    public override void Join(LocalSide side) => side.Sites.Add(new Scripts(new Mailbox(side.Cloud)));

    private sealed class Scripts(Mailbox mailbox) : LocalSite(NameOf(Site.Maker))
    {
        public override WebReply? Answer(SiteRequest request) => Path.GetFileName(request.Path) switch
        {
            "email.php" => Send(request, mailbox.SendVerification),
            "forgotpsw.php" => Send(request, mailbox.SendNewPassword),
            _ => null,
        };

        private static WebReply Send(SiteRequest request, Func<string, bool> send) =>
            Text(request.Form["mailid"] is { Length: > 0 } address && send(address) ? "true" : "false");
    }
}
