using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Drawing;

/// <summary>Walks through the shown objects and draws them into one list, which is used again for each frame.</summary>
internal sealed class SceneDrawer
{
    private const float FaintestAlpha = 0.5f / 255;
    private const int MostTries = 4;

    private readonly DrawList _list = new();
    private readonly Painter _painter;
    private bool _hasMargins;

    public SceneDrawer() => _painter = new Painter(_list);

    public DrawList Draw(GameHost host)
    {
        // a pose may hide things, and with them others that are posed
        for (var i = host.Posed.Count - 1; i >= 0; i--)
        {
            if (i < host.Posed.Count)
                host.Posed[i].Pose();
        }

        int letters, tries = 0;
        do
        {
            letters = host.Fonts.Edition;
            Start(host);
        }
        // the letters' page was full and started anew, maybe larger: what was drawn before has lost its letters
        while (host.Fonts.Edition != letters && ++tries < MostTries);
        _list.Finish();
        return _list;
    }

    private void Start(GameHost host)
    {
        _list.Begin(host.Device.Width, host.Device.Height);
        _painter.ClipTo(host.View.Picture);
        _hasMargins = host.View.HasMargins;
        Draw(host.Root, host.View.Matrix, 1, 0, new DrawKey(Layer.Default, 0, 0), isScenery: false);
    }

    private void Draw(
        GameObject thing, in Matrix3x2 parent, float alpha, float depth, DrawKey key, bool isScenery)
    {
        alpha *= thing.Alpha;
        if (alpha < FaintestAlpha)
            return;
        depth += thing.Depth;
        key = thing.KeyBelow(key, depth);
        var matrix = thing.PictureMatrix * parent;
        isScenery = isScenery || thing.MovesForEver;
        var first = _list.QuadCount;
        _painter.Begin(matrix, alpha, key);
        if (_hasMargins && thing is UiRect { CoversWindow: true } backdrop)
            DrawOverWindow(backdrop, matrix, alpha, key);
        else
            DrawItself(thing);
        if (!isScenery)
            _list.AddForeground(first);
        if (thing.Children.Count == 0)
            return;

        var clip = thing is UiClip ? _painter.ClipWithin(((UiClip)thing).Box) : default(Box?);
        foreach (var child in thing.Children)
        {
            if (child is { IsOn: true, IsSeen: true })
                Draw(child, matrix, alpha, depth, key, isScenery);
        }

        if (clip is { } before)
            _painter.ClipTo(before);
    }

    private void DrawOverWindow(UiRect backdrop, in Matrix3x2 matrix, float alpha, DrawKey key)
    {
        var window = new Box(Vector2.Zero, new(_list.Width, _list.Height));
        var own = backdrop.Box.Under(matrix);
        var reach = Vector2.Max(Vector2.Min(own.Most - window.Middle, window.Middle - own.Least), Vector2.One);
        var needed = window.Middle / reach;
        var growth = Math.Max(1, Math.Max(needed.X, needed.Y));
        _painter.Begin(matrix * Matrix3x2.CreateScale(growth, window.Middle), alpha, key);
        _painter.ClipTo(window);
        DrawItself(backdrop);
        _painter.ClipTo(backdrop.Host.View.Picture);
        _painter.Begin(matrix, alpha, key);
    }

    private void DrawItself(GameObject thing)
    {
        try
        {
            thing.Draw(_painter);
        }
        catch (Exception error) when (thing.Host.Absorbs(error, thing))
        {
            thing.Alpha = 0; // else it would fail in every frame
        }
    }
}
