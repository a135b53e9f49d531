using Marrowbloom.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>Music that is read from its file while it plays. A loop goes on inside a buffer, without a gap.</summary>
internal sealed class StreamedVoice : ISoundVoice
{
    // enough ahead to outlast a slow frame or a window that is being moved
    private const int BuffersAhead = 4;
    private const double BufferSeconds = 0.5;

    private readonly FileStream _file;
    private readonly DynamicSoundEffectInstance _instance;
    private readonly byte[] _buffer;
    private readonly long _dataStart;
    private readonly bool _loops;

    public StreamedVoice(string file, double volume, bool loops)
    {
        _loops = loops;
        _file = File.OpenRead(file);
        try
        {
            var (rate, channels) = WaveHeader.Read(_file);
            _dataStart = _file.Position;
            _buffer = new byte[(int)(rate * BufferSeconds) * channels * 2];
            _instance = new DynamicSoundEffectInstance(rate, (AudioChannels)channels);
        }
        catch
        {
            _file.Dispose();
            throw;
        }
        SetVolume(volume);
        _instance.BufferNeeded += (_, _) => Fill();
        Fill();
        _instance.Play();
    }

    public bool IsOver => _instance.IsDisposed || _instance.PendingBufferCount == 0;

    public void SetVolume(double volume)
    {
        if (!_instance.IsDisposed) _instance.Volume = (float)Math.Clamp(volume, 0, 1);
    }

    public void SetPaused(bool paused)
    {
        if (_instance.IsDisposed) return;
        if (paused) _instance.Pause();
        else _instance.Resume();
    }

    public void Stop()
    {
        _instance.Dispose();
        _file.Dispose();
    }

    private void Fill()
    {
        while (!_instance.IsDisposed && _instance.PendingBufferCount < BuffersAhead)
        {
            var count = _file.ReadAtLeast(_buffer, _buffer.Length, throwOnEndOfStream: false);
            while (_loops && count < _buffer.Length)
            {
                _file.Position = _dataStart;
                count += _file.ReadAtLeast(_buffer.AsSpan(count), _buffer.Length - count, throwOnEndOfStream: false);
            }
            if (count == 0) return;
            _instance.SubmitBuffer(_buffer, 0, count);
        }
    }
}
