using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Accounts;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Forms;

namespace Marrowbloom.Game.Screens.Accounts;

/// <summary>
/// Base of the account windows that send something: fields, a line for the result, the main button, and the panel that
/// takes their place when all went well. Tab moves on, Enter sends.
/// </summary>
public abstract partial class AccountForm : Window
{
    private const int LongestPassword = 128;
    private const double Patience = UserProfile.DefaultThresoldTime + 5;

    private readonly List<(TextEntry Entry, string HintId)> _fields = [];
    private string? _resultId;
    private bool _hasSucceeded;

    /// <summary>Whether what is written may be sent.</summary>
    protected abstract bool CanSend { get; }

    /// <summary>Whether a result still counts after the player was told that none has come.</summary>
    protected virtual bool HearsLateResults => true;

    protected virtual TextEntry? FirstFocus => _fields.FirstOrDefault().Entry;

    protected static EmailAccounts Accounts => EmailAccounts.Instance;

    internal void ShowSuccess()
    {
        _hasSucceeded = true;
        Host.Sound.Play("greenCheckmarkAdd");
        Rebuild();
    }

    /// <summary>Says what went wrong, and marks the field that it is about.</summary>
    internal void ShowResult(string textId, TextEntry about)
    {
        _resultId = textId;
        about.IsFailed = true;
        WriteResult();
        about.Focus();
    }

    /// <summary>What is written in a field: blanks around it don't count.</summary>
    protected static string Written(TextEntry field) => field.Text.Trim();

    protected static bool IsPassword(TextEntry field) => Written(field).Length >= UserProfile.UserPasswordMinLength;

    protected TextEntry AddAddress() => AddField(new(TextEntry.LongestAddress) { AlwaysEnters = true }, "txtEmail");

    protected TextEntry AddPassword(string hintId) =>
        AddField(new(LongestPassword) { IsSecret = true, AlwaysEnters = true }, hintId);

    protected abstract void Send();

    /// <summary>Makes a request behind the overlay. Only this window hears its result.</summary>
    protected void Request<T>(Action<Action<T>> request, Action<T> replied)
    {
        ClearResult();
        new FormSending(this) { Seconds = Patience, HearsLateReplies = HearsLateResults }.Send(request, replied);
    }

    protected override void OnShown()
    {
        foreach (var (field, _) in _fields)
        {
            Listen(field.Changed, OnValueChange);
            Listen(field.Entered, () => OnEnter(field));
        }

        FirstFocus?.Focus();
    }

    private TextEntry AddField(TextEntry field, string hintId)
    {
        _fields.Add((field, hintId));
        for (var i = 0; i < _fields.Count; i++)
            _fields[i].Entry.Next = _fields[(i + 1) % _fields.Count].Entry;
        return field;
    }

    private void OnValueChange()
    {
        ClearResult();
        if (_main is { IsAlive: true } && _main.IsEnabled != CanSend)
            _main.IsEnabled = CanSend;
    }

    private void OnEnter(TextEntry field)
    {
        if (!Host.Gate.IsOpen || StackManager.Instance.PeekScreen() != this)
            return;
        if (CanSend)
            Send();
        else
            After(0, field.Next!.Focus); // a step later, or the next field would hear the same key
    }

    private void ClearResult()
    {
        if (_resultId is null)
            return;
        _resultId = null;
        _fields.ForEach(field => field.Entry.IsFailed = false);
        WriteResult();
    }
}
