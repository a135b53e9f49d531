using System.Globalization;
using Marrowbloom.ContentBuilder;
using Marrowbloom.ContentBuilder.Art;
using Marrowbloom.ContentBuilder.Config;
using Marrowbloom.ContentBuilder.Icon;
using Marrowbloom.ContentBuilder.Levels;
using Marrowbloom.ContentBuilder.Local;
using Marrowbloom.ContentBuilder.Notices;
using Marrowbloom.ContentBuilder.Sound;
using Marrowbloom.ContentBuilder.Texts;
using Marrowbloom.ContentBuilder.Typeface;
using Marrowbloom.ContentBuilder.World;

// Numbers are written alike in every language of the system: some have a minus sign of their own.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

if (args is ["preview", var pack, var folder])
{
    Preview.Save(pack, folder);
    return 0;
}

if (args is ["notices", var parts, var packages, var notices])
{
    foreach (var fault in NoticesFile.Write(File.ReadLines(parts), packages, notices))
        Console.WriteLine(fault);
    return 0;
}

if (args is not [var source, var target])
{
    Console.Error.WriteLine("""
        ContentBuilder SOURCE TARGET          brings the pack in TARGET up to date
        ContentBuilder preview TARGET FOLDER  saves the pack's picture pages as PNG files, to look at them
        ContentBuilder notices PARTS PACKAGES FILE
                                              writes who made the libraries named in PARTS, and their licences
        """);
    return 2;
}

// All kinds of content there are. They run side by side, so none may read what another one writes.
IContentStep[] steps =
[
    new SpriteStep(),
    new TypefaceStep(),
    new LevelStep(),
    new EffectStep(),
    new MusicStep(),
    new TextStep(),
    new ConfigStep(),
    new LocalStep(),
    new MapStep(),
    new BackgroundStep(),
    new IconStep(),
];

var errors = new PackBuild(Path.GetFullPath(source), Path.GetFullPath(target), steps).Run();
foreach (var error in errors)
    Console.WriteLine(error);
return errors.Count == 0 ? 0 : 1;
