using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>What is sold on the way, which is never more than there is.</summary>
sealed class AdventureTrade(PlayedMap adventure, Recipes recipes)
{
    const int PersistentShop = -1;

    public ResourceChange[] BuyFromShop(NodeStepMerchant.Product[]? products, int product, int count) =>
        Buy(products, adventure.RequireRun().PersistentShopProgress, (PersistentShop, PersistentShop), product, count);

    /// <param name="known">What was bought there before, if anything.</param>
    public ResourceChange[] Buy(NodeStepMerchant.Product[]? products, AdventureNodeStepProgressResourceMerchant? known,
        (int Node, int Step) place, int index, int count)
    {
        var member = adventure.Member;
        var run = adventure.RequireRun();
        if (!products.TryGet(index, out var product) || !product.IsAvailable(member, run)
            || !recipes.ByName.TryGetValue(product.RecipeId!, out var recipe)
            || !member.EvaluateChanges(recipe.Requirements, member.GetDate())) throw new RefusedException("[ERROR]");
        if (count < 1 || count > product.Stock - (known?.PurchaseCount?.ElementAtOrDefault(index) ?? 0))
            throw new RefusedException("[OUT_OF_STOCK]");
        return
        [
            .. Till.Charge(member, recipe.Changes, count),
            new ChangeNavigate(run.ResourceId, known == null
                ? AdventureNodeStepProgressResourceMerchant.Create(place.Node, place.Step, products!.Length, index, count)
                // Since the last purchase there may be something new to buy.
                : new ChangeNavigate(known.ResourceId, new ChangeIntArraySetLength("PurchaseCount", products!.Length),
                    new ChangeIntArrayAdd("PurchaseCount", index, count))),
        ];
    }
}
