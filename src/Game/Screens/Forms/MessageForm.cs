using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>Base of the windows in which the player writes to the game's makers.</summary>
public abstract class MessageForm : Window
{
    private TextButton? _send;

    protected MessageForm() => Sending = new FormSending(this);

    protected TextEntry Message { get; } = new(TextEntry.LongestMessage);

    protected FormSending Sending { get; }

    /// <summary>Whether Send can be pressed; at first it can't.</summary>
    protected bool CanSend
    {
        get;
        set
        {
            field = value;
            if (_send is { IsAlive: true } && _send.IsEnabled != value)
                _send.IsEnabled = value;
        }
    }

    /// <summary>Ends a column with where the message goes, if that needs saying, and with Send.</summary>
    protected void AddSend(SheetColumn column, Action send)
    {
        if (Gateway.Notice(NoticeKind.Message) is { } notice)
            column.Text(notice, Ink.Plain with { Size = 28, Colour = Ink.Grey }, mostHeight: 110);
        _send = column.Main("txtSend", send);
        _send.IsEnabled = CanSend;
    }
}
