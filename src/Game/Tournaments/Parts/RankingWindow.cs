using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>
/// A window around a <see cref="RankList"/>: it waits for its list, shows it once, and lets the player's row climb.
/// </summary>
public abstract class RankingWindow : Window
{
    private const float Rim = 8;

    private string _statusId = "txtLoading";
    private int? _formerRank;
    private UiRect _air = null!;
    private UiImage? _well;
    private UiRect? _filling;

    /// <summary>None while it waits.</summary>
    public IReadOnlyList<RankEntry>? Entries { get; private set; }

    public RankList? List => _filling as RankList;

    protected abstract string Title { get; }

    /// <summary>Whether the first ten places win something.</summary>
    protected virtual bool HasPrizes => true;

    protected virtual ClimbStyle Climbing => ClimbStyle.Tournament;

    /// <summary>Of the list, where it stands below what the window is about.</summary>
    protected virtual float UprightHeight => 640;

    /// <summary>Only the first list is shown: rows don't change under the player's eyes.</summary>
    /// <param name="entries">In their order.</param>
    /// <param name="formerRank">From where the player's row comes.</param>
    public void Show(IReadOnlyList<RankEntry> entries, int? formerRank = null)
    {
        if (Entries is not null)
            return;
        (Entries, _formerRank) = (entries, formerRank);
        // below an advert the climb waits until it can be seen
        if (IsShown)
            Fill();
        else
            Rebuild();
    }

    /// <summary>Says why there is no list.</summary>
    protected void Tell(string textId)
    {
        _statusId = textId;
        if (Entries is null)
            Fill();
    }

    protected void TellOfSilenceAfter(double seconds) => After(seconds, () => Tell("msg_internet"));

    /// <summary>Fills <see cref="Sheet.About"/>.</summary>
    protected abstract void AddAbout(Sheet sheet);

    /// <summary>Adds what stands below the list, or on a wide screen beside it.</summary>
    protected virtual void AddButtons(SheetColumn column)
    {
    }

    protected virtual void OnListBuilt(RankList list)
    {
    }

    protected virtual void OnClimbed()
    {
    }

    protected sealed override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Title);
        AddAbout(sheet);
        (_well, _filling) = (sheet.Choices.Well(sheet.IsWide ? 500 : UprightHeight), null);
        var rest = sheet.IsWide ? sheet.About : sheet.Choices;
        if (Gateway.Notice(NoticeKind.Rivals) is { } notice)
            rest.Text(notice, Ink.Plain with { Size = Ink.LeastSize, Colour = Ink.Grey }, mostHeight: 70);
        AddButtons(rest);
        _air = Petals.Air(root);
        Fill();
    }

    private void Fill()
    {
        if (_well is null)
            return;
        _filling?.Destroy();
        if (Entries is null)
        {
            _filling = new Label(_well, Texts.Get(_statusId), Ink.Heading, _well.Size - new Vector2(70), isLong: true);
            return;
        }

        var list = new RankList(_well, _well.Size - new Vector2(0, 2 * Rim), Entries, HasPrizes);
        _filling = list;
        OnListBuilt(list);
        if (_formerRank is { } rank)
            list.Run(Await(list.Climb(rank, Climbing, () => Petals.Shower(_air, new(0, 120)))));
        _formerRank = null; // a window that is built anew shows the end
    }

    private IEnumerator<Wait> Await(IEnumerator<Wait> climb)
    {
        yield return Wait.For(climb);
        OnClimbed();
    }
}
