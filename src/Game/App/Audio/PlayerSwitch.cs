using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.App.Audio;

/// <summary>Something that the player turns on and off, remembered between two starts.</summary>
public sealed class PlayerSwitch
{
    // stored inverted: 0 is on
    private readonly Preference<int> _stored;

    internal PlayerSwitch(string key, bool isOn)
    {
        _stored = new Preference<int>(key, isOn ? 0 : 1);
        Set(_stored.Value == 0);
    }

    public bool IsOn { get; private set; }

    /// <summary>Tells the new value, also when it is the old one.</summary>
    public Signal<bool> Changed { get; } = new();

    public void Set(bool isOn)
    {
        IsOn = isOn;
        _stored.Value = isOn ? 0 : 1;
        Changed.Emit(isOn);
    }

    public void Toggle() => Set(!IsOn);
}
