using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Creator;

/// <summary>What the tools' windows share: rows of buttons, switches, and lines that tell how things stand.</summary>
public abstract class ToolWindow : Window
{
    protected static void AddButtons(SheetColumn column, params (string Word, ButtonLook Look, Action Press)[] buttons)
    {
        var row = column.Row(96);
        foreach (var (word, look, press) in buttons)
            _ = new TextButton(row, look, word, press, new(240, 96));
    }

    protected static void AddLine(SheetColumn column, Func<string> text, float height)
    {
        var line = new Label(column, text(), Ink.Plain with { Size = 28 }, new(column.Size.X, height), isLong: true)
        {
            LeastSize = 14,
        };
        line.Add(new Watcher(() => line.Text = text()));
    }

    protected void AddSwitch(SheetColumn column, string name, bool isOn, Action<bool> set)
    {
        var well = column.Well(96);
        new Label(well, name, Ink.Plain with { Size = 30 }, new(330, 80)).From(At.Left).Place(At.Left, 20);
        new GatedButton(well, isOn ? "ui/toggle-on" : "ui/toggle-off", new(128, 72), Turn).Place(At.Right, -88);

        void Turn()
        {
            set(!isOn);
            Rebuild();
        }
    }
}
