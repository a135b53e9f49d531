using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Services.Local.Residents;

namespace Marrowbloom.Services.Local.Rankings;

/// <summary>
/// A character in a tournament. Their points depend on seed, entry and clock alone: they never fall, stop at the end
/// and never answer the player's.
/// </summary>
public sealed class Rival
{
    /// <summary>A first win brings about 12 points: eight wins earn a prize, and some 85 the first place.</summary>
    public static readonly IReadOnlyList<int> OfSlot =
        [1000, 720, 510, 390, 290, 220, 170, 135, 105, 85, 60, 45, 25, 10];

    public static readonly IReadOnlyList<int> OfPrizeMatch =
        [.. OfSlot, 54, 50, 47, 42, 38, 35, 32, 29, 22, 19, 16, 14, 12, 8, 6];

    private const int SittingsADay = 3;
    private const int LeastGain = 5;
    private const int MostGain = 20;

    // so that some have points when the player joins
    private static readonly TimeSpan HeadStart = TimeSpan.FromHours(5);

    private readonly List<(DateTime Time, int Points)> _gains;

    private Rival(Resident resident, List<(DateTime Time, int Points)> gains) =>
        (Resident, _gains) = (resident, gains);

    private Rival(Resident resident, int total, DateTime from, DateTime end, RandomStream chance)
        : this(resident, [])
    {
        var habit = chance.NextDouble() * 24 / SittingsADay;
        var sittings = Enumerable.Range(0, ((end.Date - from.Date).Days + 1) * SittingsADay)
            .Select(number => from.Date.AddHours(habit + number * 24.0 / SittingsADay + chance.NextDouble()))
            .Where(time => time >= from && time < end).DefaultIfEmpty(from).ToArray();

        // a level takes a few minutes, and the sittings take turns
        for (var (left, turn) = (total, chance.Next(sittings.Length)); left > 0; turn += chance.Next(1, 4))
        {
            var points = left <= MostGain ? left : chance.Next(LeastGain, Math.Min(MostGain, left - LeastGain) + 1);
            var time = sittings[turn % sittings.Length] += TimeSpan.FromMinutes(4);
            _gains.Add((time < end ? time : end, points));
            left -= points;
        }
    }

    public Resident Resident { get; }

    /// <summary>
    /// The rivals of one player, who has entered a tournament at a moment between its start and its end.
    /// </summary>
    public static List<Rival> Draw(
        IReadOnlyList<Resident> residents, IReadOnlyList<int> finals, string seed, DateTime start, DateTime entry,
        DateTime end)
    {
        var chance = Chance(seed);
        var drawn = residents.ToList();
        chance.Shuffle(drawn);
        var share = Math.Clamp((end - entry).TotalSeconds / Math.Max(1, (end - start).TotalSeconds), 0.25, 1);
        var from = (entry < end ? entry : end) - HeadStart;
        return [.. drawn.Zip(finals, (resident, final) =>
            new Rival(resident, (int)Math.Round(final * share * (0.9 + 0.2 * chance.NextDouble())), from, end,
                chance))];
    }

    /// <summary>What <see cref="ToString"/> has written; none where the character is gone.</summary>
    public static Rival? Read(string text, IReadOnlyList<Resident> residents)
    {
        var pieces = text.Split(' ');
        return residents.FirstOrDefault(resident => resident.Id == pieces[0]) is { } resident
            ? new(resident, [.. pieces.Skip(1).Select(piece => piece.Split(':')).Select(gain =>
                (DateTime.UnixEpoch.AddSeconds(uint.Parse(gain[0], CultureInfo.InvariantCulture)),
                    StoredText.Whole(gain[1])))])
            : null;
    }

    public int ScoreAt(DateTime now) => _gains.Sum(gain => gain.Time <= now ? gain.Points : 0);

    /// <summary>The same character, who has so many points now and goes on from there.</summary>
    public Rival From(DateTime now, int points) =>
        new(Resident, [(now, points), .. _gains.Where(gain => gain.Time > now)]);

    public override string ToString() => string.Join(' ', [
        Resident.Id,
        .. _gains.Select(gain => $"{(uint)(gain.Time - DateTime.UnixEpoch).TotalSeconds}:{gain.Points}")]);

    /// <summary>The same for the same text on every computer.</summary>
    internal static RandomStream Chance(string seed) =>
        new(BitConverter.ToUInt64(SHA256.HashData(Encoding.UTF8.GetBytes(seed))));
}
