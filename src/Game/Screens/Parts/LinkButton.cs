using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// A line of text that opens a page in the browser. Where the build's configuration has no address it isn't shown.
/// </summary>
public sealed class LinkButton : GatedButton
{
    /// <param name="parent">What it stands on.</param>
    /// <param name="textId">The text's id.</param>
    /// <param name="addressField">The field of the build's configuration that holds the address.</param>
    public LinkButton(GameObject parent, string textId, string addressField)
        : base(parent, "", new(400, 40), () => parent.Host.Shell.OpenLink(Address(addressField)))
    {
        IsOn = HasAddress(addressField);
        var label = new Label(Face, Texts.Get(textId), Ink.Plain with { Colour = Ink.Blue }, Size);
        var line = new UiPlain(label) { Tint = Ink.Blue, Size = new(label.Extent.X, 2) };
        line.Place(At.Middle, 0, -label.WrittenSize * 0.42f);
    }

    /// <summary>Whether there is a page to open.</summary>
    public static bool HasAddress(string field) => Address(field).Length > 0;

    private static string Address(string field) => KeyManager.Instance.GetFieldValue(field, "");
}
