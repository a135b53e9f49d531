namespace Marrowbloom.Engine.Text;

/// <summary>
/// Spreads squared distances along one row or column: each pixel takes the least of (way to another)² + (what that one
/// has). The lower envelope of these parabolas gives all of them in one pass.
/// </summary>
internal sealed class DistanceLine(int longest)
{
    private readonly float[] _values = new float[longest];
    private readonly int[] _roots = new int[longest];
    private readonly float[] _starts = new float[longest];

    public void Spread(float[] squares, int first, int stride, int count)
    {
        for (var i = 0; i < count; i++)
            _values[i] = squares[first + i * stride];

        var last = 0;
        _roots[0] = 0;
        _starts[0] = float.NegativeInfinity;
        for (var i = 1; i < count; i++)
        {
            var start = Meet(_roots[last], i);
            while (start <= _starts[last])
                start = Meet(_roots[--last], i);
            _roots[++last] = i;
            _starts[last] = start;
        }

        for (int i = 0, root = 0; i < count; i++)
        {
            while (root < last && _starts[root + 1] < i)
                root++;
            var way = i - _roots[root];
            squares[first + i * stride] = way * way + _values[_roots[root]];
        }
    }

    // where the parabola of the later pixel begins to lie below that of the earlier one
    private float Meet(int earlier, int later) =>
        (_values[later] - _values[earlier] + (float)later * later - (float)earlier * earlier) / (2 * (later - earlier));
}
