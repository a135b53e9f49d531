using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Store.OtherGames;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>
/// A picture of one promoted game that changes every two seconds: 0, 1, 2, 1, 2. No window carries one yet.
/// </summary>
internal sealed class ChangeCpImage(UiImage mainImage, Sprite[] images, string packageName) : Component
{
    private int _next;

    public void CpAd() => OtherGamesStore.OpenPage(packageName);

    protected override void OnShow() => Every(2, 2, () =>
    {
        mainImage.Sprite = images[_next];
        _next = _next == 2 ? 1 : _next + 1;
    }, nameof(ChangeCpImage));

    protected override void OnHide() => Cancel(nameof(ChangeCpImage));
}
