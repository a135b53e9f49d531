using SkiaSharp;

namespace Marrowbloom.ContentBuilder.Typeface;

/// <summary>The outline of a letter drawn with a round pen: closed contours of lines and quadratic curves.</summary>
internal static class Outline
{
    /// <summary>A corner or end of the outline or, off the curve, a point that pulls it.</summary>
    internal readonly record struct Point(float X, float Y, bool OnCurve);

    /// <param name="letter">What is drawn.</param>
    /// <param name="pen">The width of the pen for the letter's own lines.</param>
    /// <param name="markPen">The width of the pen for its accents.</param>
    public static List<List<Point>> Draw(Letter letter, float pen, float markPen)
    {
        using var both = new SKPathBuilder { FillType = SKPathFillType.Winding };
        foreach (var (lines, width) in new[] { (letter.Lines, pen), (letter.MarkLines, markPen) })
        {
            using var paint = new SKPaint
            {
                Style = SKPaintStyle.Stroke,
                StrokeWidth = width,
                StrokeCap = SKStrokeCap.Round,
                StrokeJoin = SKStrokeJoin.Round,
            };
            if (lines.IsEmpty)
                continue;
            using var filled = paint.GetFillPath(lines, 4);
            both.AddPath(filled);
        }

        using var joined = both.Detach();
        using var outline = joined.Simplify()
            ?? throw new InvalidDataException("its strokes can't be joined into one outline");

        var contours = Contours(outline);
        Orient(contours);
        return contours;
    }

    private static List<List<Point>> Contours(SKPath path)
    {
        var contours = new List<List<Point>>();
        var points = new SKPoint[4];
        var quads = new SKPoint[5];
        using var steps = path.CreateRawIterator();
        while (steps.Next(points) is var verb && verb != SKPathVerb.Done)
        {
            switch (verb)
            {
                case SKPathVerb.Move: contours.Add([On(points[0])]); break;
                case SKPathVerb.Line: contours[^1].Add(On(points[1])); break;
                case SKPathVerb.Quad: contours[^1].AddRange([Off(points[1]), On(points[2])]); break;
                case SKPathVerb.Conic:
                    SKPath.ConvertConicToQuads(points[0], points[1], points[2], steps.ConicWeight(), quads, 1);
                    contours[^1].AddRange([Off(quads[1]), On(quads[2]), Off(quads[3]), On(quads[4])]);
                    break;
                case SKPathVerb.Close: break;
                default: throw new InvalidDataException($"its outline holds a curve that fonts don't know ({verb})");
            }
        }

        foreach (var contour in contours)
        {
            if (contour.Count > 1 && contour[0] == contour[^1])
                contour.RemoveAt(contour.Count - 1);
        }

        contours.RemoveAll(contour => contour.Count < 3);
        return contours;

        static Point On(SKPoint point) => new(point.X, point.Y, true);
        static Point Off(SKPoint point) => new(point.X, point.Y, false);
    }

    // Fonts tell an outside from a hole by its turn: clockwise on the screen, and the other way round.
    private static void Orient(List<List<Point>> contours)
    {
        var shapes = contours.Select(Shape).ToList();
        for (var i = 0; i < contours.Count; i++)
        {
            var first = contours[i][0];
            var holders = shapes.Where((shape, other) => other != i && shape.Contains(first.X, first.Y)).Count();
            if (Area(contours[i]) > 0 != (holders % 2 == 0))
                contours[i].Reverse();
        }

        foreach (var shape in shapes)
            shape.Dispose();
    }

    private static SKPath Shape(List<Point> contour)
    {
        using var shape = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        shape.AddPoly([.. contour.Select(point => new SKPoint(point.X, point.Y))], true);
        return shape.Detach();
    }

    private static float Area(List<Point> contour)
    {
        var (area, last) = (0f, contour[^1]);
        foreach (var point in contour)
        {
            area += last.X * point.Y - point.X * last.Y;
            last = point;
        }

        return area;
    }
}
