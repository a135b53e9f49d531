using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>
/// Looks at what a drawing's attributes hold. The library that draws passes over what it can't read, and a part of the
/// picture would be missing without a word.
/// </summary>
internal static partial class DrawingValues
{
    private const string Number = @"[-+]?(\d+\.?\d*|\.\d+)";

    /// <summary>What is wrong with an attribute, or nothing.</summary>
    public static string? Fault(XAttribute attribute)
    {
        var form = attribute.Name.LocalName switch
        {
            "d" => Path(),
            "transform" => Transform(),
            "fill" or "stroke" or "stop-color" => Colour(),
            "x" or "y" or "width" or "height" or "cx" or "cy" or "r" or "rx" or "ry" or "x1" or "x2" or "y1" or "y2"
                or "offset" or "opacity" or "fill-opacity" or "stroke-opacity" or "stop-opacity"
                or "stroke-width" => Single(),
            _ => null,
        };
        return form?.IsMatch(attribute.Value) == false
            ? $"'{attribute.Value}' can't be read as {attribute.Name.LocalName}"
            : null;
    }

    [GeneratedRegex($"^{Number}$")]
    private static partial Regex Single();

    [GeneratedRegex(@"^\s*[Mm][MLHVCSQTAZmlhvcsqtaz\d\s.,+-]*$")]
    private static partial Regex Path();

    [GeneratedRegex(@"^(none|#[\da-fA-F]{3}|#[\da-fA-F]{6}|url\(#[^)]+\))$")]
    private static partial Regex Colour();

    [GeneratedRegex(
        $@"^(\s*((translate|scale)\({Number}([ ,]+{Number})?|"
        + $@"rotate\({Number}([ ,]+{Number}[ ,]+{Number})?|matrix\({Number}([ ,]+{Number}){{5}})\))+\s*$")]
    private static partial Regex Transform();
}
