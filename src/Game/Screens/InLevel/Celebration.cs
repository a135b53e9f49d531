using System.Numerics;
using Marrowbloom.Board.Moves;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// What shows itself in front of the board for a moment and takes no taps: praise, extra moves, and how a won level is
/// celebrated.
/// </summary>
internal sealed class Celebration : UiRect
{
    private const string Show = "show";
    private const int Glasses = 5;
    private const double GlassesMeetAfter = 1.13;
    private const double AnnouncedFor = 2.43;
    private const double VictoryTime = 2.2;
    private const int Rockets = 13;

    // what an effect takes for a cell
    private const float SkyUnit = 76;

    // of a glass, from its foot
    private static readonly Vector2 Rim = new(0, 151);

    private readonly Dusk _dusk;
    private readonly GameObject _sky;
    private readonly EffectPlayer _fireworks;
    private UiRect? _banner;
    private bool _hasMusic;
    private bool _hasEnded;

    public Celebration(GameObject parent)
        : base(parent)
    {
        Fill();
        _dusk = new Dusk(this);
        _sky = new UiRect(this, "Sky") { Scale = new(SkyUnit) };
        _fireworks = new EffectPlayer(_sky, BoardEffects.Kinds);
    }

    /// <summary>A word for powers that went off together, in the languages that have one.</summary>
    public void Praise(Combination combination)
    {
        var word = Texts.Get($"txtCheer{Host.Effects.Next(1, 4) + (combination == Combination.Rockets ? 0 : 3)}");
        if (word.Length == 0)
            return;
        Host.Sound.Play("Satisfaction_Text_Appear");
        var text = new UiText(this, word, Ink.Rimmed(112, 9, Ink.Ribbon, drop: 5))
        {
            Size = new(560, 160),
            LeastSize = 60,
            Scale = new(0.2f),
            Turn = -14,
        };
        text.ScaleTo(1, 0.45).SetEase(Ease.OutBack);
        text.TurnTo(-5, 0.45).SetEase(Ease.OutBack);
        const double shown = 1.7;
        text.MoveBy(new(0, 120), 0.3).SetDelay(shown).SetEase(Ease.InCubic);
        text.FadeTo(0, 0.3).SetDelay(shown).OnEnd(text.Destroy);
    }

    /// <summary>Extra moves show themselves before the board and fly to the counter.</summary>
    public void FlyInMoves(int moves, double seconds, Vector2 counter, Action arrived)
    {
        const double flight = 0.55;
        var disc = new UiImage(this, "ui/moves") { Scale = new(0.1f) };
        _ = new Label(disc, Texts.Get("txtMoves"), Ink.Plain with { Size = 27, Colour = Ink.Cream }, new(100, 38))
        {
            Position = new(0, 27),
        };
        _ = new UiText(disc, $"+{moves}", Ink.Rimmed(54, 3.5f, Ink.Plum))
        {
            Size = new(76, 72),
            LeastSize = 30,
            Position = new(0, -15),
        };
        disc.ScaleTo(2.1f, 0.5).SetEase(Ease.OutBack);
        disc.MoveWorldTo(counter, flight).SetEase(Ease.InCubic).SetDelay(seconds - flight);
        disc.ScaleTo(0.7f, flight).SetEase(Ease.InCubic).SetDelay(seconds - flight).OnEnd(() =>
        {
            Host.Sound.Play("Life_Text_increase_Sound");
            arrived();
            disc.Destroy();
        });
    }

    /// <summary>Two glasses of juice meet over a word of praise.</summary>
    public void Announce()
    {
        Host.Sound.Play("When_Jelly_Time_pop_up_Appear_Positive_Tone");
        After(0.25, () => Host.Sound.Play("Jucie_Time_Text_appear"), Show);
        Darken();
        var banner = Raise(Texts.Get(Host.Effects.Next(0, 10) < 4 ? "txtPraise2" : "txtPraise1"));
        var juice = Host.Effects.Next(0, Glasses);
        AddGlass(banner, juice, -1);
        AddGlass(banner, (juice + 2) % Glasses, 1);
        After(GlassesMeetAfter, () => Host.Sound.Play("Jucie_Time_Glass_Hit"), Show);
        After(GlassesMeetAfter + 0.8, () => Host.Sound.Play("jelly_time_Out"), Show);
        After(AnnouncedFor, () =>
        {
            Clear();
            _hasMusic = true;
            UIAudioController.Instance.StartLevelCompleteLoop();
        }, Show);
    }

    /// <summary>All powers have gone off, or the player has skipped it: fireworks.</summary>
    public void End()
    {
        _banner?.Destroy();
        _banner = null;
        if (_hasEnded)
            return; // skipped below the fireworks
        _hasEnded = true;
        Cancel(Show);
        if (_hasMusic)
            UIAudioController.Instance.EndLevelCompleteLoopMusic();
        Host.Sound.Play("fireWorkSound");
        Darken();
        var half = Size / (2 * SkyUnit);
        for (var i = 0; i < Rockets; i++)
        {
            // left and right in turn, above the middle
            var place = half * new Vector2(
                (i % 2 * 2 - 1) * Host.Effects.Next(0.25f, 0.8f), Host.Effects.Next(0.1f, 0.8f));
            After(i * 0.22,
                () => _fireworks.Play(this, $"firework-{Host.Effects.Next(1, 7)}", _sky.ToWorld(place)), Show);
        }

        _fireworks.Play(this, "confetti", _sky.ToWorld(new(0, half.Y)));
    }

    public void ShowVictory()
    {
        Host.Sound.Play("victory");
        UIAudioController.Instance.PlayPopupSound();
        var banner = Raise(Texts.Get("txtWellDone"));
        banner.Position = new(0, -90);
        _ = new Marlo(banner, "cheering", 380) { Position = new(0, 45) };

        // the result comes then
        After(VictoryTime, Clear, Show);
    }

    private void Darken() => _dusk.FadeTo(0.6f, 0.3);

    private UiRect Raise(string title)
    {
        _banner?.Destroy();
        _banner = new UiRect(this, "Banner") { Scale = new(0.01f) };
        _banner.ScaleTo(1.2f, 0.45).SetEase(Ease.OutBack).SetDelay(0.1);
        _ = new TitleRibbon(_banner, title);
        return _banner;
    }

    private void Clear()
    {
        _dusk.FadeTo(0, 0.2);
        if (_banner is not { } banner)
            return;
        _banner = null;
        banner.ScaleTo(0.01f, 0.2).SetEase(Ease.InCubic).OnEnd(banner.Destroy);
    }

    // leans back, then swings against the other one
    private void AddGlass(UiRect banner, int juice, int side)
    {
        var glass = new UiImage(banner, $"icons/juice-{juice + 1}")
        {
            Size = new(230),
            Pivot = new(0.5f, 0.1f),
            Position = new(side * 118, 38),
            Turn = side * -16,
        };
        glass.SetSiblingIndex(0);
        glass.MoveTo(new(side * 75, 42), 0.22).SetEase(Ease.InCubic).SetDelay(GlassesMeetAfter - 0.22);
        glass.TurnTo(side * 15, 0.22).SetEase(Ease.InCubic).SetDelay(GlassesMeetAfter - 0.22);
        glass.MoveTo(new(side * 108, 42), 0.5).SetEase(Ease.OutBack).SetDelay(GlassesMeetAfter);
        glass.TurnTo(0, 0.5).SetEase(Ease.OutBack).SetDelay(GlassesMeetAfter);
        After(GlassesMeetAfter, () => _fireworks.Play(this, $"glass_hit_{juice + 1}", glass.ToWorld(Rim)), Show);
    }
}
