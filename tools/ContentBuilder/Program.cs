using Marrowbloom.ContentBuilder;

if (args is not [var source, var target])
{
    Console.Error.WriteLine("usage: ContentBuilder SOURCE TARGET");
    return 2;
}

// All kinds of content there are. They run side by side, so none may read what another one writes.
IContentStep[] steps =
[
];

var errors = new PackBuild(Path.GetFullPath(source), Path.GetFullPath(target), steps).Run();
foreach (var error in errors) Console.WriteLine(error);
return errors.Count == 0 ? 0 : 1;
