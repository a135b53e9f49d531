using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>
/// Measures what a window shows: texts must be whole, within the picture they stand on and clear of each other, and
/// what can be tapped must be on the screen and no button on another.
/// </summary>
internal sealed class LayoutCheck
{
    // rounding, and letters that hang over by a hair
    private const float Slack = 0.01f;

    // what a line has above its capitals and below its letters, as a share of the text size
    private const float Leading = 0.15f;

    private readonly List<string> _faults = [];
    private readonly List<(UiText Text, Box Box, bool IsScrolled)> _texts = [];
    private readonly List<(GatedButton Button, Box Box)> _buttons = [];
    private readonly Box _screen;

    private LayoutCheck(GameObject window)
    {
        var view = window.Host.View.Picture.Size;
        var half = new Vector2(view.X / view.Y, 1) * GameView.WorldHeight / 2;
        _screen = new Box(-half, half).Grown(new(Slack));
        Look(window);
    }

    /// <summary>What is wrong, one line a fault.</summary>
    public static IReadOnlyList<string> Faults(GameObject window) => new LayoutCheck(window)._faults;

    private void Look(GameObject shown)
    {
        if (!shown.IsOn)
            return;
        if (shown is UiText { Text.Length: > 0 } text)
            Measure(text);
        if (shown is UiRect button && shown.Get<TapArea>() is not null && shown.Parent?.Parent is not UiCanvas
            && !_screen.Contains(button.Box.Under(button.WorldMatrix)) && !IsScrolled(shown))
            _faults.Add($"{shown} leaves the screen");
        if (shown is GatedButton pressed && !IsScrolled(shown))
            Measure(pressed);
        foreach (var child in shown.Children)
            Look(child);
    }

    private void Measure(GatedButton button)
    {
        var box = button.Box.Under(button.WorldMatrix).Grown(new(-Slack));
        foreach (var (other, place) in _buttons)
        {
            if (place.Touches(box) && button.Parent != other)
                _faults.Add($"{button} lies on {other}");
        }

        _buttons.Add((button, box));
    }

    private void Measure(UiText text)
    {
        // what stands in a field may break anywhere, and scrolls
        if (!text.Fits && (text.Parent as UiField)?.Text != text.Text)
            _faults.Add($"'{text.Text}' is cut at size {text.WrittenSize}");
        var room = text.Box;
        var start = room.Least + (room.Size - text.Extent) * text.Align;
        var letters = new Box(start, start + text.Extent).Grown(new(0, -Leading * text.WrittenSize));
        var box = letters.Under(text.WorldMatrix);
        if (Frame(text) is { } frame && frame.Box.Under(frame.WorldMatrix) is var edge
            && edge.Contains(new Box(text.WorldPosition, text.WorldPosition)) // else it hangs there on purpose
            && !frame.Box.Grown(new(Slack)).Under(frame.WorldMatrix).Contains(box))
            _faults.Add($"'{text.Text}' leaves {frame.Name}");
        // what scrolls may lie below what stands still
        var isScrolled = IsScrolled(text);
        foreach (var (other, place, otherIsScrolled) in _texts)
        {
            if (isScrolled == otherIsScrolled && place.Grown(new(-Slack)).Touches(box))
                _faults.Add($"'{text.Text}' lies on '{other.Text}'");
        }

        _texts.Add((text, box, isScrolled));
    }

    // small numbers hang over the pictures that they count
    private static UiImage? Frame(UiText text)
    {
        for (var parent = text.Parent; parent is not null; parent = parent.Parent)
        {
            if (parent is UiImage { Sprite.Slice: not null } image)
                return image;
        }

        return null;
    }

    private static bool IsScrolled(GameObject shown)
    {
        for (var parent = shown.Parent; parent is not null; parent = parent.Parent)
        {
            if (parent is UiClip)
                return true;
        }

        return false;
    }
}
