using System.Globalization;
using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The player's own name, beside a <see cref="PlayerPicture"/>. A new one is seen at once.</summary>
public sealed class PlayerName : UiText
{
    private const int ShortName = 7;

    /// <param name="parent">What it stands on.</param>
    /// <param name="style">How it is written.</param>
    /// <param name="size">The room that it has.</param>
    /// <param name="doWrapName">Cuts a long name short, for narrow places.</param>
    public PlayerName(GameObject parent, TextStyle style, Vector2 size, bool doWrapName = false)
        : base(parent, "", style)
    {
        Size = size;
        LeastSize = 16; // the widest letters must fit, too
        UserProfile.OnDataChanged.Connect(this, Show);
        LocaleManager.Instance.OnLocaleChangedEvent.Connect(this, _ => Show()); // "You", for who has no name
        Show();

        void Show() => Text = Markup.Plain(doWrapName ? Cut(UserProfile.GetUserName()) : UserProfile.GetUserName());
    }

    /// <summary>Anybody's name, or its first letters and a mark for the rest.</summary>
    public static string Cut(string name, int mostLetters = ShortName, string rest = "..") =>
        new StringInfo(name) is var letters && letters.LengthInTextElements > mostLetters
            ? letters.SubstringByTextElements(0, mostLetters) + rest
            : name;
}
