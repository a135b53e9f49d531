/*
 * Opens the cloud that the installation's settings name and carries out one command on it. Run
 * builds the host, context and services, picks the local or remote side, and prints the lines that
 * Do returns for the words given. Do matches those words by their number and first word, and
 * leaves most of the work to CloudOperator. Wrong usage leaves Run as a UsageException, while
 * other failures inside the try are printed and make it return false.
 */
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Local.Mail;
using Marrowbloom.Services.Remote;

namespace Marrowbloom.Workbench.Cloud;

/// <summary>Looks after the cloud that the game would use in this environment, on either side.</summary>
internal sealed class CloudVerb : IVerb
{
    // so many days of events are written at once: two rounds of the calendar
    private const int DaysAhead = 28;

    public string Name => "cloud";

    public string Usage =>
        "create | seed | events [CALENDAR.tsv] | show TABLE | put TABLE NAME=VALUE... "
        + "| upload BUCKET[/FOLDER] FILE... | verify CODE";

    public bool TakesWords => true;

    public bool Run(Arguments arguments)
    {
        if (Installation.Read(Console.Error.WriteLine) is not { } installation)
            return false;
        var host = new GameHost(new HostOptions { ReadTime = static () => DateTimeOffset.Now });
        var context = new SideContext(new GameObject(host.Root), new KeyManager(installation.Settings), isInline: true);
        using var services = installation.MakeServices();
        ICloud cloud = installation.Side switch
        {
            ServiceSide.Local => services.OpenLocal(context).Cloud,
            ServiceSide.Remote => new RemoteCloud(context),
            _ => throw new UsageException("the setting Services names no cloud"),
        };
        try
        {
            // Some of these sequences are lazy, such as the rows of show, so their work happens in
            // this loop. It has to stay inside the try, and lines printed before a failure remain.
            foreach (var line in Do(cloud, arguments.Words))
                Console.WriteLine(line);
            return true;
        }
        catch (Exception error) when (error is not UsageException)
        {
            Console.Error.WriteLine(error.Message);
            return false;
        }
    }

    /// <summary>
    /// The patterns check the count of words as well: events takes one file or none and then falls
    /// back on the packaged calendar, while put and upload need at least one word after their
    /// target. Anything else, such as "put" with only a table, ends in the UsageException.
    /// </summary>
    private static IEnumerable<string> Do(ICloud cloud, string[] words) => words switch
    {
        ["create"] => cloud.Create().Select(made => $"made {made}"),
        ["seed"] => new CloudOperator(cloud).Seed(new PackagedCloud()),
        ["events", .. { Length: < 2 } file] => new CloudOperator(cloud).Schedule(
            new(file is [var path] ? File.ReadAllText(path) : new PackagedCloud().Text("calendar.tsv") ?? ""),
            DateTime.UtcNow,
            DaysAhead),
        ["show", var table] => cloud.Tables.ScanAll(TableNamed(table)).Select(row => row.ToString()),
        ["put", var table, _, ..] => [new CloudOperator(cloud).Put(TableNamed(table), words[2..]).ToString()],
        ["upload", var where, _, ..] => new CloudOperator(cloud).Upload(Location.Parse(where), words[2..]),
        ["verify", var code] => [$"verified {Verify(cloud, code)}"],
        _ => throw new UsageException("that is nothing a cloud can do"),
    };

    /// <summary>
    /// Only a LocalCloud has the mailbox that can check a code. An unaccepted code is a
    /// PortException, which Run prints, whereas asking the remote side is wrong usage.
    /// </summary>
    private static string Verify(ICloud cloud, string code) => cloud is LocalCloud local
        ? new Mailbox(local).Verify(code) ?? throw new PortException("the code is unknown, used or older than a day")
        : throw new UsageException("codes are the local side's: a real mail holds a link");

    private static Table TableNamed(string name) => Tables.Named(name)
        ?? throw new UsageException($"there is no table '{name}' among {string.Join(", ", Tables.All)}");
}
