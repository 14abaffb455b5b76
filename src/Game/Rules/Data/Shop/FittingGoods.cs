namespace Ostrevan;

/// <summary>Gear and chests that are sold or given without a level of their own get that of the player's best hero. Gear without a rarity
/// gets one that allows this level; only Mythic gear remains the player's own work.</summary>
public static class FittingGoods
{
    public static ResourceRecipe FitTo(this ResourceRecipe recipe, Member member) => Array.Exists(recipe.Changes, NeedsLevel)
        ? new(recipe.Name, recipe.Requirements, recipe.Changes.FitTo(member)) : recipe;

    /// <returns>With copies of what has changed: a recipe is for everybody.</returns>
    public static ResourceChange[] FitTo(this ResourceChange[] changes, Member member) => Array.ConvertAll(
        changes, change => NeedsLevel(change) ? Fit(change.Clone(), GameVariables.GetShopChestLevel(member)) : change);

    static bool NeedsLevel(ResourceChange goods) => goods switch
    {
        ChangeCollectableObjectAdd piece => piece.Level < 0,
        ChangeItemObjectAddWithChoice piece => piece.Level < 0,
        ChangeObjectAdd { Then: { } fields } => Array.Exists(fields, field => field is ChangeIntSet { ResourceType: "Level", Value: < 0 }),
        _ => false,
    };

    static ResourceChange Fit(ResourceChange goods, int level)
    {
        switch (goods)
        {
            case ChangeCollectableObjectAdd piece:
                if (piece.Rarity < 0) piece.Rarity = GetRarity(level);
                piece.Level = GameVariables.LimitLevel(level, piece.Rarity);
                break;
            case ChangeItemObjectAddWithChoice piece: piece.Level = GameVariables.LimitLevel(level, piece.Rarity); break;
            case ChangeObjectAdd described:
                if (described.IsCollectable())
                {
                    var rarity = FindField(described, "CurrentRarity");
                    if (rarity?.Value < 0) rarity.Value = GetRarity(level);
                    level = GameVariables.LimitLevel(level, rarity?.Value ?? 0);
                }
                FindField(described, "Level")?.Value = level;
                break;
        }
        return goods;
    }

    static ChangeIntSet? FindField(ChangeObjectAdd described, string name) =>
        described.Then!.OfType<ChangeIntSet>().FirstOrDefault(set => set.ResourceType == name);

    static int GetRarity(int level) =>
        Math.Clamp(GameVariables.Inst.GetRarityForLevel(level), (int)RarityType.Rare, (int)RarityType.Legendary);
}
