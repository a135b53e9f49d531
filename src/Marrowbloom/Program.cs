using Marrowbloom.Engine.Desktop;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Services;

var missing = DesktopGame.FindMissingLibrary();
var options = new DesktopOptions { Title = "Marrowbloom", ShowsRefusals = true };
if (Installation.Read(reason => DesktopGame.Refuse(options, reason)) is not { } installation)
    return 1;
var (log, console) = (new LogFile(Path.Combine(installation.DataFolder, "Log.txt")), options.Log);
options = options with
{
    DataFolder = installation.DataFolder,
    WatchesNetwork = installation.Side != ServiceSide.Local,
    Log = message =>
    {
        log.Write(message);
        console(message);
    },
};
return missing is null ? DesktopGame.Run(options, installation.Begin) : DesktopGame.Refuse(options, missing);
