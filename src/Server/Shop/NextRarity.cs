namespace Ostrevan.Server.Shop;

/// <summary>What something that the hero wears needs for its next rarity, for less than the shop asks.</summary>
/// <param name="Worth">In gems, at the shop's prices. What the shop does not sell comes on top.</param>
sealed record NextRarity(ICollectable Piece, IReadOnlyCollection<ResourceChange> Materials, int Worth)
{
    /// <summary>In percent.</summary>
    public const int Discount = 30;

    public ResourceChange[] Contents => [new ChangeIntRemove("Gem", -Worth * (100 - Discount) / 100), .. Materials];

    /// <summary>The dearest of those that only wait for materials.</summary>
    public static NextRarity? Find(Member member, Recipes recipes)
    {
        var heroLevel = member.GetHighestHeroLevel(false);
        var pieces = member.GetActiveHero()?.ActiveLoadout?.GetGearAndSpells(member) ?? [];
        return pieces
            .Where(piece => piece is { Upgradeable: true, RarityIndex: < (int)RarityType.Mythic }
                && GameVariables.Inst.CanUpgradeCollectable(heroLevel, piece.ActualLevel))
            .Select(piece => Find(piece, member, recipes)).MaxBy(next => next?.Worth);
    }

    static NextRarity? Find(ICollectable piece, Member member, Recipes recipes)
    {
        var cost = GameVariables.Inst.GetCollectableEvolveCost(piece, null, null);
        var materials = ResourceUtility.GetResourceChangeAddForCosts(cost)!;
        if (piece.FindTargetRarity(materials) == piece.RarityIndex) return null;
        // Glyphs are earned, never bought.
        if (materials.Exists(material => ResourceCache.IsGlyphHash(material.Hash))) return null;
        var sold = materials.FindAll(material => FindPrice(material, recipes) > 0);
        return sold.Exists(material => member.GetNumResources(material.Hash) < material.Value)
            ? new(piece, materials, sold.Sum(material => FindPrice(material, recipes))) : null;
    }

    /// <summary>In gems; 0 for what the shop does not sell.</summary>
    static int FindPrice(ChangeIntAdd material, Recipes recipes)
    {
        foreach (var product in ShopProductDataManager.GetByCategory(ShopMinorCategory.Evolution) ?? [])
            if (recipes.ChangesOf(product.ProductRecipe) is [ChangeIntRemove { ResourceType: "Gem" } price, ChangeIntAdd pack]
                && pack.Hash == material.Hash)
                return -price.Value * material.Value / pack.Value;
        return 0;
    }
}
