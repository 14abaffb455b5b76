using System.Numerics;

namespace Ostrevan;

[BlobPack]
public class ChapterPartQuestData : IMapData
{
    public enum StepType
    {
        None = -1,
        Battle = 0,
        Conversation = 1,
        Reward = 2,
        BattleStoryCacheMiniDungeon = 3,
        BattleStoryCacheDungeon = 4,
    }

    [BlobPack] public float LocationX;
    [BlobPack] public float LocationY;
    [BlobPack] public float LocationHeight;
    [BlobPack] public string? TileFilebase;

    /// <summary>Used where no entry of the array for the difficulty applies.</summary>
    [BlobPack] public string? RewardRecipeId;
    [BlobPack] public string? FirstClearReward;
    [BlobPack] public string[]? RewardRecipeIds;
    [BlobPack] public string[]? FirstClearRewards;

    /// <summary>Ids of battles, conversations and rewards, in playing order.</summary>
    [BlobPack] public int[]? Steps;

    public Vector3 Location => new(LocationX, LocationHeight, LocationY);
    string? IMapData.TileFilebase => TileFilebase;

    public bool CanCollectRewards(int stepIndex) => Steps?.Length == stepIndex + 1;

    public string? GetRewardRecipeId(int difficulty) => ForDifficulty(RewardRecipeIds, difficulty) ?? RewardRecipeId;

    public string? GetFirstClearRewards(int difficulty) =>
        ForDifficulty(FirstClearRewards, difficulty) ?? FirstClearReward;

    static string? ForDifficulty(string[]? recipes, int difficulty) =>
        difficulty >= 0 && difficulty < recipes?.Length && !string.IsNullOrEmpty(recipes[difficulty])
            ? recipes[difficulty]
            : null;
}
