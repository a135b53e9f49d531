using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>
/// The way in which a form asks the cloud: behind the sync's overlay, and for no longer than
/// <see cref="Seconds"/>. Whatever fails, the form stays open with what was written.
/// </summary>
public sealed class FormSending(Window form)
{
    public double Seconds { get; init; } = UserProfile.DefaultThresoldTime;

    /// <summary>Whether a reply to <c>Send</c> that comes after the time limit still reaches the form.</summary>
    public bool HearsLateReplies { get; init; } = true;

    /// <summary>
    /// Sends something; when it has arrived, closes the form. A failure after the time limit is no news.
    /// </summary>
    public void SendAndClose(Action<Action<RequestStatus>> request, bool tellsOfSilence = true) => Send(
        request,
        status =>
        {
            if (status != RequestStatus.Success)
            {
                Connection.TellOfFailure();
                return;
            }

            form.Close();
        },
        tellsOfSilence,
        countsLate: status => status == RequestStatus.Success);

    /// <param name="request">Makes the call, and hands its reply to the action that it is given.</param>
    /// <param name="replied">Takes the reply while the form is open.</param>
    public void Send<T>(Action<Action<T>> request, Action<T> replied) =>
        Send(request, replied, tellsOfSilence: true, countsLate: _ => HearsLateReplies);

    private void Send<T>(Action<Action<T>> request, Action<T> replied, bool tellsOfSilence, Predicate<T> countsLate)
    {
        if (!Connection.CheckOnline())
            return;
        DataBaseManager.EnableCommonSync(shouldCallDisableLoading: false);
        // on the manager: the overlay must go even if the form is taken away
        var limit = DataBaseManager.Instance.After(Seconds, () =>
        {
            DataBaseManager.DisableCommonSync();
            if (tellsOfSilence && form.IsOpen)
                Connection.TellOfFailure();
        });
        request(reply =>
        {
            if (limit.IsOver && !countsLate(reply))
                return;
            if (!limit.IsOver)
            {
                limit.Stop();
                DataBaseManager.DisableCommonSync();
            }

            if (!form.IsOpen)
                return;
            InputController.DisableInputForDelay(1);
            replied(reply);
        });
    }
}
