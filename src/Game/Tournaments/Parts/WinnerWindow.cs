using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>
/// The player stands among the first: the medal swings before rays and the rewards fan out. The tournament pays; this
/// only shows.
/// </summary>
public abstract class WinnerWindow : Window
{
    private bool _hasFanned;
    private bool _isClaiming;
    private Action? _release;
    private TextButton? _button;

    public int CurrentRank { get; set; }

    public int BlastCount { get; set; }

    public IReadOnlyList<RewardDetails> Rewards { get; set; } = [];

    /// <summary>The prize has been paid.</summary>
    internal bool IsClaimed { get; private set; }

    protected abstract string Badge { get; }

    protected abstract string VictorySound { get; }

    protected abstract string ShareTextId { get; }

    /// <summary>Whether the prize can still be claimed: another device of the player may have it.</summary>
    protected abstract bool IsOffered { get; }

    /// <summary>False where the place is all that was won.</summary>
    protected virtual bool HasPrize => true;

    /// <summary>Stands in place of the medal.</summary>
    protected virtual string? PrizePicture => null;

    // low below the rewards, and large where there are none
    private (float Y, float Size) Medal => Rewards.Count > 0 ? (-70, 230) : (-8, 320);

    /// <summary>Tells once how it ended.</summary>
    protected abstract void Claim(Action<RequestStatus> callback);

    protected virtual void OnClaimed()
    {
    }

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(1);
        Host.Sound.Play(VictorySound);
    }

    /// <summary>Infinite lives run from now on.</summary>
    protected override void OnClosed() => _release?.Invoke();

    protected void OnClaim()
    {
        if (IsClaimed || !HasPrize)
        {
            Close();
            return;
        }

        if (_isClaiming)
            return;
        _isClaiming = true;
        _button?.IsEnabled = false;
        Claim(status =>
        {
            (_isClaiming, IsClaimed) = (false, status == RequestStatus.Success);
            if (!IsAlive || !IsOpen)
                return;
            if (IsClaimed)
                _release = RewardList.Hold(Rewards);
            ShowButton(_button!.Parent!);
            if (IsClaimed)
                OnClaimed();
            else if (IsOffered)
                Connection.TellOfFailure();
            else
                Close();
        });
    }

    protected override void Build(UiRect root)
    {
        var air = Petals.Air(root);
        var sheet = new Sheet(
            root, Texts.Get(HasPrize ? "txtYouWon" : CurrentRank == 1 ? "txt_first_place" : "txtWellDone"));
        var stage = sheet.About.Stage(new(Panel.ContentWidth, 390));
        Sunburst.Behind(root, sheet);
        new Shine(stage, Medal.Size + 100).Place(At.Middle, 0, Medal.Y + 20);
        FanOut(stage);
        var medal = AddMedal(stage);
        medal.From(At.Top).Place(At.Middle, 0, Medal.Y + Medal.Size / 2 + 10).Turn = -6;
        medal.TurnTo(6, 1.1).SetEase(Ease.InOutSine).SetLoops(-1, back: true);

        if (sheet.IsWide)
            sheet.Choices.Marlo("cheering", 150);
        sheet.Choices.Heading(Texts.Get("txtRank", CurrentRank));
        RankingHeads.AddPoints(sheet.Choices, Badge, BlastCount);
        var buttons = sheet.Choices.Row(TextButton.Main.Y);
        var news = new SharedNews(Name, Texts.Get("txtRewardFbTitle"), Texts.Get(ShareTextId)) { IsOfPrize = true };
        if (HasPrize)
            ShareButton.AddTo(buttons, news, Close);
        _button = null;
        ShowButton(buttons);
        Petals.Shower(air, new(0, 160));
    }

    private UiImage AddMedal(UiRect stage)
    {
        var size = Medal.Size;
        if (PrizePicture is { } prize)
            return new UiImage(stage, prize) { Size = new(size) };
        if (!HasPrize || Ranks.MetalOf(CurrentRank) is not null || Ranks.BoxOf(CurrentRank) is not { } picture)
            return new RankBadge(stage, CurrentRank, size);

        // a bare disc is no prize to look at
        var box = new UiImage(stage, picture) { Size = new(size) };
        new RankBadge(box, CurrentRank, 96).Place(At.BottomRight, -30, 44);
        return box;
    }

    private void ShowButton(GameObject row)
    {
        _button?.Destroy();
        var text = Texts.Get(HasPrize && !IsClaimed ? "txtClaim" : "txtGreat");
        _button = new TextButton(row, ButtonLook.Green, text, OnClaim, TextButton.Main)
        {
            IsEnabled = !_isClaiming,
        };
    }

    private void FanOut(UiRect stage)
    {
        var pictures = RewardPictures.Of(Rewards);
        var gap = MathF.Min(0.62f, 2.2f / Math.Max(1, pictures.Count - 1));
        foreach (var (i, (path, count)) in pictures.Index())
        {
            var angle = (i - (pictures.Count - 1) / 2f) * gap;
            var place = new Vector2(MathF.Sin(angle) * 226 - 6, Medal.Y + MathF.Cos(angle) * 206);
            var picture = new CountedPicture(stage, path, MathF.Min(100, gap * 170), count) { Position = place };
            if (_hasFanned)
                continue;
            (picture.Position, picture.Scale) = (new(0, Medal.Y), new(0.01f));
            picture.MoveTo(place, 0.4).SetEase(Ease.OutBack).SetDelay(0.5 + 0.06 * i);
            picture.ScaleTo(1, 0.4).SetDelay(0.5 + 0.06 * i);
        }

        _hasFanned = true;
    }
}
