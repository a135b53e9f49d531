using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Workbench.Growing.Design;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// What each level of the map is for. Every ten has as many levels of each kind, but nobody can tell by a last digit
/// where the hard one is.
/// </summary>
internal static class Wave
{
    // The first sections, ten by ten: a person gave each board its place. (r)est, (e)asy, (n)ormal, (t)ight, (h)ard,
    // (g)ift rest; a dot is decided by its number alone.
    private static readonly string[] ByHand =
    [
        "rennnnngnt", "rennnnngnt", "rennnnhgn.",
        "ehg...tr..", ".en...ghrt", "nre...hg..",
        ".eg...tnhr", "ngt...hren", "nhg...ern.",
        "hge...tr..", ".eg...nhrt", "egn...hrn.",
    ];

    private const int Ten = 10;
    private const int HardApart = 5;

    // as the cast names them; the late ones take the places of normal levels, so that nobody else's role changes
    private static readonly ILookup<bool, int> FirstBoards =
        new Designs(Sources.Levels()).Cast.Select(actor => actor.From)
            .Where(level => level > LevelAims.SectionLevels).Distinct().ToLookup(LevelAims.IsLate);

    private static readonly Role[] Roles = Deal();

    public static Role RoleOf(int number) => Lesson(number, isLate: true) ?? Roles[number];

    /// <summary>What the level was for before anything joined the road late.</summary>
    public static Role PlannedRoleOf(int number) => Roles[number];

    private static Role[] Deal()
    {
        var roles = new Role[LevelAims.Sections * LevelAims.SectionLevels + 1];
        foreach (var (i, letter) in string.Concat(ByHand).Index())
            roles[i + 1] = Fixed(i + 1) ?? OfLetter(letter);
        for (var before = ByHand.Length * Ten; before < roles.Length - 1; before += Ten)
        {
            var open = Enumerable.Range(before + 1, Ten).Where(number => Fixed(number) is null).ToList();
            List<Role> bag = [Role.Rest, Role.Easy, Role.Hard, Role.GiftRest];
            if (Fixed(before + Ten) != Role.Showpiece)
                bag.Add(Role.Tight);
            bag.AddRange(Enumerable.Repeat(Role.Normal, open.Count - bag.Count));
            foreach (var number in Enumerable.Range(before + 1, Ten).Except(open))
                roles[number] = Fixed(number)!.Value;

            var lot = new RandomStream((ulong)before);
            do
            {
                lot.Shuffle(bag);
                foreach (var (i, number) in open.Index())
                    roles[number] = bag[i];
            }
            while (!IsSound(roles, before));
        }
        return roles;
    }

    private static Role? Fixed(int number) =>
        number % LevelAims.SectionLevels == 0 ? Role.Showpiece : Lesson(number, isLate: false);

    private static Role? Lesson(int number, bool isLate) =>
        FirstBoards[isLate].Contains(number) ? Role.NewThing
        : FirstBoards[isLate].Any(first => number - first is > 0 and <= LevelAims.LevelsAlone) ? Role.Alone
        : null;

    private static Role OfLetter(char letter) => letter switch
    {
        'r' => Role.Rest,
        'e' => Role.Easy,
        'n' => Role.Normal,
        't' => Role.Tight,
        'h' => Role.Hard,
        'g' => Role.GiftRest,
        _ => throw new ArgumentOutOfRangeException(nameof(letter)),
    };

    // a rest follows the hard level, which keeps clear of the last one, of its digit, and of a question after the win
    private static bool IsSound(Role[] roles, int before)
    {
        var hard = Array.IndexOf(roles, Role.Hard, before + 1);
        var last = Array.LastIndexOf(roles, Role.Hard, before);
        return hard < before + Ten && roles[hard + 1] is Role.Rest or Role.GiftRest
            && hard - last >= HardApart && (hard - last) % Ten != 0 && !LevelPrompts.Rating.Contains(hard)
            && Enumerable.Range(before, Ten).All(number => (roles[number], roles[number + 1])
                is not ((Role.Rest or Role.GiftRest, Role.Rest or Role.GiftRest) or (Role.Tight, Role.Hard)));
    }
}
