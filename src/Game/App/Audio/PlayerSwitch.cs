using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.App.Audio;

/// <summary>Something that the player turns on and off, remembered between two starts.</summary>
public sealed class PlayerSwitch
{
    private readonly Preference<bool> _stored;
    private readonly bool _storedOn;

    /// <param name="key">Its preference.</param>
    /// <param name="isOn">How it stands at first.</param>
    /// <param name="storedOn">What is stored for on: most switches are inverted.</param>
    internal PlayerSwitch(string key, bool isOn, bool storedOn = false)
    {
        _storedOn = storedOn;
        _stored = new Preference<bool>(key, Stored(isOn));
        Set(_stored.Value == storedOn);
    }

    public bool IsOn { get; private set; }

    /// <summary>Tells the new value, also when it is the old one.</summary>
    public Signal<bool> Changed { get; } = new();

    public void Set(bool isOn)
    {
        IsOn = isOn;
        _stored.Value = Stored(isOn);
        Changed.Emit(isOn);
    }

    public void Toggle() => Set(!IsOn);

    private bool Stored(bool isOn) => isOn == _storedOn;
}
