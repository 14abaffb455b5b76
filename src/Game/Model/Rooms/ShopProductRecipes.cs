namespace Ostrevan;

/// <summary>What the products of the shop cost and give, by recipe id.</summary>
[BlobPack]
public sealed class ShopProductRecipes
{
    [BlobPack] public Dictionary<string, ResourceRecipe>? Recipes;

    public ShopProductRecipes() { }

    public ShopProductRecipes(IReadOnlyDictionary<string, ResourceRecipe> recipes) => Recipes = new(recipes);

    public ResourceRecipe? GetRecipe(string recipeId) => Recipes?.GetValueOrDefault(recipeId);
}
