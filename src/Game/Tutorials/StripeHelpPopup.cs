using Marrowbloom.Board.Model;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Tutorials;

/// <summary>Ends the rocket tutorial: what larger groups make.</summary>
public sealed class StripeHelpPopup : HelpDiloguePopup, INamedWindow
{
    public new static string ScreenName => "StripeHelp";

    public override string TextId { get; set; } = "txt_loading_hint4";

    protected override IReadOnlyList<(string Picture, string? Count)> Pictures =>
    [
        ("board/power-vrocket", $"{MatchIndicator.NoOfMatchStripe}"),
        ("board/power-bomb", $"{MatchIndicator.NoOfMatchBomb}"),
        ("board/power-rainbow", $"{MatchIndicator.NoOfMatchRainbow}"),
    ];
}
