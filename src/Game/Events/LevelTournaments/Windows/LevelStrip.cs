using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>
/// The five levels in a row: those won are ticked off, one is being played, the others are still grey.
/// </summary>
public sealed class LevelStrip : UiImage
{
    private const float Pitch = 96;

    private readonly UiImage[] _cells = new UiImage[TournamentKind.Five.TotalLevels];
    private readonly int _reached;

    public LevelStrip(GameObject parent, int reached)
        : base(parent, "ui/well")
    {
        _reached = reached;
        Size = new(Panel.ContentWidth, 120);
        new ProgressBar(this, Pitch * (_cells.Length - 1) + 20) { Share = (reached - 1f) / (_cells.Length - 1) }
            .Place(At.Middle);
        for (var level = 1; level <= _cells.Length; level++)
        {
            var (picture, rim) = level > reached ? ("ui/level-locked", "#5F5F5F")
                : LevelDifficultiesGetter.IsHard(level) ? ("ui/level-hard", "#8323C3")
                : level == reached ? ("ui/level-current", "#396700") : ("ui/level-won", "#834000");
            var size = level == reached ? 96 : 76;
            var cell = _cells[level - 1] = new UiImage(this, picture) { Size = new(size, size * 116 / 120f) };
            cell.Place(At.Middle, (level - 3) * Pitch);
            new UiText(cell, Numbers.Narrow(level), Ink.Rimmed(size * 0.54f, 4.5f, Colour.Hex(rim))) { Hugs = true }
                .Place(At.Middle, 0, 4);
            if (level < reached)
                new UiImage(cell, "ui/check") { Size = new(44) }.Place(At.Middle, 26, -24);
        }
    }

    /// <summary>The level that was being played is won: its tick comes down on it, and the row is counted.</summary>
    public void StampWin()
    {
        const double After = 0.25;
        var air = Petals.Air((UiRect)Parent!);
        var count = new UiText(this, Count(_reached - 1), Ink.BigNumber) { Hugs = true }.Place(At.Bottom, 0, -70);
        var tick = new UiImage(CellOf(_reached), "ui/check") { Size = new(60), Scale = new(3), Alpha = 0 };
        tick.Place(At.Middle, 30, -26);
        tick.FadeTo(1, 0.12).SetDelay(After);
        tick.ScaleTo(1, 0.22).SetEase(Ease.InCubic).SetDelay(After).OnEnd(() =>
        {
            Host.Sound.Play("TR_TrophyCollect");
            CellOf(_reached).Punch(new(0.25f), 0.4, swings: 2);
            Petals.SparkAt(this, CellOf(_reached).WorldPosition, scale: 1.2f);
            Petals.Shower(air, air.ToLocal(CellOf(_reached).WorldPosition));
            count.Text = Count(_reached);
            count.Punch(new(0.35f), 0.5, swings: 2);
        });

        string Count(int won) => $"{Numbers.Narrow(won)}/{Numbers.Narrow(_cells.Length)}";
    }

    public UiImage CellOf(int level) => _cells[Math.Clamp(level, 1, _cells.Length) - 1];
}
