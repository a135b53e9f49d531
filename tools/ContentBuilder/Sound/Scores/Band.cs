/*
 * Turns a piece into finished waves. Play first lists the strokes of all parts that are not muted,
 * section by section, then renders each distinct NoteSound once and mixes it in wherever a stroke
 * calls for it. What differs from stroke to stroke, its time and gain, is kept out of NoteSound
 * and applied only in the mix. The finished whole is cut at the openings if there are several.
 */
using Marrowbloom.ContentBuilder.Sound.Patches;
using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>Plays one piece of a score. Its players come a little late and are never quite equally loud.</summary>
internal sealed class Band(Score score, Piece piece)
{
    private const double Latest = 0.003;

    /// <summary>
    /// Seconds in a beat: 0.6 at tempo 100.
    /// </summary>
    private readonly double _beat = 60 / piece.Tempo;

    /// <summary>Plays the whole piece, and gives a stretch of it for each of its openings.</summary>
    public IReadOnlyList<Wave> Play()
    {
        var strokes = new List<Stroke>();
        var bars = 0;
        for (var place = 1; place <= piece.Form.Count; place++)
        {
            var section = piece.Form[place - 1];
            for (var i = 0; i < score.Parts.Count; i++)
            {
                var part = score.Parts[i];
                // The seed comes from the part's index and the place in the form, so a section
                // that returns gets other delays. Muted parts keep their index, so muting one
                // leaves the seeds of the others alone.
                if (!piece.Muted.Contains(part.Name) && section.Lines.TryGetValue(part.Name, out var line))
                    strokes.AddRange(Play(part, section, line, bars, new Noise((i + 1) * 100 + place)));
            }
            bars += section.Bars.Count;
        }

        // most notes come back many times, and rendering them is nearly all of the work
        var sounds = strokes.Select(stroke => stroke.Sound).Distinct().AsParallel()
            .ToDictionary(sound => sound, sound => sound.Render());
        var written = (int)Math.Round(bars * score.Beats * _beat * Wave.Rate);
        // Five seconds more than the bars fill, as room for the last notes to ring.
        var mix = new Mix(written + 5 * Wave.Rate);
        foreach (var stroke in strokes)
        {
            // -20 dB gives a factor of 0.1. The squares of the two side factors add up to 2, so
            // panning keeps the power; pan must lie from -1 to 1 for the roots to exist.
            var (gain, pan) = (Math.Pow(10, stroke.Gain / 20), stroke.Sound.Part.Pan);
            mix.Add(sounds[stroke.Sound], (int)Math.Round(stroke.Time * Wave.Rate),
                left: gain * Math.Sqrt(1 - pan), right: gain * Math.Sqrt(1 + pan), send: gain);
        }

        var length = piece.Length is { } seconds ? (int)Math.Round(seconds * Wave.Rate) : (int?)null;
        var whole = Finish.Music(mix, score.Level, written, piece.Loops, length);
        if (piece.Openings.Count == 1)
            return [whole];
        // The end of the last bar closes the list, so stretch i runs from starts[i] to starts[i +
        // 1].
        int[] starts = [.. piece.Openings.Select(SamplesBefore), written];
        return [.. piece.Openings.Select((_, i) => whole.Part(starts[i], starts[i + 1] - starts[i]))];
    }

    private int SamplesBefore(int place)
    {
        var bars = piece.Form.Take(place).Sum(section => section.Bars.Count);
        // The same formula as for the whole length, rounded once from the sum of bars, so rounding
        // does not build up from section to section.
        return (int)Math.Round(bars * score.Beats * _beat * Wave.Rate);
    }

    private IEnumerable<Stroke> Play(
        ScorePart part, Section section, IReadOnlyList<Word[]> line, int firstBar, Noise chance)
    {
        var hits = 0;
        var words = Place(section, line).ToList();
        for (var i = 0; i < words.Count; i++)
        {
            var (word, chord, start, beat) = words[i];
            // A hold only lengthens the note before it; after a rest or at the start of a section
            // it is silent.
            if (word.Kind is WordKind.Hold or WordKind.Rest)
                continue;

            var next = i + 1;
            while (next < words.Count && words[next].Word.Kind == WordKind.Hold)
                next++;
            var end = next < words.Count ? words[next].Start : section.Bars.Count * score.Beats;
            var between = beat - Math.Floor(beat);
            // With eight words in four beats, the fourth lies at 1.5 and is moved. Only its start
            // moves, so a held note gets shorter by the swing.
            if (between == 0.5)
                start += score.Swing;
            // Whole milliseconds let notes of nearly equal length share one rendering; a sound
            // that is not held gets 0, so its written length does not matter.
            var held = part.Patch.IsHeld ? (int)Math.Round((end - start) * _beat * 1000) : 0;

            var time = (firstBar * score.Beats + start) * _beat + Latest * (chance.Next() + 1);
            var gain = part.Gain + word.Accent - (chance.Next() + 1) - (beat == 0 ? 0 : between == 0 ? 1.5 : 3);
            // Hits take turns with four seeds, which varies them yet keeps the number of
            // renderings small.
            var seed = word.Kind == WordKind.Hit ? hits++ % 4 : 0;
            for (var tone = 0; tone < word.Tones.Count; tone++)
            {
                var pitch = word.Tones[tone].In(chord, part, isAlone: word.Tones.Count == 1);
                yield return new Stroke(new NoteSound(part, pitch, seed, held), time + tone * part.Strum, gain);
            }
        }
    }

    /// <summary>All words of a line with their chord, and the beats before them in section and bar.</summary>
    private IEnumerable<(Word Word, Chord Chord, double Start, double Beat)> Place(
        Section section, IReadOnlyList<Word[]> line)
    {
        for (var bar = 0; bar < section.Bars.Count; bar++)
        {
            var words = line[bar % line.Count];
            var chords = section.Bars[bar];
            for (var i = 0; i < words.Length; i++)
            {
                var beat = (double)i * score.Beats / words.Length;
                // Integer division spreads the chords over the words: four words over two chords
                // take chords 0, 0, 1, 1.
                yield return (words[i], chords[i * chords.Length / words.Length], bar * score.Beats + beat, beat);
            }
        }
    }

    private readonly record struct Stroke(NoteSound Sound, double Time, double Gain);

    /// <summary>What makes two notes sound the same. Held is in milliseconds, 0 for what rings by itself.</summary>
    private readonly record struct NoteSound(ScorePart Part, int Pitch, int Seed, int Held)
    {
        public Mix Render()
        {
            var mix = new Mix();
            Part.Patch.Play(mix, new Placement { Note = Pitch, Seed = Seed, Held = Held / 1000.0, Room = Part.Room });
            return mix;
        }
    }
}
