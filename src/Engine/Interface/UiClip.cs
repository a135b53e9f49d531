using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>Shows what is below it only inside its own rectangle, and takes taps there only.</summary>
public class UiClip(GameObject parent, string name = "") : UiRect(parent, name);
