using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.SectionList;

/// <summary>The <see cref="MapList"/> as a window of its own.</summary>
public sealed class MapProgress : Window, INamedWindow
{
    private MapList? _list;

    public static string ScreenName => "MapProgress";

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtMap")).About;
        (_list ??= new(this)).AddTo(column, MathF.Min(820, root.Size.Y - 250));
    }
}
