using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>On the way into a level: Marlo tells something worth knowing.</summary>
public sealed class LoadingHint : LoadingOverlay
{
    // tips about friends and sharing wait until there is someone to share with
    private static readonly int[] Tips = [4, 5, 10];

    protected override void Build(UiRect root)
    {
        new UiPlain(root) { Tint = Ink.Cream }.Fill();
        new Marlo(root, "cheering", 300).Place(At.Middle, 0, -220);
        var tip = Texts.Get($"txt_loading_hint{Host.Effects.Pick(Tips)}");
        new SpeechBubble(root, tip, new(540, 260)).Place(At.Middle, 0, 190);
    }
}
