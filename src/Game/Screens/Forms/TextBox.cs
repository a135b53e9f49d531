using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>A well to write in, of one line or several, with its <see cref="ErrorMark"/>.</summary>
public sealed class TextBox : UiImage
{
    private const float Side = 26;
    private const float Above = 20;

    /// <param name="parent">What it stands on.</param>
    /// <param name="entry">What it shows and changes.</param>
    /// <param name="hintId">What stands in it while it is empty.</param>
    /// <param name="lines">How many lines it shows. With more than one, Enter begins a new line.</param>
    public TextBox(GameObject parent, TextEntry entry, string hintId, int lines = 1)
        : base(parent, "ui/well")
    {
        var style = Ink.Plain with { Size = 34 };
        Size = new(Panel.ContentWidth, 2 * Above + lines * style.Size * Host.Fonts.LineHeight);
        var ring = new UiImage(this, "icons/field-ring") { Tint = Colour.Hex("#2AA3F5"), IsOn = false };
        ring.Fill();
        var field = new UiField(this, style)
        {
            Size = new(Size.X - 2 * Side, Size.Y - 2 * Above),
            HasLines = lines > 1,
            MostLetters = entry.MostLetters,
            IsSecret = entry.IsSecret,
            Hint = hintId.Length == 0 ? "" : Texts.Get(hintId),
            Text = entry.Text,
        };
        var tap = field.Get<TapArea>()!;
        (tap.Room, tap.IgnoresGate) = (Box, Window.Of(parent) is { IgnoresGate: true });
        _ = new ErrorMark(this, entry);

        field.Changed.Connect(this, text => entry.Text = text);
        field.FocusChanged.Connect(this, hasFocus => ring.IsOn = hasFocus);
        field.Tabbed.Connect(this, GoOn);
        field.Entered.Connect(this, _ =>
        {
            if (entry.Next is null || entry.AlwaysEnters)
                entry.Entered.Emit();
            else
                GoOn();
        });
        entry.Changed.Connect(this, () => field.Text = entry.Text);
        entry.FocusWanted.Connect(this, field.Focus);

        // a step later, or the next box would hear the same key
        void GoOn() => After(0, () => entry.Next?.Focus());
    }
}
