using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map;

/// <summary>A number at the shoulder of a button, seen while it is above 0.</summary>
internal static class CountBadge
{
    /// <param name="parent">The button's picture.</param>
    /// <param name="number">Asked again and again.</param>
    /// <param name="mark">Stands before the number and says what it is; a mere count has none.</param>
    public static UiImage AddTo(UiRect parent, Func<int> number, string mark = "")
    {
        var disc = new UiImage(parent, "ui/badge-count") { Size = new(44), IsOn = false };
        var text = new UiText(disc, "", Ink.Rimmed(30, 3, Ink.Ribbon)) { Size = new(38), LeastSize = 16 };
        var shown = 0;
        parent.Add(new Watcher(() =>
        {
            if (number() == shown)
                return;
            shown = number();
            (disc.IsOn, text.Text) = (shown > 0, mark + Numbers.Narrow(shown));
        }));
        return disc;
    }
}
