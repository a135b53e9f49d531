using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Text;

/// <summary>
/// The game's typeface in its cuts, with the machine's fonts for letters that it lacks. Read when first asked for.
/// </summary>
public sealed class Fonts
{
    private const float TitleSpacing = 0.025f;
    private const int SmallWindow = 640;

    private readonly GameHost _host;
    private readonly SystemFonts _system;
    private readonly bool _isAnythingShown;
    private readonly Font?[] _cuts = new Font?[2];
    private readonly Dictionary<(Cut, int), Letter> _letters = [];
    private GlyphPage? _page;

    internal Fonts(GameHost host, IReadOnlyList<string>? folders)
    {
        _host = host;
        _system = new SystemFonts(folders, host.Log);
        _isAnythingShown = host.IsHeadless && folders is null;
    }

    /// <summary>
    /// From line to line, as a share of the text size: 1.25, and 1.4 for languages with marks on capitals.
    /// </summary>
    public float LineHeight { get; set; } = 1.25f;

    /// <summary>Whether this machine has a font for all Chinese, Japanese and Korean letters of a text.</summary>
    public bool CanShow(string text) => _isAnythingShown || text.EnumerateRunes().All(letter =>
        !(TextWidths.IsWide(letter.Value) || TextWidths.IsKorean(letter.Value))
        || _system.Find(letter.Value) is not null);

    internal GlyphPage Page => _page ??= MakePage();

    /// <summary>A white spot among the letters, of which plain shapes are drawn.</summary>
    public (TexturePage Page, Vector2 Spot) White => (Page, Page.White);

    /// <summary>Counts how often the page of letters started anew.</summary>
    internal int Edition => _page?.Edition ?? 0;

    /// <summary>The letter as it is measured: the same on every machine.</summary>
    internal Letter Letter(Cut cut, int character)
    {
        if (_letters.TryGetValue((cut, character), out var letter))
            return letter;
        var font = _cuts[(int)cut] ??= Read(cut);
        var glyph = font?.GlyphOf(character) ?? 0;
        letter = glyph != 0
            ? new Letter(character, font, glyph, font!.WidthOf(glyph) + (cut == Cut.Title ? TitleSpacing : 0))
            : new Letter(character, null, 0, TextWidths.Of(character));
        return _letters[(cut, character)] = letter;
    }

    /// <summary>
    /// The font that draws a letter which the typeface lacks, and where the letter starts within its width.
    /// </summary>
    internal (Font? Font, int Glyph, float Start) Substitute(in Letter letter)
    {
        if (_system.Find(letter.Character) is not { } font)
            return default;
        var glyph = font.GlyphOf(letter.Character);
        return (font, glyph, (letter.Width - font.WidthOf(glyph)) / 2);
    }

    // letters are as large as the window: in a small one a quarter of the page does
    private GlyphPage MakePage() => new(
        () => _host.Device.Height > 2048 ? 4096 : 2048,
        Math.Min(_host.Device.Width, _host.Device.Height) <= SmallWindow ? 0.25f : 1);

    private Font? Read(Cut cut) =>
        _host.Assets.Data(cut == Cut.Title ? "typeface/title" : "typeface/text") is { } file ? Font.Read(file) : null;
}
