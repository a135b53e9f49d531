using System.Numerics;
using System.Text;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Texts;

/// <summary>
/// Sits on a text in the world and writes it in the language and size of <see cref="LocaleManager_Cinder"/>.
/// </summary>
public sealed class LocaleText_Cinder : Component
{
    private TextFormation_Cinder[] _formations = [];

    public string TxtID { get; set; } = "";

    /// <summary>The widest line in units of the world; 0: lines aren't broken.</summary>
    public float TextWrapWidth { get; set; }

    /// <summary>The size before any scale; 0: the one that the text has.</summary>
    public float TextFontSize { get; set; }

    private static LocaleManager_Cinder Manager => LocaleManager_Cinder.Init();

    private UiText Mesh => (UiText)Object;

    /// <summary>Shows the text of an id; nothing where there is none.</summary>
    /// <param name="txtID">The id.</param>
    /// <param name="textWrapWidth">The new <see cref="TextWrapWidth"/>; none: it stays.</param>
    /// <param name="formations">Its placeholders, replaced in this order.</param>
    public void SetLocaleTextID(string txtID, float? textWrapWidth = 0, params TextFormation_Cinder[] formations)
    {
        (TxtID, _formations) = (txtID, formations);
        if (Manager.GetLocaleString(txtID) is { } text)
            SetLocaleString(text, txtID, textWrapWidth, formations);
        else
            Mesh.Text = "";
    }

    /// <summary>Shows any text, in the size of the id's if one is given.</summary>
    public void SetLocaleString(
        string localeString, string txtID = "", float? textWrapWidth = 0, params TextFormation_Cinder[] formations)
    {
        if (txtID.Length > 0)
            (TxtID, _formations) = (txtID, formations);
        if (TextFontSize == 0)
            TextFontSize = Mesh.Style.Size;
        var size = MathF.Floor(TextFontSize * Manager.CurrentLocaleScale / 100);
        Mesh.Style = Mesh.Style with { Size = MathF.Round(size * Manager.GetScaleFactor(txtID)) };
        Mesh.Text = formations.Aggregate(localeString, (text, pair) => text.Replace(pair.Key, pair.Value));
        WrapText(textWrapWidth);
    }

    /// <summary>Breaks the text's lines at blanks. A word that is too wide has a line of its own.</summary>
    /// <param name="textWrapWidth">The new <see cref="TextWrapWidth"/>; none: it stays.</param>
    public void WrapText(float? textWrapWidth = null)
    {
        TextWrapWidth = textWrapWidth ?? TextWrapWidth;
        if (TextWrapWidth == 0)
            return;
        var worldScale = Vector2.TransformNormal(Vector2.UnitX, Mesh.WorldMatrix).Length();
        var (result, line) = (new StringBuilder(), "");
        foreach (var word in Mesh.Text.Split(' '))
        {
            Mesh.Text = line += $"{word} ";
            if (Mesh.Extent.X * worldScale > TextWrapWidth)
            {
                line = $"{word} ";
                if (result.Length > 0)
                    result.Append('\n');
            }

            result.Append(word).Append(' ');
        }

        Mesh.Text = result.ToString();
    }

    protected override void OnShow()
    {
        Listen(Manager.OnLocaleChangedEvent, _ => Write());
        Write();
    }

    private void Write() => SetLocaleTextID(TxtID, TextWrapWidth, _formations);
}
