using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>
/// Lets throws land on the rules' clock, seen or not. A settle pass and a close end only after the last landing.
/// </summary>
internal sealed class Throws(GamePlay level)
{
    private Func<bool>? _haveLanded;

    public int InAir { get; private set; }

    public void Send(Element from, Throw thrown) => level.Run(Fly(from, thrown));

    /// <summary>Waits for all landings; nothing to wait for when nothing flies.</summary>
    public IEnumerator<Wait>? Land() => InAir > 0 ? AwaitLandings() : null;

    private IEnumerator<Wait> AwaitLandings()
    {
        yield return Wait.Until(_haveLanded ??= () => InAir == 0);
    }

    private IEnumerator<Wait> Fly(Element from, Throw thrown)
    {
        InAir++;
        try
        {
            level.View.ElementThrew(from, thrown);
            yield return Wait.Seconds(thrown.Delay + thrown.Seconds);
            var cell = thrown.Suits is null || thrown.Suits(thrown.To) ? thrown.To : level.Targets.Draw(thrown.Suits);
            if (cell is null)
            {
                thrown.Missed?.Invoke();
            }
            else
            {
                level.View.ThrowLanded(from, thrown, cell);
                thrown.Land(cell);
            }

            level.Settling.AskForAnother();
        }
        finally
        {
            InAir--;
        }
    }
}
