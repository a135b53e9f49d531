using Marrowbloom.Engine.Desktop;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Services;

var missing = DesktopGame.FindMissingLibrary();
var options = new DesktopOptions { Title = "Marrowbloom", ShowsRefusals = true };
if (Installation.Read(reason => DesktopGame.Refuse(options, reason)) is not { } installation)
    return 1;
var log = new LogFile(Path.Combine(installation.DataFolder, "Log.txt"));
options = options with
{
    DataFolder = installation.DataFolder,
    WatchesNetwork = installation.Side != ServiceSide.Local,
    Log = message =>
    {
        log.Write(message);
        try
        {
            Console.Error.WriteLine(message);
        }
        catch (IOException)
        {
            // a full disk or a closed terminal must not end the game
        }
    },
};
return missing is null ? DesktopGame.Run(options, installation.Begin) : DesktopGame.Refuse(options, missing);
