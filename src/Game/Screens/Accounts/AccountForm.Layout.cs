using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Accounts;

public abstract partial class AccountForm
{
    private static readonly TextStyle Advice = Ink.Plain with { Size = 30, Colour = Ink.Grey };
    private static readonly TextStyle Failure = Advice with { Colour = Colour.Hex("#BE1A3C") };

    private TextButton? _main;
    private UiRect? _result;

    /// <summary>What the window shows.</summary>
    protected abstract Looks Look { get; }

    protected sealed override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get(Look.TitleId));
        if (_hasSucceeded)
        {
            BuildSuccess(sheet);
            return;
        }

        sheet.About.Picture(Look.Picture, _fields.Count > 1 ? 130 : 170);
        AddAbout(sheet.About);
        foreach (var (field, hintId) in _fields)
            _ = new TextBox(sheet.About, field, hintId);
        _result = sheet.Choices.Room(_fields.Count > 0 ? 88 : 150);
        WriteResult();
        AddChoices(sheet.Choices);
        _main = sheet.Choices.Main(Look.MainId, Send);
        _main.IsEnabled = CanSend;
    }

    /// <summary>Adds what stands between the picture and the fields.</summary>
    protected virtual void AddAbout(SheetColumn column)
    {
    }

    /// <summary>Adds the other ways on, above the main button.</summary>
    protected virtual void AddChoices(SheetColumn column)
    {
    }

    private void BuildSuccess(Sheet sheet)
    {
        sheet.About.Marlo("cheering", 230);
        sheet.Choices.Text(Texts.Get(Look.SuccessId), Ink.Heading, mostHeight: 200);
        if (Look.SendsMail && Gateway.Notice(NoticeKind.Mail) is { } notice)
            sheet.Choices.Text(Markup.Plain(notice), Advice with { Size = 28 }, mostHeight: 180);
        sheet.Choices.Main("ok", Close);
    }

    // while nothing is wrong, the line gives advice
    private void WriteResult()
    {
        if (_result is not { IsAlive: true })
            return;
        _result.Children.OfType<Label>().FirstOrDefault()?.Destroy();
        var text = Texts.Get(_resultId ?? Look.AdviceId, UserProfile.UserPasswordMinLength);
        var style = _resultId is not null ? Failure : _fields.Count > 0 ? Advice : Ink.Plain with { Size = 36 };
        _ = new Label(_result, text, style, _result.Size, isLong: true);
    }

    /// <summary>The picture and the texts of one window.</summary>
    protected sealed record Looks(string TitleId, string Picture, string AdviceId, string MainId)
    {
        public string SuccessId { get; init; } = "";

        /// <summary>Whether success means a mail, of which the side may have something to say.</summary>
        public bool SendsMail { get; init; }
    }
}
