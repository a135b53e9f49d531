using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Services.Local.HouseAdverts;

/// <summary>
/// Shows tips, and like a real network hasn't always one: ten films a day, an interstitial each half hour of play. Time
/// away doesn't count: who comes back wants to go on.
/// </summary>
internal sealed class HouseNetwork(GameHost host) : IAdverts
{
    private const int FilmsADay = 10;
    private const double InterstitialPause = 30 * 60;

    private static readonly Preference<int> FilmDay = new("HouseFilmDay", 0);
    private static readonly Preference<int> FilmsOfDay = new("HouseFilmCount", 0);

    private double _lastInterstitial = host.Clock.Game;
    private HouseTip? _last;

    private int Today => DateOnly.FromDateTime(host.Clock.Local).DayNumber;

    private int FilmsToday => FilmDay.Value == Today ? FilmsOfDay.Value : 0;

    /// <summary>The next film always lies ready, and may have to wait for tomorrow.</summary>
    public Answer<Done> Load(AdKind kind, string unit) =>
        kind == AdKind.Rewarded || Has(kind) ? Answer.Done() : Answer.Error<Done>("none is due");

    public Answer<AdEnd> Show(AdKind kind, string unit, Action appeared)
    {
        if (!Has(kind))
            return Answer.Error<AdEnd>("none is due");
        if (kind == AdKind.Interstitial)
            _lastInterstitial = host.Clock.Game;
        var answer = new Answer<AdEnd>();
        StackManager.Instance.SpawnUIScreen<TipWindow>(window =>
        {
            (window.Tip, window.Kind) = (NextTip(), kind);
            window.Ended = end =>
            {
                if (kind == AdKind.Rewarded && end == AdEnd.Completed)
                    (FilmsOfDay.Value, FilmDay.Value) = (FilmsToday + 1, Today);
                answer.Give(Reply<AdEnd>.Of(end));
            };
        });
        appeared();
        return answer;
    }

    public IDisposable Banner(BannerPlace place, BannerSize size, string unit) =>
        new TipBanner(host, place, size, NextTip());

    private bool Has(AdKind kind) => kind == AdKind.Rewarded
        ? FilmsToday < FilmsADay
        : host.Clock.Game - _lastInterstitial > InterstitialPause;

    private HouseTip NextTip() => _last = host.Effects.Pick([.. HouseTip.All.Where(tip => tip != _last)]);
}
