using Marrowbloom.ContentBuilder.Sound.Patches;
using Marrowbloom.ContentBuilder.Sound.Scores;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class ScoreTests
{
    [Theory]
    [InlineData("F", "F3 A3 C4 F4 A4", "F4 A3 C4")]
    [InlineData("Dm7/F", "D4 F4 A4 D5 F5", "D4 F4 A3")]
    [InlineData("G7", "G3 B3 D4 G4 B4", "G4 B3 D4")]
    public void A_picked_chord_counts_up_from_its_root_and_a_struck_one_stays_in_its_octave(
        string name, string picked, string struck)
    {
        var chord = Chord.Read(name);
        var harp = new ScorePart("harp", new Patch([], "")) { Low = Note.Read("A3"), Pick = Note.Read("F3") };
        Assert.Equal(Pitches(picked), "1 3 5 1' 3'".Split(' ').Select(tone => Tone.Read(tone).In(chord, harp, true)));
        Assert.Equal(Pitches(struck), "1 3 5".Split(' ').Select(tone => Tone.Read(tone).In(chord, harp, false)));

        var bass = harp with { Low = Note.Read("D2"), Pick = null };
        Assert.InRange(Tone.Read("5").In(chord, bass, true), Note.Read("D2"), Note.Read("C#3"));
    }

    private static IEnumerable<int> Pitches(string notes) => notes.Split(' ').Select(Note.Read);
}
