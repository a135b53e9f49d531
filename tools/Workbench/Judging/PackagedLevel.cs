using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Workbench.Judging;

/// <summary>A level document of the built content, in one of its forms, and how it should play.</summary>
internal sealed record PackagedLevel(Aim Aim, string Form, LevelDocument Level)
{
    private static readonly string[] Forms = ["", "_SP", "_EM", "_M", "_MP", "_H", LevelForm.Gentlest];

    public bool IsOfRoad => Form.Length == 0 && Aim.Event.Length == 0;

    /// <summary>The plain levels of the main map, in their order.</summary>
    public static List<PackagedLevel> Road(AssetStore assets) =>
        All(assets, Console.Error.WriteLine).FindAll(level => level.IsOfRoad);

    /// <param name="assets">The built content.</param>
    /// <param name="refuse">Hears of each document that can't be read, on any thread.</param>
    public static List<PackagedLevel> All(AssetStore assets, Action<string> refuse) =>
    [
        .. Paths().Where(found => assets.Has(found.Path)).AsParallel().AsOrdered().Select(found =>
        {
            if (LevelReader.TryRead(assets.Text(found.Path)!, out var level, out var refusal))
                return new PackagedLevel(found.Aim, found.Form, Tuning.AfterLesson(found.Aim, level));
            refuse($"{found.Path}: {refusal}");
            return null;
        }).OfType<PackagedLevel>(),
    ];

    private static IEnumerable<(Aim Aim, string Form, string Path)> Paths()
    {
        var map = from number in Enumerable.Range(1, LevelAims.Sections * LevelAims.SectionLevels)
                  from form in Forms
                  select (LevelAims.OfMap(number), form, Path: $"Xmls/Levels/Level-{number}{form}");
        var events = from each in LevelAims.Events
                     from number in Enumerable.Range(1, each.Levels)
                     from form in (string[])["", LevelForm.Upper]
                     let folder = form.Length == 0 ? each.Folder : $"{each.Folder}/{form}"
                     select (LevelAims.OfEvent(each.Folder, number), form,
                         Path: $"Xmls/Levels/{folder}/Level-{number}");
        return map.Concat(events);
    }
}
