using Marrowbloom.Engine.Desktop;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Services;

if (Installation.Read(Console.Error.WriteLine) is not { } installation)
    return 1;
var options = new DesktopOptions
{
    Title = "Marrowbloom",
    DataFolder = installation.DataFolder,
    WatchesNetwork = installation.Side != ServiceSide.Local,
    ShowsRefusals = true,
};
return DesktopGame.Run(options, installation.Begin);
