namespace Ostrevan;

// Currencies and stock.
public partial class Member
{
    public int Coin => Int(NameHash.Coin);
    public int Gems => Int(NameHash.Gem);
    public int Honor => Int(NameHash.Honor);
    public int Food => Int(NameHash.Food);
    public int Ore => Int(NameHash.Ore);
    public int FluxRare => Int(NameHash.FluxRare);
    public int FluxEpic => Int(NameHash.FluxEpic);
    public int FluxLegendary => Int(NameHash.FluxLegendary);
    public int BountyTokens => Int(NameHash.BountyToken);
    public int AncientCoins => Int(NameHash.AncientCoin);
    public int AncientCoinsDailyCount => Int(NameHash.AncientCoinDaily);
    public int ExtraHeroSlots => Int(NameHash.HeroSlots);
    public int CrownSubscriptionDays => Int(NameHash.CrownSubscriptionDays);
    public int GetNumShardAccessory => Int(NameHash.ShardAccessory);
    public int GetNumShardArmor => Int(NameHash.ShardArmor);
    public int GetNumShardMinions => Int(NameHash.ShardMinion);
    public int GetNumShardSpell => Int(NameHash.ShardSpell);
    public int GetNumShardWeapon => Int(NameHash.ShardWeapon);

    public int MinionMissionSpeedUpResourceCount =>
        RootResource.GetInt(GameVariables.Inst.MissionCompleteCostResourceType);

    /// <summary>The premium currency of all stores together.</summary>
    public int Crowns => CrownDistribution.GetEligibleCrowns(this).Aggregate(0, (sum, crown) => unchecked(sum + RootResource.GetInt(crown)));

    public int GetNumResources(int resourceHash) => Int(resourceHash);

    public int GetNumKeys(int keyTier) => keyTier is >= 0 and < Constants.MaxChestKeyTypes
        ? RootResource.GetInt(ResourceCache.GetChestKeyResourceName(keyTier))
        : throw new ArgumentException($"Invalid key rarity index: {keyTier}");

    public int GetNumLootTickets(BattleData.Type battleType) =>
        RootResource.GetInt(ResourceCache.LootTicketResourceName(battleType));

    public int GetNumRelics(int quality, int relicType) =>
        RootResource.GetInt(ResourceCache.RelicResourceName(quality, relicType));

    public int GetNumCrystals(string followerRole) =>
        RootResource.GetInt(ResourceCache.FollowerCrystalResourceName(followerRole));

    public int GetNumGlyphs(string shardBase) => RootResource.GetInt(ResourceCache.GlyphResourceName(shardBase));

    public int GetNumRunes(int runeId, ElementType element) => Int(ResourceCache.GetRuneResourceHash(runeId, element));

    public int GetNumScrolls(int scrollId, ElementType element) =>
        Int(ResourceCache.GetScrollResourceHash(scrollId, element));

    public int GetNumMedals(LiveEventType liveEventType) =>
        RootResource.GetInt(ResourceCache.MedalResourceType(liveEventType));

    public int GetNumConsumables(LiveEventData.ConsumableType consumableType) =>
        RootResource.GetInt(consumableType.ToString());

    public bool HasPotions()
    {
        for (var type = LiveEventData.ConsumableType.PotionHealth; type < LiveEventData.ConsumableType.Count; type++)
            if (GetNumConsumables(type) > 0)
                return true;
        return false;
    }
}
