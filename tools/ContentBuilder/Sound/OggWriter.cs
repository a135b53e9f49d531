using System.Globalization;
using Marrowbloom.ContentBuilder.Sound.Synthesis;
using OggVorbisEncoder;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>
/// Packs music as Ogg Vorbis. The format blurs a file's two ends, which would click where a loop closes. So the piece
/// stands between margins, for a loop what comes before and after it, and the usual two tags say where it lies. The
/// stretches of one piece are packed in the same blocks, so that what is lost is the same on both sides of a seam.
/// </summary>
internal static class OggWriter
{
    private const float Quality = 0.4f;
    private const int Margin = 16 * Block;
    private const int Block = 1024;

    // so many samples of the beginning the encoder swallows
    private const int Swallowed = 1024;

    public static void Write(Wave wave, bool loops, BinaryWriter file)
    {
        var before = Margin + wave.Start % Block;
        var format = VorbisInfo.InitVariableBitRate(wave.Channels.Count, Wave.Rate, Quality);
        var tags = new Comments();
        tags.AddTag("LOOPSTART", (before - Swallowed).ToString(CultureInfo.InvariantCulture));
        tags.AddTag("LOOPLENGTH", wave.Length.ToString(CultureInfo.InvariantCulture));
        var pages = new OggStream(serialNumber: 1);
        pages.PacketIn(HeaderPacketBuilder.BuildInfoPacket(format));
        pages.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(tags));
        pages.PacketIn(HeaderPacketBuilder.BuildBooksPacket(format));
        WritePages(evenIfShort: true);

        var encoder = ProcessingState.Create(format);
        var block = wave.Channels.Select(_ => new float[Block]).ToArray();
        for (var start = -before; start < wave.Length + Margin; start += Block)
        {
            for (var channel = 0; channel < block.Length; channel++)
                for (var i = 0; i < Block; i++)
                    block[channel][i] = Sample(wave.Channels[channel], wave.Start + start + i, loops);
            encoder.WriteData(block, Block);
            WritePackets();
        }
        encoder.WriteEndOfStream();
        WritePackets();
        WritePages(evenIfShort: true);

        void WritePackets()
        {
            while (!pages.Finished && encoder.PacketOut(out var packet))
            {
                pages.PacketIn(packet);
                WritePages(evenIfShort: false);
            }
        }

        void WritePages(bool evenIfShort)
        {
            while (pages.PageOut(out var page, evenIfShort))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }

    private static float Sample(double[] channel, int place, bool loops) =>
        place >= 0 && place < channel.Length ? (float)channel[place]
        : loops ? (float)channel[(place % channel.Length + channel.Length) % channel.Length]
        : 0;
}
