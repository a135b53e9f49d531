using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Audio;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A switch of the player's, turned over by a tap.</summary>
public sealed class Toggle : GatedButton
{
    /// <param name="parent">What it stands on.</param>
    /// <param name="value">What it shows and turns.</param>
    /// <param name="shown">Shows the value in other ways, too; called at once and after each change.</param>
    public Toggle(GameObject parent, PlayerSwitch value, Action<bool>? shown = null)
        : base(parent, "ui/toggle-on", new(128, 72), value.Toggle)
    {
        Delay = 0;
        value.Changed.Connect(this, Show);
        Show(value.IsOn);

        void Show(bool isOn)
        {
            Face.Sprite = Host.Assets.Sprite(isOn ? "ui/toggle-on" : "ui/toggle-off");
            shown?.Invoke(isOn);
        }
    }
}
