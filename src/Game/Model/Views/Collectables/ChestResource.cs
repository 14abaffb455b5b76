namespace Ostrevan;

/// <summary>An owned chest that waits to be opened.</summary>
public class ChestResource : WrappedResource
{
    public static class FlagTypes
    {
        public static readonly int None = 0;
        public static readonly int Unlocked = 1;
        public static readonly int MissionSkipped = 2;
    }

    public int Level => GetInt(NameHash.Level);
    public int Tier => GetInt(NameHash.Tier);
    public int ChestType => GetInt(NameHash.ChestType);
    public int Flags => GetInt(NameHash.Flags);

    /// <summary>The dungeon that gave the chest.</summary>
    public int DungeonChapterId => GetInt(NameHash.DungeonChapterId);

    public string RecipeName => GetString(NameHash.RecipeName);
    public bool IsUnlocked => (Flags & FlagTypes.Unlocked) != 0;
    public bool WasMissionSkipped => (Flags & FlagTypes.MissionSkipped) != 0;

    public static ChangeObjectAdd Create(int chestType, int tier, int level, string chestRecipe, int chapterId) =>
        Create("ChestRegular", chestType, tier, level, chestRecipe, chapterId);

    /// <summary>Shows a chest of the story among the rewards of a battle.</summary>
    public static ChangeObjectAdd CreateStory(int chestType, int tier, int level, string chestRecipe, int chapterId) =>
        Create("ChestStory", chestType, tier, level, chestRecipe, chapterId);

    public static ChangeObjectAdd Create(RewardData rewardData, int level, string chestRecipe, int dungeonChapterId) =>
        Constants.IsRewardTypeAChestType(rewardData.Type, out var chestType)
            ? Create((int)chestType, rewardData.Data, level, chestRecipe, dungeonChapterId)
            : throw new ArgumentException("Trying to create a chest with invalid chest reward data");

    static ChangeObjectAdd Create(
        string type, int chestType, int tier, int level, string chestRecipe, int chapterId) => new(type,
    [
        new ChangeIntSet("Tier", tier),
        new ChangeIntSet("Level", level),
        new ChangeIntSet("ChestType", chestType),
        new ChangeIntSet("DungeonChapterId", chapterId),
        new ChangeStringSet("RecipeName", chestRecipe),
    ]);

    /// <summary>In seconds, with the quickest of the player's minions; none without a minion.</summary>
    public int? FindShortestMissionTime() =>
        Member!.Minions.Min(minion => (int?)GameVariables.Inst.GetChestMissionTime(this, minion.GetProgress()));

    public override void OnAdd(WrappedResource? parentResource) => Member!.Chests.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Chests.Remove(this);
}
