using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>One of the player's switches with its picture and name.</summary>
public sealed class SwitchRow : UiImage
{
    public const float Height = 120;

    /// <param name="parent">What it stands on.</param>
    /// <param name="textId">The name's id.</param>
    /// <param name="icon">The picture's path without "-on" and "-off".</param>
    /// <param name="value">What it shows and turns.</param>
    /// <param name="height">Less where many stand together.</param>
    public SwitchRow(GameObject parent, string textId, string icon, PlayerSwitch value, float height = Height)
        : base(parent, "ui/well")
    {
        Size = new(Panel.ContentWidth, height);
        var picture = new UiImage(this, icon + "-on") { Size = new(height * 0.7f) }.Place(At.Left, 64);
        new Label(this, Texts.Get(textId), Ink.Heading, new(220, 80)) { Align = At.Left }
            .From(At.Left).Place(At.Left, 124);
        new Toggle(this, value, isOn => picture.Sprite = Host.Assets.Sprite(icon + (isOn ? "-on" : "-off")))
            .Place(At.Right, -88);
    }
}
