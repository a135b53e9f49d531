using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Pictures with their numbers side by side in a well: what is to be collected, or what was won.</summary>
public sealed class RewardRow : UiImage
{
    /// <param name="parent">What it stands on.</param>
    /// <param name="width">The well's width, which the pictures share evenly.</param>
    /// <param name="rewards">Path and number of each picture; null stands for a tick.</param>
    public RewardRow(GameObject parent, float width, params IReadOnlyList<(string Picture, string? Count)> rewards)
        : this(parent, width, rewards, rewards.Count)
    {
    }

    /// <summary>One of several rows: its pictures are as large as in the row that has the most.</summary>
    public RewardRow(GameObject parent, float width, IReadOnlyList<(string Picture, string? Count)> rewards, int most)
        : base(parent, "ui/well")
    {
        Size = new(width, 120);
        var cell = width / Math.Max(1, rewards.Count);
        var size = MathF.Min(90, width / Math.Max(1, most) * 0.72f);
        for (var i = 0; i < rewards.Count; i++)
        {
            var picture = new CountedPicture(this, rewards[i].Picture, size, rewards[i].Count, room: cell * 0.9f);
            picture.Place(At.Left, cell * (i + 0.5f) - size * 0.08f, 4);
            Window.Of(parent)?.Motion.AddPop(picture);
        }
    }

    /// <summary>Adds a level's goals to a sheet, each with what is left of it or ticked off.</summary>
    public static void AddGoals(SheetColumn column, IEnumerable<(string Icon, int Left)> goals) => _ = new RewardRow(
        column,
        Panel.ContentWidth,
        [.. goals.Select(goal => (goal.Icon, goal.Left > 0 ? Numbers.Narrow(goal.Left) : null))]);
}
