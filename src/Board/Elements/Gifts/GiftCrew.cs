using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Gifts;

/// <summary>Opens the gifts that were counted down, all under one dimming of the board.</summary>
internal sealed class GiftCrew : LoadedCrew<Gift>
{
    public const float UntieTime = 0.4f;

    protected override IEnumerator<Wait> Fire(List<Gift> loaded)
    {
        loaded.ForEach(gift => gift.Untie());
        yield return Wait.Seconds(UntieTime);
        loaded.ForEach(gift => gift.Open());
    }
}
