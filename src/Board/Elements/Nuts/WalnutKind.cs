/*
 * Declares the forms a walnut can take and makes a Walnut for whichever form a level places. Over
 * builds the regular families, each on zero, one or two layers of jelly, and the remaining forms
 * are written out singly because their codes cover just some of those cases.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Nuts;

/// <summary>Walnuts of up to four layers, with or without a piece inside, over up to two layers of jelly.</summary>
internal sealed class WalnutKind : ElementKind
{
    /// <summary>
    /// Walnut compares its form with this field to choose its picture and to leave frozen fruit in
    /// its cell once it breaks.
    /// </summary>
    public static readonly Form OnIce = new("walnut on frozen-fruit") { Cell = 21, HasPiece = true };

    public override IReadOnlyList<Form> Forms { get; } =
    [
        .. Over("walnut", 'w', 14, layers: 1), .. Over("double-walnut", 'W', 11, layers: 2),
        .. Over("empty-walnut", null, 32, layers: 1), .. Over("empty-double-walnut", null, 29, layers: 2),
        new("triple-walnut") { Cell = 8, Layers = 3, HasPiece = true },
        new("triple-walnut on jelly") { Cell = 7, Layers = 3, Jelly = 1, HasPiece = true },
        new("empty-triple-walnut on jelly") { Cell = 25, Layers = 3, Jelly = 1 },
        new("empty-quadruple-walnut on jelly") { Cell = 22, Layers = 4, Jelly = 1 },
        OnIce,
    ];

    public override GoalKind Goal => CoconutKind.Nuts;

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("walnut", new(0.9, Sprays.Dust("#FFE8C4"), Sprays.Crumbs(11, Colour.Hex("#C98844"), 3.6f)))];

    public override Element Make(Origin origin) => new Walnut(origin);

    public override int Items(Form form) => form.Layers;

    /// <summary>
    /// The code falls by one for each layer of jelly: "double-walnut" starts at 11, so jelly 0, 1
    /// and 2 give 11, 10 and 9. The letter stands for the form without jelly alone, and a null
    /// letter also makes the shell empty.
    /// </summary>
    private static IEnumerable<Form> Over(string word, char? letter, int code, int layers) =>
        Enumerable.Range(0, 3).Select(jelly => new Form(SketchWords.OnJelly(word, jelly))
        {
            Letter = jelly == 0 ? letter : null,
            Cell = code - jelly,
            Layers = layers,
            Jelly = jelly,
            HasPiece = letter is not null,
        });
}
