namespace Ostrevan;

/// <summary>An adventure that is played for a limited time.</summary>
public class AdventureEventData : IGameData, IAdventureContainerData
{
    public int Id;
    public long StartDate;
    public long EndDate;

    /// <summary>-1 for the adventure with the event's own id.</summary>
    public int AdventureId = -1;
    public bool Repeatable;
    public bool AllDifficultiesAvailable;
    public bool HealingPotions;
    public bool MagicCrystals;
    public NodeStepMerchant.Product[]? AvailableProducts;
    public string? BackgroundAddress;
    public string? DisplayCharacterAddress;

    /// <summary>The arrays by difficulty follow the order of <see cref="DifficultyNameIndex"/>.</summary>
    public string[]? RewardsPerDifficulty;
    public int[]? DifficultyGearScores;
    public int[]? DifficultyGearScoresMax;
    public int[]? DifficultyLevel;
    public int[]? DifficultyLevelMax;

    /// <summary>The difficulties that a progress stores.</summary>
    public int[]? DifficultyNameIndex;
    public Dictionary<int, float>? ProfessionXPMultipliers;
    public string? Name;
    public string? Description;
    public int DailyEventEnergy;
    public int StartEventEnergy;
    public int MaxEventEnergy;

    public bool IsEnergyBasedEvent => DailyEventEnergy >= 1 && StartEventEnergy >= 1 && MaxEventEnergy > 0;
    public bool HasPeristantShopProducts => AvailableProducts?.Length > 0;

    public int GetId() => Id;

    public int GetAdventureId() => AdventureId == -1 ? Id : AdventureId;

    /// <summary>Whether it may be used at the rests of its fights.</summary>
    public bool Allows(LiveEventData.ConsumableType kind) =>
        kind == LiveEventData.ConsumableType.PotionHealth ? HealingPotions : MagicCrystals;

    public int GetDifficultyArrayIndexFromDifficulty(int difficulty) =>
        Array.IndexOf(DifficultyNameIndex!, difficulty);

    /// <summary>An event locks no chapter.</summary>
    public long GetChapterUnlockDate(int chapterIndex) => -1;

    public BattleDifficultyData GetBattleDifficultyData(AdventureProgressResource adventureProgress)
    {
        var index = Math.Max(0, GetDifficultyArrayIndexFromDifficulty(adventureProgress.Difficulty));
        return BattleDifficultyData.CreateOverride(DifficultyGearScores![index], index);
    }

    public void GetPersistentShopProductRecipeIds(out List<string> ids) =>
        ids = [.. (AvailableProducts ?? []).Select(product => product.RecipeId!)];
}
