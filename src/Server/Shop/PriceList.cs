namespace Ostrevan.Server.Shop;

/// <summary>What all products cost and give, as clients are told.</summary>
static class PriceList
{
    public static ShopProductRecipes Create(Recipes recipes) => new(
        recipes.Of(DataManager<ShopProductData>.Inst!.AllData!.Select(product => product.ProductRecipe))
            .ToDictionary(recipe => recipe.Key, recipe =>
                new ResourceRecipe(recipe.Key, recipe.Value.Requirements, [.. recipe.Value.Changes.Select(Describe)])));

    /// <summary>A piece that has yet to be made would travel without all that is certain of it.</summary>
    static ResourceChange Describe(ResourceChange change)
    {
        if (change is not ChangeCollectableObjectAdd piece) return change;
        piece.GetCollectableVariables(out _, out _, out _, out var id, out _);
        return new ChangeObjectAdd(piece.ResourceType,
        [
            new ChangeIntSet("CurrentRarity", piece.Rarity), new ChangeIntSet("Level", piece.Level),
            new ChangeIntSet(piece.ResourceType + "Id", id),
        ]);
    }
}
