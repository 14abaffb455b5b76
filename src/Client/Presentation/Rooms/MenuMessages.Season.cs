namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Seasons.

    public static readonly MenuMessage<long> CollectGoal = new("CompleteGoal");
    public static readonly MenuMessage<(SeasonData Season, int Difficulty, int Energy)> StartSeasonSkirmish =
        new("Season_StartSkirmishBattle");
    public static readonly MenuMessage<(SeasonData Season, int Difficulty, int Energy)> StartSeasonDungeon =
        new("Season_StartDungeonBattle");
    public static readonly MenuMessage<(int Battle, int Difficulty, int Energy)> LootSeasonSkirmish = new("Season_LootSkirmish");
    public static readonly MenuMessage<(int Battle, int Difficulty, int Energy)> LootSeasonDungeon = new("Season_LootDungeon");
    public static readonly MenuMessage<int> StartSeasonDifficulty = new("Season_StartDifficulty");

    /// <summary>The misspelt name is the one that is known.</summary>
    public static readonly MenuMessage<(int Chapter, int Difficulty)> ReplaySeasonChapter = new("Season_ReplayChaper");
    public static readonly MenuMessage ShowSeasonPass = new("Season_RedirectToSeasonPass");
    public static readonly MenuMessage CollectSeasonBank = new("Season_CollectBank");
    public static readonly MenuMessage<int> BuySeasonPass = new("Season_PurchasePass");
}
