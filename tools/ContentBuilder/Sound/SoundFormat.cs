namespace Marrowbloom.ContentBuilder.Sound;

internal enum SoundFormat
{
    /// <summary>Plain samples, heard the moment they are asked for.</summary>
    Wav,

    /// <summary>Ogg Vorbis: a tenth of the size, unpacked while it plays.</summary>
    Ogg,
}
