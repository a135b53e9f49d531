namespace Marrowbloom.Engine.Hosting;

/// <summary>What the game may ask of the desktop around it.</summary>
public interface IShell
{
    /// <summary>The clipboard's text; empty where it holds none.</summary>
    string Clipboard { get; set; }

    /// <summary>
    /// Shows a web page in the player's browser. False where the link is no web address or nothing can show it.
    /// </summary>
    bool OpenLink(string link);

    /// <summary>Closes the game's window, as its own button does: everything is saved first.</summary>
    void CloseWindow();
}
