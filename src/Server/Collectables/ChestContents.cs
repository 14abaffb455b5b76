namespace Ostrevan.Server.Collectables;

/// <summary>Makes out what a chest of a tier and a level holds for a player.</summary>
public sealed class ChestContents(Member member, RNGoddess random, int tier, int level)
{
    /// <summary>The changes of the chest's recipe, ready to be applied; without what the player cannot take yet, as the
    /// currency of a season that was not joined.</summary>
    public IEnumerable<ResourceChange> Open(ResourceChange[] recipe)
    {
        foreach (var change in recipe) MakeOut(change);
        return recipe.Where(change => member.EvaluateChange(change, member.GetDate()));
    }

    void MakeOut(ResourceChange change)
    {
        switch (change)
        {
            case ChangeIntAddRandomWithAmountByChestLevel amount: amount.ChestLevel = level; break;
            case ChangeIntAddRandomWithQualityByChestLevel quality: quality.ChestLevel = level; break;
            case ChangeWeightedRandomByChestLevel draw: draw.ChestLevel = level; break;
            case ChangeByGreaterThanOrEqualToChestLevel choice: choice.ChestLevel = level; break;
            case ChangeCollectableObjectAdd found: MakeOut(found); break;
        }
        foreach (var next in change.Then ?? []) MakeOut(next);
        foreach (var possible in (change as IPossibleResourceChangeList)?.PossibleChanges ?? []) MakeOut(possible.Data);
    }

    void MakeOut(ChangeCollectableObjectAdd found)
    {
        if (found.Rarity < 0)
            found.Rarity = (int)GameVariables.Inst.GetChestCollectableRarityChances(tier, level).GetRandomEntryData(random);
        if (found.Level < 0) found.Level = GameVariables.LimitLevel(level, found.Rarity);
    }
}
