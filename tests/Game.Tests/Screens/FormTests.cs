using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Away;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class FormTests : IDisposable
{
    private readonly GameHost _host = new();
    private readonly GameServices _services = new();
    private readonly Faults _faults;

    public FormTests()
    {
        _host.Provide<IServices>(_faults = new Faults(_services));
        GameStart.Prepare(_host);
        SamplePlayer.TellAge();
        Constants.IsAgeAbove13 = true;
    }

    private static string? Top => StackManager.Instance.PeekScreen()?.Name;

    public void Dispose() => _services.Dispose();

    [Theory]
    [InlineData("a@bc.de", true)]
    [InlineData(" 1.2@mail.bc.de ", true)]
    [InlineData("jörg_1@255.249.0.10", true)]
    [InlineData("name+games@bc.de", true)]
    [InlineData("o'neil@bc.ie", true)]
    [InlineData("x@i.ua", true)]
    [InlineData("1@bc.de", false)]
    [InlineData("a b@bc.de", false)]
    [InlineData("ab@cd.e", false)]
    [InlineData("ab@256.1.1.1", false)]
    [InlineData("ab.@cd.de", false)]
    [InlineData("a", false)]
    public void An_address_has_its_form(string text, bool isValid) => Assert.Equal(isValid, EmailAddress.IsEmail(text));

    /// <summary>A search that could split a label in several ways would not end in our time.</summary>
    [Fact]
    public void An_address_of_many_labels_is_judged()
    {
        var labels = string.Concat(Enumerable.Repeat("abcdef.", 300));
        Assert.False(EmailAddress.IsEmail($"{labels}a@{labels}!"));
    }

    [Fact]
    public void Support_marks_what_is_wrong_and_sends_one_row_when_nothing_is()
    {
        FillSupport("1@bc.de");
        Tap("Send");
        Assert.Equal((1, "SupportScreen"), (_host.Count("icons/mark"), Top));
        Assert.Empty(Sent(Tables.Support));

        Tap("1@bc.de");
        _host.Type("\b\b\b\b\b\b\b a@bc.de");
        Assert.Equal(0, _host.Count("icons/mark"));
        Assert.True(_host.Says(Gateway.Notice(NoticeKind.Message)!));
        Tap("Send");
        var stored = Gateway.Tables.ScanAll(Tables.Support);
        Assert.True(_host.RunUntil(() => stored.HasArrived));
        var row = Assert.Single(stored.Reply.Value);
        Assert.Equal(
            ("a@bc.de", "A purchase", "Hello\nthere"), (row.Text("Email"), row.Text("QueryType"), row.Text("Comment")));
        Assert.Null(Top);
        Assert.Null(Toast.Shown);
    }

    [Fact]
    public void A_topic_that_is_picked_last_enables_Send_only_with_an_address_and_a_message()
    {
        Open("SupportScreen");
        _host.Type("1@bc.de\n");
        _host.Run(0.1);
        _host.Type("Hello");
        Tap("Choose a topic");
        Tap("A purchase");
        Assert.Equal(1, _host.Count("ui/button-grey"));

        Tap("1@bc.de");
        _host.Type("\b\b\b\b\b\b\ba@bc.de");
        Tap("A purchase");
        Tap("Something else");
        Assert.Equal(0, _host.Count("ui/button-grey"));
    }

    [Fact]
    public void Text_choice_and_focus_outlive_a_turn_and_another_language()
    {
        FillSupport("a@bc.de");
        _host.Device = _host.Device with { Width = 1920, Height = 1080 };
        _host.Run(1);
        LocaleManager.Instance.ChangeLocale(Locale.All.First(locale => locale.LanguageLocale == "DE"));
        _host.Type(new string('!', 3000));
        Tap(Texts.Get("txtSend"));

        var row = Assert.Single(Sent(Tables.Support));
        Assert.Equal("Hello\nthere".PadRight(2000, '!'), row.Text("Comment"));
        Assert.Equal(Texts.Get("txt_support_type3"), row.Text("QueryType"));
    }

    [Fact]
    public void After_the_time_limit_a_late_success_closes_the_form_and_not_the_message()
    {
        _faults.Rule = call => call.Target == Tables.Support.Name ? Fault.Delay(14) : null;
        FillSupport("a@bc.de");
        Tap("Send");
        _host.Run(8.5);
        Assert.Equal((false, "SupportScreen"), (_host.Gate.IsOpen, Top));
        _host.Run(2);
        Assert.Equal((true, "CommonPopup"), (_host.Gate.IsOpen, Top));

        _host.Run(5);
        Assert.Equal("CommonPopup", Top);
        Assert.Null(StackManager.Instance.Find("SupportScreen"));
    }

    [Fact]
    public void Silence_is_told_once_although_Send_is_tapped_twice_and_the_window_turns()
    {
        _faults.Rule = call => call.Target == Tables.Support.Name ? Fault.Swallow : null;
        FillSupport("a@bc.de");
        _host.TapText("Send");
        Tap("Send");
        _host.Resize(1920, 1080);
        _host.Run(11);
        Tap("OK");
        _host.Run(Gateway.Patience);
        Assert.Equal(("SupportScreen", true), (Top, _host.Says("Hello\nthere")));
        Assert.Single(Sent(Tables.Support));
    }

    [Fact]
    public void A_failed_message_is_still_there_for_another_try()
    {
        _faults.Rule = call => call.Target == Tables.Support.Name ? Fault.Fail : null;
        FillSupport("a@bc.de");
        Tap("Send");
        _host.Run(1);
        Tap("OK");
        _faults.Rule = _ => null;
        Tap("Send");
        Assert.Equal(["Hello\nthere", "Hello\nthere"], Sent(Tables.Support).Select(row => row.Text("Comment")));
        Assert.Null(Top);
    }

    [Fact]
    public void No_to_a_rating_leads_to_feedback_which_takes_no_blanks_and_ends_silently_without_a_reply()
    {
        _faults.Rule = call => call.Target == Tables.Feedback.Name ? Fault.Swallow : null;
        Open("ReviewGame");
        Tap("No");
        _host.Run(1);
        _host.Type(" \n ");
        Tap("Send");
        Assert.Empty(Sent(Tables.Feedback));

        _host.Type("Too hard"); // the grey button has left the focus to the field
        Tap("Send");
        _host.Run(Gateway.Patience + 0.5);
        Assert.Equal(" \n Too hard", Assert.Single(Sent(Tables.Feedback)).Text("Comment"));
        Assert.Equal((true, "ReviewFeedback", false), (_host.Gate.IsOpen, Top, ProfilePreferences.RateUsDone.Value));
    }

    [Fact]
    public void A_tapped_notification_is_reported_after_the_return()
    {
        _host.Run(11);
        NotificationController.Instance.NotificationReward = "Hello|Day14";
        _host.Away(60);
        _host.Run(4.5);
        Assert.Empty(Sent(Tables.Notifications));
        _host.Run(1);
        Assert.Equal("True", Assert.Single(Sent(Tables.Notifications)).Text("RewardGiven"));
    }

    private Row[] Sent(Table table) =>
        [.. _faults.Calls.Where(call => call.IsWrite && call.Target == table.Name).SelectMany(call => call.Rows)];

    private void FillSupport(string email)
    {
        Open("SupportScreen");
        _host.Type(email + "\n");
        _host.Run(0.1);
        _host.Type("Hello");
        Assert.Equal(1, _host.Count("ui/button-grey"));
        Tap("Choose a topic");
        Tap("A purchase");
        Tap("Hello");
        _host.Type("\nthere");
    }

    private void Open(string name)
    {
        StackManager.Instance.SpawnUIScreen(name);
        _host.Run(1);
    }

    private void Tap(string text)
    {
        _host.TapText(text);
        _host.Run(1);
    }
}
