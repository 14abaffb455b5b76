using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>What players do at the stops of an adventure.</summary>
sealed class AdventureSteps(PlayedAdventure adventure, Recipes recipes)
{
    const int PersistentShop = -1;

    Member Member => adventure.Member;

    public ResourceChange Pass(int node, int step) =>
        adventure.RequireStep<NodeStep>(node, step).CanCompleteGenerically
            ? adventure.Complete(node, step) : throw new RefusedException("[ERROR]");

    public ResourceChange EndTalk(int node, int step)
    {
        adventure.RequireStep<NodeStepConversation>(node, step);
        return adventure.Complete(node, step);
    }

    public ResourceChange[] Unlock(int node, int step)
    {
        var blocker = adventure.RequireStep<NodeStepBlocker>(node, step);
        adventure.RequireHero();
        if (!blocker.CheckConditions(adventure.Run, Member)) throw new RefusedException("[LOCKED_HEADER]");
        return [.. blocker.GetCost() is { } cost ? Till.Charge(Member, [cost]) : [], adventure.Complete(node, step)];
    }

    public ResourceChange UnlockByDate(int node, int step) =>
        adventure.RequireStep<NodeStepDateBlocker>(node, step).CheckUnlockConditions(Member.GetDate(), adventure.Data)
            ? adventure.Complete(node, step) : throw new RefusedException("[LOCKED_HEADER]");

    /// <param name="choice">The nearest one counts.</param>
    public ResourceChange[] Collect(int node, int step, int choice)
    {
        var rewards = adventure.RequireStep<NodeStepReward>(node, step).RecipeIds!;
        return [.. recipes.ChangesOf(rewards[Math.Clamp(choice, 0, rewards.Length - 1)]), adventure.Complete(node, step)];
    }

    /// <summary>Gifts are taken once, and whoever may not pass a merchant passes by buying.</summary>
    public ResourceChange[] BuyFromMerchant(int node, int step, int product, int count)
    {
        var merchant = adventure.RequireStep<NodeStepMerchant>(node, step);
        var known = adventure.Run!.GetNodeSaveData<AdventureNodeStepProgressResourceMerchant>(node, step);
        ResourceChange[] bought = Buy(merchant.AvailableProducts, known, (node, step), product, count);
        return merchant is NodeStepFaeGift || !merchant.AllowSkip ? [.. bought, adventure.Complete(node, step)] : bought;
    }

    public ResourceChange[] BuyFromShop(int product, int count) =>
        Buy(adventure.Data.AvailableProducts, adventure.RequireRun().PersistentShopProgress, (PersistentShop, PersistentShop),
            product, count);

    ResourceChange[] Buy(NodeStepMerchant.Product[]? products, AdventureNodeStepProgressResourceMerchant? known,
        (int Node, int Step) place, int index, int count)
    {
        if (!products.TryGet(index, out var product) || !product.IsAvailable(Member, adventure.Run!)
            || !recipes.ByName.TryGetValue(product.RecipeId!, out var recipe)
            || !Member.EvaluateChanges(recipe.Requirements, Member.GetDate())) throw new RefusedException("[ERROR]");
        if (count < 1 || count > product.Stock - (known?.PurchaseCount?.ElementAtOrDefault(index) ?? 0))
            throw new RefusedException("[OUT_OF_STOCK]");
        return
        [
            .. Till.Charge(Member, recipe.Changes, count),
            new ChangeNavigate(adventure.Run!.ResourceId, known == null
                ? AdventureNodeStepProgressResourceMerchant.Create(place.Node, place.Step, products!.Length, index, count)
                : new ChangeNavigate(known.ResourceId, new ChangeIntArrayAdd("PurchaseCount", index, count))),
        ];
    }
}
