using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.OwnSounds;

/// <summary>Tells a creator how many sounds are their own, and loads them anew.</summary>
public sealed class ReplaceSound : Window, INamedWindow
{
    public static string ScreenName => "ReplaceSound";

    private AudioReplaceManager? Sounds => Host.Find<AudioReplaceManager>();

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtOwnSounds")).About;
        column.Picture("ui/speaker-on", 140);
        column.Text(Texts.Get("txtSoundsReplaced", Sounds?.Replaced ?? 0), mostHeight: 120);
        column.Text("Sounds/AudioDetails.xml", Ink.Plain with { Size = 28, Colour = Ink.Grey });
        column.Main("txtLoadSounds", () => Sounds?.StartProcess()).IsEnabled = Sounds is { IsBusy: false };
    }

    protected override void OnShown()
    {
        if (Sounds is not null)
            Listen(Sounds.Changed, Rebuild);
    }
}
