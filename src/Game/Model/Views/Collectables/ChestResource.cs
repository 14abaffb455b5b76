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
        throw new NotImplementedException();

    /// <summary>Shows a chest of the story among the rewards of a battle.</summary>
    public static ChangeObjectAdd CreateStory(int chestType, int tier, int level, string chestRecipe, int chapterId) =>
        throw new NotImplementedException();

    public static ChangeObjectAdd Create(RewardData rewardData, int level, string chestRecipe, int dungeonChapterId) =>
        throw new NotImplementedException();

    public override void OnAdd(WrappedResource? parentResource) => Member!.Chests.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Chests.Remove(this);
}
