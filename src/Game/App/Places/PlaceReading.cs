namespace Marrowbloom.Game.App.Places;

/// <summary>How the one who offers a place reads it.</summary>
public static class PlaceReading
{
    /// <summary>Those that are there now.</summary>
    public static IReadOnlyList<Addition> Shown(this Place<Addition> place) => [.. place.Where(one => one.IsShown())];

    /// <summary>The first that is there now, where there is room for one only.</summary>
    public static Addition? FirstShown(this Place<Addition> place) => place.FirstOrDefault(one => one.IsShown());

    /// <summary>The first answer that an area gives; none: the usual holds.</summary>
    public static TAnswer? Ask<TQuestion, TAnswer>(this Place<Func<TQuestion, TAnswer?>> place, TQuestion question)
        where TAnswer : class => place.Select(ask => ask(question)).FirstOrDefault(answer => answer is not null);
}
