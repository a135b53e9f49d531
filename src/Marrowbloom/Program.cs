using Marrowbloom.Engine.Desktop;
using Marrowbloom.Services;

if (Installation.Read(Console.Error.WriteLine) is not { } installation)
    return 1;
var options = new DesktopOptions { Title = "Marrowbloom", DataFolder = installation.DataFolder, ShowsRefusals = true };
return DesktopGame.Run(options, installation.Begin);
