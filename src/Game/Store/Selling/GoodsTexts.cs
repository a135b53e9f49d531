/*
 * Puts a product's coins, boosters and hours of lives into localised words, for cards and windows.
 */
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>What a product holds, in words.</summary>
public static class GoodsTexts
{
    private const int AllPowers = 7;

    public static string Coins(SkuData product) => Texts.Get("txt_coins_TB", Numbers.Wide(product.Coins));

    /// <summary>As in "70 coins + all boosters + 1 hour of endless lives".</summary>
    public static string All(SkuData product)
    {
        // Counts lines, not pieces: one line of five equal boosters is one kind. Lives are summed
        // instead, so lines of 1 and 2 hours give 3.
        var kinds = product.Extras.Count(line => !line.IsLives);
        var hours = product.Extras.Where(line => line.IsLives).Total(line => line.RewardValue);
        string[] parts =
        [
            product.Coins > 0 ? Coins(product) : "",
            kinds >= AllPowers ? Texts.Get("txtAllPowers") : kinds > 0 ? Texts.Get("txtPowers", kinds) : "",
            hours > 1 ? Texts.Get("txtHrsLife", hours) : hours == 1 ? Texts.Get("txt1HrLife") : "",
        ];
        // Parts that are missing are empty and drop out here, so no stray plus sign remains.
        return string.Join(" + ", parts.Where(part => part.Length > 0));
    }
}
