namespace Marrowbloom.Workbench.Play;

/// <summary>Plays levels through the game's own code, headless and fast.</summary>
internal sealed class PlayVerb : IVerb
{
    public string Name => "play";

    public string Usage => "--level 12 --seed 7 [--count 20] [--variant _H] [--player greedy|random]";

    public bool Run(Arguments arguments)
    {
        Console.Error.WriteLine("no levels yet");
        return false;
    }
}
