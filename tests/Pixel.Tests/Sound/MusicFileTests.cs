using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Desktop.Sound;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Pixel.Tests.Sound;

/// <summary>The packaged music, unpacked as the speakers get it.</summary>
public sealed class MusicFileTests
{
    [Fact]
    public void Every_loop_has_its_length_and_closes_without_a_gap_or_a_click()
    {
        var content = ContentFolder.Find();
        using var index = File.OpenText(Path.Combine(content, "music", "index.tsv"));
        var loops = SoundBank.Read(index, "music").Clips.Values.Distinct().Where(clip => clip.Loops).ToList();
        Assert.NotEmpty(loops);
        Assert.All(loops.SelectMany(clip => clip.Takes), take =>
        {
            string[] files = [.. take.Following.Prepend(take.File).Select(file => Path.Combine(content, file))];
            using var music = new FileRound(files);
            using var next = SoundFile.Open(files[1 % files.Length]);
            var (seam, near) = (music.Length, music.Rate / 10 * music.Channels);
            Assert.Equal(take.Length, seam / (double)music.Channels / music.Rate, 0.0001);

            var samples = new short[seam + near];
            Assert.Equal(samples.Length, music.ReadLooping(samples));
            var following = new short[near];
            next.Read(following);
            Assert.Equal(following, samples[seam..]);
            Assert.Contains(samples[(seam - 200)..seam], sample => sample != 0);
            var around = Enumerable.Range(seam - near, near * 2).Where(place => Math.Abs(place - seam) > 8).Max(Bend);
            Assert.InRange(Bend(seam), 0, around * 5 / 4); // a drum may start just there

            int Bend(int place) =>
                Math.Abs(samples[place] - 2 * samples[place - music.Channels] + samples[place - 2 * music.Channels]);
        });
    }
}
