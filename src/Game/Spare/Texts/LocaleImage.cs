using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Spare.Texts;

/// <summary>Sits on a picture that is drawn for each language. Where a language has none, the picture stays.</summary>
public sealed class LocaleImage(string loadFolderName, string imageID, bool doOverrideNativeSize = false) : Component
{
    protected override void OnShow()
    {
        Listen(LocaleManager.Instance.OnLocaleChangedEvent, _ => Apply());
        Apply();
    }

    private void Apply()
    {
        if (LocaleManager.Instance.GetSpriteFromID(loadFolderName, imageID) is not { } sprite)
            return;
        var image = (UiImage)Object;
        image.Sprite = sprite;
        if (doOverrideNativeSize)
            image.Size = sprite.Size;
    }
}
