using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Game.App.Outside.Files;

/// <summary>
/// Fetches files from the object storage onto shelves: four at a time in the whole game, three tries each. A name that
/// is not one plain name is never asked for.
/// </summary>
public sealed class Downloads : Singleton<Downloads>
{
    public const int Tries = 3;

    private const int AtOnce = 4;
    private const double PauseAfterFailure = 1;

    private int _underWay;

    /// <summary>
    /// One pass over the files of one folder. It never fails: it answers with those that are there afterwards.
    /// </summary>
    public static Answer<IReadOnlyList<string>> Fetch(IShelf shelf, Location from, IEnumerable<string> names) =>
        Fetch(shelf, names.Select(name => (from, name)));

    /// <summary>The same for files of several folders; of two with one name the first is fetched.</summary>
    public static Answer<IReadOnlyList<string>> Fetch(IShelf shelf, IEnumerable<(Location From, string Name)> files)
    {
        var present = new Answer<IReadOnlyList<string>>();
        Instance.Run(Instance.Pass(shelf, [.. files.DistinctBy(file => file.Name)], present));
        return present;
    }

    /// <summary>All names of a folder that begin with the prefix, in three tries.</summary>
    public static Answer<IReadOnlyList<string>> List(Location where, string prefix)
    {
        var names = new Answer<IReadOnlyList<string>>();
        Instance.Run(Try(() => Gateway.Objects.ListAll(where, prefix), names.Give));
        return names;
    }

    private static IEnumerator<Wait> Try<T>(Func<Answer<T>> call, Action<Reply<T>> done)
    {
        for (var tries = 1; ; tries++)
        {
            var answer = call();
            yield return answer.Arrived;
            if (answer.Reply.IsOk || tries == Tries || !Gateway.IsOpen)
            {
                done(answer.Reply);
                yield break;
            }

            yield return Wait.Seconds(PauseAfterFailure);
        }
    }

    private IEnumerator<Wait> Pass(
        IShelf shelf, List<(Location From, string Name)> files, Answer<IReadOnlyList<string>> answer)
    {
        var present = new HashSet<string>();
        var fetches = new List<GameTask>();
        foreach (var (from, name) in files)
        {
            if (!PlayerFiles.IsPlainName(name))
            {
                if (name.Length > 0)
                    Host.Log($"'{name}' is no file name: it is not fetched from {from}.");
                continue;
            }

            yield return Wait.Until(() => _underWay < AtOnce);
            if (shelf.Has(name))
            {
                present.Add(name);
                continue;
            }

            _underWay++;
            fetches.Add(Run(Try(() => Gateway.Objects.Get(from, name, shelf.MaxBytes), reply =>
            {
                _underWay--;
                if ((reply.Error ?? shelf.Store(name, reply.Value)) is { } fault)
                    Host.Log($"{from}/{name} was not stored: {fault}.");
                else
                    present.Add(name);
            })));
        }

        yield return Wait.Until(() => fetches.TrueForAll(fetch => fetch.IsOver));
        answer.Give(Reply<IReadOnlyList<string>>.Of([.. files.Select(file => file.Name).Where(present.Contains)]));
    }
}
