using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>What is sold on the way, which is never more than there is.</summary>
sealed class AdventureTrade(PlayedMap adventure, Recipes recipes)
{
    const int PersistentShop = -1;

    public ResourceChange[] BuyFromShop(NodeStepMerchant.Product[]? products, int product, int count) =>
        Buy(products, adventure.RequireRun().PersistentShopProgress, (PersistentShop, PersistentShop), product, count);

    /// <summary>Energy is sold by the day, however many runs are begun in it.</summary>
    public static IEnumerable<ResourceChange> CountEnergy(AdventureEventData data, AdventureEventProgressResource run, bool isNewDay)
    {
        if (run.PersistentShopProgress is not { PurchaseCount: { } purchases } shop) yield break;
        foreach (var (index, product) in (data.AvailableProducts ?? []).Index())
            if (product.IsSoldByTheDay() && purchases.ElementAtOrDefault(index) is > 0 and var bought)
                yield return new ChangeNavigate(run.ResourceId, new ChangeNavigate(
                    shop.ResourceId, new ChangeIntArraySet("PurchaseCount", index, isNewDay ? 0 : bought)));
    }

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
