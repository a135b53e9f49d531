using System.Collections.Concurrent;
using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework.Graphics;

[assembly: AssemblyFixture(typeof(Marrowbloom.Pixel.Tests.RenderThread))]

namespace Marrowbloom.Pixel.Tests;

/// <summary>Draws for all tests of this project, on the one thread that may. Where nothing can draw, they are skipped.</summary>
public sealed class RenderThread : IDisposable
{
    private readonly BlockingCollection<Action<OffScreen>> _work = [];
    private readonly Thread _thread;
    private string? _missing;

    public RenderThread()
    {
        _thread = new Thread(Work) { IsBackground = true };
        _thread.Start();
    }

    public Pixels Draw(DrawList picture)
    {
        var done = new TaskCompletionSource<Pixels>();
        _work.Add(screen =>
        {
            try
            {
                screen.Draw(picture);
                done.SetResult(new Pixels(picture.Width, screen.ReadPixels()));
            }
            catch (Exception error)
            {
                done.SetException(error);
            }
        });
        while (!done.Task.Wait(50))
            Assert.SkipWhen(_missing is not null, $"nothing here can draw: {_missing}");
        return done.Task.Result;
    }

    public void Dispose()
    {
        _work.CompleteAdding();
        _thread.Join();
    }

    private void Work()
    {
        OffScreen screen;
        try
        {
            screen = new OffScreen();
        }
        catch (NoSuitableGraphicsDeviceException error)
        {
            _missing = error.Message;
            return;
        }

        using (screen)
        {
            foreach (var work in _work.GetConsumingEnumerable())
                work(screen);
        }
    }
}
