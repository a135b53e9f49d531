namespace Marrowbloom.Workbench.Judging;

/// <summary>The long road and the events' maps: what each level is for and how often it should be won.</summary>
internal static class LevelAims
{
    public const int SectionLevels = 30;
    public const int Sections = 83;
    public const string SpecialEvent = "SpecialEvent";

    /// <summary>For so many levels after its first board a new thing is there again, alone.</summary>
    public const int LevelsAlone = 2;

    private const int FirstMeeting = 1224;
    private const int MeetingsApart = 40;

    /// <summary>Up to which level of the map a player of each band of the events has come at least.</summary>
    public static readonly int[] EventBands = [30, 150, 400, 800, 1500];

    /// <summary>
    /// Every event's folder with its number of levels, and the level of the map whose elements it may use.
    /// </summary>
    public static IEnumerable<(string Folder, int Levels, int Known)> Events =>
    [
        .. from band in Enumerable.Range(1, EventBands.Length)
           from levels in (int[])[5, 10]
           from slot in (int[])[1, 2]
           select ($"Level{levels}_{band}_{slot}", levels, EventBands[band - 1]),
        (SpecialEvent, SectionLevels, 9),
    ];

    public static int SectionOf(int number) => (number - 1) / SectionLevels + 1;

    public static Aim OfMap(int number) => OfMap(number, Wave.RoleOf(number));

    /// <summary>A level's aim on the road as it was planned, before anything joined it late.</summary>
    public static Aim Planned(int number) => OfMap(number, Wave.PlannedRoleOf(number));

    public static Aim OfEvent(string folder, int number)
    {
        var (role, least, most) = (folder.Split('_')[0], number) switch
        {
            ("Level5", 1) => (Role.Rest, 95, 100),
            ("Level5", 2) => (Role.Easy, 88, 96),
            ("Level5", 5) => (Role.Tight, 60, 72),
            ("Level5", _) => (Role.Normal, 80, 90),
            ("Level10", 1 or 2 or 6) => (Role.Easy, 88, 100),
            ("Level10", 5) => (Role.Tight, 55, 68),
            ("Level10", 10) => (Role.Hard, 40, 55),
            ("Level10", _) => (Role.Normal, 70, 85),
            (_, 5 or 11 or 16 or 21 or 26 or 30) => (Role.Tight, 55, 70),
            (_, <= 10) => (Role.Easy, 85, 100),
            _ => (Role.Normal, 75, 92),
        };
        // everybody's first run wins them over, so it forgives more than any later one
        return IsFirstRun(folder) ? new(number, role, Math.Min(least + 8, 95), Math.Min(most + 8, 100), folder)
            : new(number, role, least, most, folder);
    }

    /// <summary>The slots with which every player begins, whatever their band.</summary>
    public static bool IsFirstRun(string folder) => folder is "Level5_1_1" or "Level10_1_1";

    /// <summary>What first comes here joins a road that is planned already, and moves nobody on it.</summary>
    public static bool IsLate(int first) => first > FirstMeeting;

    /// <summary>When nothing new is left to bring, two old elements meet for the first time now and then.</summary>
    public static bool IsMeeting(int number) => number >= FirstMeeting && (number - FirstMeeting) % MeetingsApart == 0;

    private static Aim OfMap(int number, Role role)
    {
        var (least, most) = (number, role) switch
        {
            ( <= 10, _) => (98, 100),
            (27, _) => (70, 80),
            ( <= 20, _) => (95, 100),
            ( <= 30, Role.Rest or Role.GiftRest or Role.Easy) => (95, 100),
            ( <= 30, _) => (93, 100),
            ( <= 150, Role.NewThing or Role.Rest or Role.GiftRest) => (93, 100),
            ( <= 150, Role.Easy or Role.Alone) => (85, 95),
            ( <= 150, Role.Normal) => (75, 88),
            ( <= 150, Role.Tight) => (65, 78),
            ( <= 150, Role.Showpiece) => (80, 92),
            ( <= 150, _) => (45, 60),
            (_, Role.NewThing or Role.Rest or Role.GiftRest) => (90, 100),
            (_, Role.Easy or Role.Alone) => (80, 92),
            (_, Role.Normal) => (65, 80),
            (_, Role.Tight) => (50, 65),
            (_, Role.Showpiece) => (75, 90),
            _ => (30, 45),
        };
        return new(number, role, least, most);
    }
}
