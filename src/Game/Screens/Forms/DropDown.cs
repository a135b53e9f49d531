using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>
/// Shows one of a few options. A tap unfolds all of them over the window; a tap beside them folds them up.
/// </summary>
public sealed class DropDown : UiRect
{
    // just the rims of its picture: a sliver between them would show as a seam
    private const float Height = 84;
    private const float RowHeight = 68;
    private const float Rim = 14;

    private readonly ChoiceEntry _entry;
    private readonly UiText _caption;

    public DropDown(GameObject parent, ChoiceEntry entry)
        : base(parent)
    {
        _entry = entry;
        Size = new(Panel.ContentWidth, Height);
        var button = new GatedButton(this, "ui/slot", Size, Unfold) { BlockTime = 0.2 };
        _caption = Write(button.Face, "", 3);
        new UiImage(button.Face, "icons/unfold") { Size = new(44) }.Place(At.Right, -46, 3);
        _ = new ErrorMark(this, entry);
        entry.Changed.Connect(this, ShowChoice);
        ShowChoice();
    }

    private static UiText Write(UiRect row, string text, float y) =>
        new UiText(row, text, Ink.Plain with { Size = 34 })
        {
            Size = new(row.Size.X - 104, 60),
            Align = At.Left,
            LeastSize = Ink.LeastSize,
        }.From(At.Left).Place(At.Left, 26, y);

    private void ShowChoice()
    {
        _caption.Text = _entry.TextOf(_entry.Index);
        _caption.Alpha = _entry.IsChosen ? 1 : UiField.HintAlpha;
    }

    private void Unfold()
    {
        // on the window's root: above all its parts, and gone when they are built anew
        GameObject root = this;
        while (root.Parent is { } parent && parent.Get<Window>() is null)
            root = parent;
        var around = new UiRect(root, "Options");
        around.Fill();
        around.Add<TapArea>().Clicked.Connect(around, around.Destroy);

        var list = new UiImage(around, "ui/slot") { Pivot = At.Top };
        list.Size = new(Size.X, _entry.TextIds.Count * RowHeight + 2 * Rim + 6);
        var top = around.ToLocal(Vector2.Transform(new Vector2(Box.Middle.X, Box.Most.Y), WorldMatrix));
        list.Position = top with { Y = MathF.Max(top.Y, list.Size.Y - around.Size.Y / 2 + Rim) };
        list.Scale = new(1, Height / list.Size.Y);
        list.ScaleTo(1, 0.16).SetEase(Ease.OutCubic);
        for (var i = 0; i < _entry.TextIds.Count; i++)
            AddOption(list, i, around.Destroy);
    }

    private void AddOption(UiRect list, int index, Action fold)
    {
        var row = new GatedButton(list, "", new(Size.X - 2 * Rim, RowHeight), Choose) { Delay = 0, BlockTime = 0.2 };
        row.Place(At.Top, 0, -Rim - (index + 0.5f) * RowHeight);
        var well = new UiImage(row.Face, "ui/well") { IsOn = index == _entry.Index };
        well.Size = row.Size with { Y = RowHeight + 4 };
        row.Get<TapArea>()!.Hovered.Connect(row, isOver => well.IsOn = isOver || index == _entry.Index);
        Write(row.Face, _entry.TextOf(index), 0).Alpha = _entry.IsOption(index) ? 1 : 0.5f;
        if (index == _entry.Index && _entry.IsChosen)
            new UiImage(row.Face, "ui/check") { Size = new(44) }.Place(At.Right, -36);

        void Choose()
        {
            fold();
            _entry.Index = index;
        }
    }
}
