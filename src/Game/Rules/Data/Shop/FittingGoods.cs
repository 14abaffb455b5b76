namespace Ostrevan;

/// <summary>Gear and chests that the shop sells without a level of their own get that of the player's best hero.</summary>
public static class FittingGoods
{
    public static ResourceRecipe FitTo(this ResourceRecipe recipe, Member member) =>
        new(recipe.Name, recipe.Requirements, recipe.Changes.FitTo(member));

    /// <returns>Copies: a recipe is for everybody.</returns>
    public static ResourceChange[] FitTo(this ResourceChange[] changes, Member member) =>
        Array.ConvertAll(changes, change => Fit(change.Clone(), GameVariables.GetShopChestLevel(member)));

    static ResourceChange Fit(ResourceChange goods, int level)
    {
        switch (goods)
        {
            case ChangeCollectableObjectAdd { Level: < 0 } piece: piece.Level = GameVariables.LimitLevel(level, piece.Rarity); break;
            case ChangeItemObjectAddWithChoice { Level: < 0 } piece: piece.Level = GameVariables.LimitLevel(level, piece.Rarity); break;
            case ChangeObjectAdd { Then: { } fields } described:
                if (!Array.Exists(fields, field => field is ChangeIntSet { ResourceType: "Level", Value: < 0 })) break;
                described.GetCollectableVariables(out _, out var rarity, out _, out _);
                foreach (var set in fields.OfType<ChangeIntSet>().Where(set => set.ResourceType == "Level"))
                    set.Value = described.IsCollectable() ? GameVariables.LimitLevel(level, rarity) : level;
                break;
        }
        return goods;
    }
}
