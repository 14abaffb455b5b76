namespace Ostrevan;

/// <summary>A follower's building in the citadel. One class implements every interface of this file for all roles, so
/// what a building can do is asked of its role, never of its type.</summary>
public interface IBuilding
{
    int Hash { get; }
    int Level { get; }
    int CurrentRarity { get; }
    int UpgradeLevelCap { get; }
    int Flags { get; }
    string FileBase { get; }
    bool CanUpgrade(Member member, long date, GameVariables? gameVariables);
}

public interface ILevelCapBuilding : IBuilding
{
    int LevelCap { get; }
}

public interface IRarityCapBuilding : IBuilding
{
    RarityType RarityCap { get; }
}

public interface IAmountCapBuilding : IBuilding
{
    int AmountCap { get; }
}

public interface IIncreaseCapBuilding : IBuilding
{
    int GetResourceCap(ResourceCapType resourceCap);
}

public interface ITimerBuilding : IBuilding
{
    TimerResource? Timer { get; }

    /// <summary>In seconds; -1 without a timer.</summary>
    long RemainingTime { get; }
}

public interface IResourceChangeBuilding : ITimerBuilding
{
    string ResourceChangeString { get; }
    ResourceChange[] GetResourceChangeList(RecipeParser? parser);
    GameVariables.RecipeLevelRequirement[] GetTradeRecipeLevelsAndNames();
}

public interface IDailyCollectionBuilding : ITimerBuilding;

public interface ICrafterBuilding : ITimerBuilding
{
    ResourceRecipe GetCraftingCostRecipe();
    GameVariables.RecipeLevelRequirement[] GetCraftRecipeLevelsAndNames();
    int CraftDuration { get; }
}

public interface IGearCrafterBuilding : ICrafterBuilding, ILevelCapBuilding, IRarityCapBuilding;

public interface IResourceCrafterBuilding : ICrafterBuilding, IAmountCapBuilding;

public interface IHarvesterBuilding : ITimerBuilding, IAmountCapBuilding
{
    ResourceChange[] CurrentResources { get; }
    ResourceChange[] TotalResources { get; }
    List<int> ResourceHashes { get; }
    long EndCollectionDate { get; }
    long ElapsedCollectionTime { get; }
    long RemainingCollectionTime { get; }
    int TotalCollectionTime { get; }
}

public interface IBonusStatsBuilding : IBuilding
{
    CharacterStats? StaticBonusStats { get; }
    CharacterStats? DynamicBonusStats { get; }
    float DynamicBonusStatsMultiplier { get; }
    void GetBonusStats(List<CharacterStats> list, CharacterStats stats);
}

public interface IBonusStatusEffectBuilding : IBuilding
{
    float StatusEffectApplicationChance { get; }
    WeightedData<StatusEffectApplicationData>[] StatusEffects { get; }
    StatusEffectApplicationData GetRandomStatusEffectApplication(RNGoddess rng);
}

public interface IShopBuilding : IResourceChangeBuilding
{
    string[] GetRecipeIds();
    void SplitRecipeCostRewards(
        ResourceRecipe recipe, out ResourceChange[] costs, out ResourceChange[] rewards, bool clone);
}

public interface ISeneschalBuilding :
    IDailyCollectionBuilding, IRarityCapBuilding, ICrafterBuilding, IResourceChangeBuilding;

public interface IGuardBuilding : IIncreaseCapBuilding
{
    int IncreaseInventorySlotCap { get; }
    int IncreaseChestSlotCap { get; }
    int TimesCraftedGearSlots { get; }
    int TimesCraftedSpellSlots { get; }
    int TimesCraftedMinionSlots { get; }
}

public interface IDragonBuilding : IIncreaseCapBuilding
{
    int IncreaseCoinCap { get; }
    int IncreaseFoodCap { get; }
    int IncreaseOreCap { get; }
}

public interface IBardBuilding : IBonusStatsBuilding, IIncreaseCapBuilding;

public interface IMerchantBuilding : IHarvesterBuilding, IBonusStatsBuilding;

public interface IDoubleChanceBuilding : IResourceCrafterBuilding
{
    float DoubleChance { get; }
}

public interface IFaeBuilding : IBonusStatusEffectBuilding, IShopBuilding;

public interface ICitadelBuilding : IBuilding
{
    long Experience { get; }
    int GetSpentSkillPoints(CitadelSkillGroup skillGroup, int skillIndex);
    void GetCitadelBonusStats(List<CharacterStats> list, CharacterStats stats);
}
