using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.App.Outside.Files;

/// <summary>A folder of downloaded pictures, each a PNG or JPEG that could be read.</summary>
public sealed class PictureShelf(string folder) : IShelf
{
    public int MaxBytes => EncodedPicture.MostBytes;

    private PlayerFolder Files => GameHost.Current.Files.Folder(folder);

    public bool Has(string name) => Files.Has(name);

    public string? Store(string name, byte[] bytes)
    {
        if (EncodedPicture.ToSprite(bytes) is null)
            return "it is no PNG or JPEG within the limits";
        Files.Save(name, Convert.ToBase64String(bytes));
        return null;
    }

    /// <summary>Decodes the picture anew: keep what it returns. None when it is missing or damaged.</summary>
    public Sprite? Read(string name)
    {
        var text = Files.Read(name) ?? "";
        var bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out var size)
            ? EncodedPicture.ToSprite(bytes[..size], name)
            : null;
    }
}
