using System.Globalization;
using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>A level on the map: its number, and its stars once it was won. A locked one shows its lock alone.</summary>
internal sealed class LevelButton : GatedButton
{
    private const float StarsHeight = -34;

    private static readonly string[] StarPictures = ["ui/level-stars-1", "ui/level-stars-2", "ui/level-stars-3"];
    private static readonly Look Played = new("ui/level-open", 94, Ink.Rimmed(50, 5, Ink.Blue));
    private static readonly Look Won = new("ui/level-won", 94, Ink.Rimmed(50, 5, Colour.Hex("#834000")));
    private static readonly Look Current = new("ui/level-current", 112, Ink.Rimmed(62, 5, Ink.Green));
    private static readonly Look Hard = new("ui/level-hard", 104, Ink.Rimmed(50, 5, Colour.Hex("#41136F")));
    private static readonly Look HardCurrent = new("ui/level-hard-next", 122, Ink.Rimmed(58, 5, Ink.Green));
    private static readonly Look Locked = new("ui/level-locked", 94, Ink.Rimmed(50, 5, Ink.Grey));

    private readonly UiText _number;
    private readonly UiImage _stars;
    private readonly UiImage _lock;
    private readonly UiImage _check;

    public LevelButton(GameObject parent, Action pressed)
        : base(parent, Played.Picture, new(Played.Width), pressed)
    {
        Delay = 0;
        Anchor = At.BottomLeft;
        _stars = new UiImage(Face, StarPictures[0]) { Size = new(88, 41) }.Place(At.Middle, 0, StarsHeight);
        _lock = new UiImage(Face, "ui/lock") { Size = new(52) }.Place(At.Middle, 0, 4);
        _check = new UiImage(Face, "ui/check") { Size = new(52), IsOn = false }.Place(At.Middle, 34, -24);
        _number = new UiText(Face) { LeastSize = 24 }; // PERF: last, so that all pictures are one batch
    }

    /// <summary>The stars that are seen, 0 to 3.</summary>
    public int Stars
    {
        get;
        set
        {
            field = value;
            _stars.IsOn = value > 0;
            if (value > 0)
                _stars.Sprite = Host.Assets.Sprite(StarPictures[value - 1]);
        }
    }

    /// <summary>A level that was just unlocked gets its number when the player's frame arrives.</summary>
    public bool HasNumber
    {
        set => _number.IsOn = value;
    }

    /// <summary>Stars and tick are about to be given before the player's eyes.</summary>
    public void TakeMarks() => (Stars, _check.IsOn) = (0, false);

    public void Tick()
    {
        (_check.IsOn, _check.Scale) = (true, new(3));
        _check.ScaleTo(1, 0.3).SetEase(Ease.InCubic).OnEnd(() => Host.Sound.Play("EventCheckMarkLevelAudio"));
    }

    /// <summary>
    /// Shows a level of a tournament: those before the one reached are ticked off, and only that one is played. All
    /// have their numbers.
    /// </summary>
    public void ShowStep(int level, int reached, bool isHard)
    {
        Show(level, level > reached ? Locked : LookOf(isCurrent: level == reached, isHard, Won), stars: 0);
        (_number.IsOn, _lock.IsOn) = (true, false);
        Get<TapArea>()!.IsTappable = level == reached;
        _check.IsOn = level < reached;
    }

    /// <summary>Shows a level as its record tells.</summary>
    /// <param name="level">The level's number.</param>
    /// <param name="record">Its record; none: it is locked.</param>
    /// <param name="isHard">Hard levels have a look of their own.</param>
    /// <param name="isLast">It is the last unlocked level.</param>
    public void Show(int level, LevelData? record, bool isHard, bool isLast)
    {
        var isUnlocked = record is { Status: 1 };
        var isCurrent = isUnlocked && isLast && record!.LevelScore < 1;
        Show(level, isUnlocked ? LookOf(isCurrent, isHard, Played) : Locked,
            !isUnlocked || isCurrent ? 0 : Math.Clamp(record!.LevelStar, 1, 3));
    }

    private static Look LookOf(bool isCurrent, bool isHard, Look played) =>
        isCurrent ? isHard ? HardCurrent : Current : isHard ? Hard : played;

    private void Show(int level, Look look, int stars)
    {
        var size = new Vector2(look.Width, look.Width * 116 / 120);
        Size = Face.Size = size;
        Face.Sprite = Host.Assets.Sprite(look.Picture);
        _lock.IsOn = look == Locked;
        Get<TapArea>()!.IsTappable = _number.IsOn = look != Locked;
        Stars = stars;

        _number.Text = level.ToString(CultureInfo.InvariantCulture);
        _number.Style = look.Number;
        _number.Size = new(look.Width - 24, look.Number.Size);
        _number.Position = new(0, Stars > 0 ? 8 : 5);
    }

    private sealed record Look(string Picture, float Width, TextStyle Number);
}
