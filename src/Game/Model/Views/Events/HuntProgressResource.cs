namespace Ostrevan;

/// <summary>A hero's hunt: a chain of battles at one difficulty.</summary>
public class HuntProgressResource : WrappedResource
{
    public int HuntId => GetInt(NameHash.HuntId);

    /// <summary>The next battle.</summary>
    public int PartIndex => GetInt(NameHash.PartIndex);

    public int DifficultyIndex => GetInt(NameHash.Difficulty);

    /// <summary>The hero's level when the hunt began.</summary>
    public int HeroLevel => GetInt(NameHash.Level);

    HuntData? Hunt => DataManager<HuntData>.Get(HuntId);

    public int GetHuntLevel() => GameVariables.GetBattleDifficultyLevel(DifficultyIndex, HeroLevel);

    /// <summary>How strong its enemies are.</summary>
    public GearScoreData GetGearScoreData() => GearScoreDataManager.GetDataByDifficultyIndex(DifficultyIndex, HeroLevel);

    public int GetChestTier() => GetChestTier(Hunt!);
    public int GetChestTier(HuntData huntData) => huntData.ChestTier;

    public bool IsHuntComplete() => IsHuntComplete(Hunt);
    public bool IsHuntComplete(HuntData? huntData) => huntData != null && PartIndex >= (huntData.Battles?.Length ?? 0);

    public int GetBattleId() => GetBattleId(Hunt);

    /// <returns>-1 when no battle is left.</returns>
    public int GetBattleId(HuntData? huntData) => huntData?.Battles?.ElementAtOrDefault(PartIndex)?.BattleId ?? -1;

    public BattleData? GetBattleData()
    {
        var battleId = GetBattleId();
        return battleId < BattleData.BASE_BATTLE_ID ? null : DataManager<BattleData>.Get(battleId);
    }

    public static ChangeObjectAdd Create(int huntId, int heroLevel, int difficultyIndex) => new(
        "HuntProgress",
        [
            new ChangeIntSet("HuntId", huntId),
            new ChangeIntSet("Difficulty", difficultyIndex),
            new ChangeIntSet("Level", heroLevel),
            new ChangeIntSet("PartIndex", 0),
        ]);

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (parentResource is HeroResource hero)
            hero.ActiveHuntProgress = this;
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        if (parentResource is HeroResource hero && hero.ActiveHuntProgress == this)
            hero.ActiveHuntProgress = null;
    }
}
