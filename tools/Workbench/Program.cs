using System.Globalization;
using Marrowbloom.Workbench;
using Marrowbloom.Workbench.Bench;
using Marrowbloom.Workbench.Check;
using Marrowbloom.Workbench.Cloud;
using Marrowbloom.Workbench.Growing;
using Marrowbloom.Workbench.Judging;
using Marrowbloom.Workbench.Live;
using Marrowbloom.Workbench.Play;
using Marrowbloom.Workbench.Shot;

// Numbers are written alike in every language of the system: some have a minus sign of their own.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

if (args is [Child.Verb, var window])
    return Child.Run(window);

IVerb[] verbs =
[
    new PlayVerb(), new LiveVerb(), new ShotVerb(), new CheckVerb(), new BenchVerb(), new CloudVerb(),
    new TuneVerb(), new GrowVerb(), new CompareVerb(),
];

var isHelp = args.Contains("--help");
var verb = isHelp ? null : verbs.FirstOrDefault(verb => verb.Name == args.FirstOrDefault());
if (verb is null)
{
    Console.Error.WriteLine("Plays, photographs, checks and measures the game.");
    foreach (var each in verbs)
        Console.Error.WriteLine($"  {each.Name} {each.Usage}");
    return isHelp ? 0 : 2;
}

try
{
    var arguments = new Arguments(args[1..], verb);
    var isWell = verb.Run(arguments);
    return isWell ? 0 : 1;
}
catch (UsageException error)
{
    Console.Error.WriteLine($"{error.Message}\n  {verb.Name} {verb.Usage}");
    return 2;
}
