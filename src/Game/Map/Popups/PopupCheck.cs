namespace Marrowbloom.Game.Map.Popups;

/// <summary>A row of the check that ends each arrival on the map.</summary>
/// <param name="IsDue">Whether it shall be shown now.</param>
/// <param name="Popup">What is shown.</param>
/// <param name="Effect">What else happens when it is due, such as clearing the flag that asked for it.</param>
public sealed record PopupCheck(Func<bool> IsDue, PopupQueue Popup, Action? Effect = null);
