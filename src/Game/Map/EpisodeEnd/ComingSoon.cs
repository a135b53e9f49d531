using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.EpisodeEnd;

/// <summary>Behind the last section: more levels are on their way.</summary>
public sealed class ComingSoon : PausingWindow, INamedWindow
{
    public static string ScreenName => "ComingSoon";

    /// <summary>The player arrives on the map anew when it closes.</summary>
    public bool DoCallStateManager { get; set; }

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtComingSoon")).About;
        column.Marlo("greeting", 200);
        column.Text(Texts.Get("txtComingSoonText"), mostHeight: 190);
        column.Main("ok", Close);
    }

    protected internal override void FollowUp()
    {
        if (DoCallStateManager)
            StackManager.Instance.Find<EpisodeScreen>()?.CallStatemanager();
    }
}
