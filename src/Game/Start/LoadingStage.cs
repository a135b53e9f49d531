using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Age;
using Marrowbloom.Game.Screens.Loading;
using Marrowbloom.Game.Screens.MainMenu;
using Marrowbloom.Game.Screens.Privacy;

namespace Marrowbloom.Game.Start;

/// <summary>
/// From the first picture to the main menu. The picture stands before anything else is made; then come the managers,
/// the pictures that every screen needs, the menu below it, and at last the question that a new player is asked.
/// </summary>
internal sealed class LoadingStage(IReadOnlyList<VerificationDetails>? fields) : Component
{
    private const int LowMemory = 1023;

    // what the first screens are drawn from
    private static readonly string[] Pages = ["interface", "board"];

    private StartPicture _picture = null!;
    private double _progress;

    protected override void OnShow()
    {
        Host.Gate.Hold(this);
        _picture = new StartPicture(new UiCanvas(Object, "Picture") { Layer = Layer.Loading });
        Run(Load());
    }

    private IEnumerator<Wait> Load()
    {
        yield return Wait.Frame;
        Managers.Make(Host, fields is null ? null : new KeyManager(fields));
        Constants.IsLowMemoryDevice = Host.Device.MemoryMegabytes <= LowMemory;
        LocaleManager.Instance.AdoptDeviceLanguage();
        Consent.SetAgeDefault();
        if (Consent.IsAnswered)
            Consent.Instance.UserAgeFetched();

        var counter = Run(Count());
        for (var i = 0; i < Pages.Length; i++)
        {
            yield return Wait.Frame;
            Host.Assets.Preload(Pages[i]);
            Tell(90.0 * (i + 1) / Pages.Length);
        }

        // the first level needs the largest page
        _ = new UiExpected(_picture) { Pictures = [Host.Assets.SpriteOrBlank("board/piece-1")] };

        StackManager.Instance.SpawnUIScreen<MainScene>();
        UserProfile.GameLoadingTime = (float)Host.Clock.Uptime;
        Tell(100);
        yield return Wait.For(counter);
        _picture.FadeTo(0, 0.2);
        yield return Wait.Seconds(0.7); // let the menu be seen first
        AskForConsent();
        Object.Destroy();
    }

    private IEnumerator<Wait> Count()
    {
        yield return Wait.Seconds(0.5); // a picture that only flashes would look like a fault
        var counter = new ProgressCounter(Host.Effects);
        while (!counter.Tick(_progress))
            yield return Wait.Seconds(0.05);
    }

    private void Tell(double progress)
    {
        _progress = progress;
        _picture.ShowProgress(progress);
    }

    private static void AskForConsent()
    {
        if (!AppPreferences.UserAge.IsSet)
            StackManager.Instance.SpawnUIScreen<EnterAge>();
        else if (!Consent.IsAnswered)
            StackManager.Instance.SpawnUIScreen<PersonalizeScreen>();
    }
}
