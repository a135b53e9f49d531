using System.Runtime.InteropServices;
using Marrowbloom.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>Music that is read from its file while it plays. A loop goes on inside a buffer, without a gap.</summary>
internal sealed class StreamedVoice : ISoundVoice
{
    // The device asks for more when it has fewer. So there is always a second ahead, to outlast a slow frame or a window
    // that is being moved.
    private const int BuffersAhead = 3;
    private const double BufferSeconds = 0.5;

    private readonly SoundFile _file;
    private readonly DynamicSoundEffectInstance _instance;
    private readonly byte[] _buffer;
    private readonly bool _loops;
    private bool _isBroken;

    public StreamedVoice(IReadOnlyList<string> files, double volume, bool loops)
    {
        _loops = loops;
        _file = loops && files.Count > 1 ? new FileRound(files) : SoundFile.Open(files[0]);
        try
        {
            _buffer = new byte[(int)(_file.Rate * BufferSeconds) * _file.Channels * sizeof(short)];
            _instance = new DynamicSoundEffectInstance(_file.Rate, (AudioChannels)_file.Channels);
        }
        catch
        {
            _file.Dispose();
            throw;
        }
        SetVolume(volume);
        _instance.BufferNeeded += (_, _) => GoOn();
        Fill(buffers: 1); // unpacking takes its time, so the rest follows in the next frame
        _instance.Play();
    }

    public bool IsOver => _instance.IsDisposed || _instance.PendingBufferCount == 0;

    public void SetVolume(double volume)
    {
        if (!_instance.IsDisposed)
            _instance.Volume = (float)Math.Clamp(volume, 0, 1);
    }

    public void SetPaused(bool paused)
    {
        if (_instance.IsDisposed)
            return;
        if (paused)
            _instance.Pause();
        else
            _instance.Resume();
    }

    public void Stop()
    {
        _instance.Dispose();
        _file.Dispose();
    }

    // nobody else catches what happens here: music whose file is overwritten while it plays only falls silent
    private void GoOn()
    {
        if (_isBroken)
            return;
        try
        {
            Fill(BuffersAhead);
        }
        catch (Exception fault) when (SoundFile.IsFault(fault))
        {
            _isBroken = true;
        }
    }

    private void Fill(int buffers)
    {
        var samples = MemoryMarshal.Cast<byte, short>(_buffer.AsSpan());
        for (; buffers > 0 && !_instance.IsDisposed && _instance.PendingBufferCount < BuffersAhead; buffers--)
        {
            var count = _loops ? _file.ReadLooping(samples) : _file.Read(samples);
            if (count == 0)
                return;
            _instance.SubmitBuffer(_buffer, 0, count * sizeof(short));
        }
    }
}
