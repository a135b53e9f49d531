using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// What the areas add to one kind of window. Each addition makes one part with the parent that it is given, which puts
/// it in its place. The window is built anew when one comes or goes.
/// </summary>
public sealed class SheetPlaces
{
    /// <summary>Below what the window is about.</summary>
    public Place<Addition> Rows { get; } = new();

    /// <summary>With the window's own buttons.</summary>
    public Place<Addition> Buttons { get; } = new();

    /// <summary>A panel that hangs under the frame, as wide as that at most. The first that is shown counts.</summary>
    public Place<Addition> Below { get; } = new();

    /// <summary>Adds all that is shown now to a window that is being built.</summary>
    /// <param name="sheet">The window's frame.</param>
    /// <param name="buttons">A column, or a row, which shrinks if it gets too long.</param>
    public void AddTo(Sheet sheet, UiRect buttons)
    {
        foreach (var row in Rows.Shown())
            row.Build(sheet.About);
        foreach (var button in Buttons.Shown())
            button.Build(buttons);
        if (buttons.Size.X > Panel.ContentWidth)
            buttons.Scale = new(Panel.ContentWidth / buttons.Size.X);
        Below.FirstShown()?.Build(sheet.Below);
        Follow(sheet, [.. Rows, .. Buttons, .. Below]);
    }

    /// <summary>Builds the window of a part anew when one of these comes or goes.</summary>
    public static void Follow(UiRect part, Addition[] additions)
    {
        if (additions.Length == 0 || Window.Of(part) is not { } window)
            return;
        var wereShown = Array.ConvertAll(additions, one => one.IsShown());
        part.Add(new Watcher(() =>
        {
            for (var i = 0; i < additions.Length; i++)
            {
                if (window.IsOpen && additions[i].IsShown() != wereShown[i])
                    part.After(0, window.Rebuild);
            }
        }));
    }
}
