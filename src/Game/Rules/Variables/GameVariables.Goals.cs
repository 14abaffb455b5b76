using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public const string TASK_GROUP_OLD_GOAL_SYSTEM_PREFIX = "Goal_";
    public const string TASK_GROUP_GOAL_SYSTEM_PREFIX = "Goals_";

    public int MaxActiveDailyBounties { get; private set; } = 4;
    public int DailyBountyTokens { get; private set; } = 4;
    public readonly ResourceChange[] DailyBountyCost = [new ChangeIntRemove("BountyToken", -1)];
    public int[] DailyBountyResetGemCosts { get; private set; } = [25, 50, 75, 100, 125, 150];

    [JsonIgnore]
    public ResourceChange[] DailyBountyResetResourceChangeCosts { get; private set; } = [];

    public WeightedData<string>[] DailyBountyTaskTrackChances { get; private set; } =
        [new("DailyBounty_Bronze", 0.6f), new("DailyBounty_Silver", 0.3f), new("DailyBounty_Gold", 0.1f)];

    [JsonIgnore]
    public string[] DailyBountyTrackTiers { get; private set; } = ["bronze", "silver", "gold"];

    public Dictionary<string, int> TaskGroupToBountyTier { get; private set; } = new()
    {
        ["DailyBounty_Bronze"] = 0,
        ["DailyBounty_Silver"] = 1,
        ["DailyBounty_Gold"] = 2,
    };

    public string GoalContextProgress { get; private set; } = "Progression";
    public string GoalContextHeroClasses { get; private set; } = "HeroClass";
    public string GoalContextEnemyTypes { get; private set; } = "EnemyType";
    public string GoalContextDungeons { get; private set; } = "Dungeons";
    public string GoalContextSeasons { get; private set; } = "Seasons";
    public string GoalsContextProgress { get; private set; } = "Progress";
    public string GoalsContextHeroes { get; private set; } = "Heroes";
    public string GoalsContextBattle { get; private set; } = "Battle";
    public string GoalsContextCollection { get; private set; } = "Collection";
    public string[] GoalsContexts { get; private set; } = ["Progress", "Heroes", "Battle", "Collection"];

    /// <summary>The weapon types that a gear-score restriction by keyword counts.</summary>
    public Dictionary<string, WeaponType[]> WeaponGroupKeyWordToWeaponType { get; private set; } = new()
    {
        ["Assassin"] = [WeaponType.Dagger, WeaponType.Crossbow, WeaponType.Bow],
        ["Savage"] = [WeaponType.Battleaxe, WeaponType.Hammer, WeaponType.Maul],
        ["Gladiator"] = [WeaponType.Spear, WeaponType.Sickle, WeaponType.Flail],
        ["Mage"] = [WeaponType.Wand, WeaponType.Orb, WeaponType.Tome],
        ["Noble"] = [WeaponType.Broadsword, WeaponType.Longsword, WeaponType.Mace],
        ["Wanderer"] = [WeaponType.Falchion, WeaponType.TwoBladedSword, WeaponType.Staff, WeaponType.Quarterstaff],
    };

    public ConversationVariables Conversation { get; set; } = new();
    public DailyLoginRewardsVariables DailyLogin { get; private set; } = new();
    public FeaturesVariables Features { get; private set; } = new();
    public LocalizationVariables Localization { get; private set; } = new();

    public bool IsLinearTaskTrack(string taskTrackId) =>
        taskTrackId.StartsWith(TASK_GROUP_OLD_GOAL_SYSTEM_PREFIX, StringComparison.InvariantCultureIgnoreCase);

    public bool IsGoalContextLinear(string goalContext) =>
        goalContext.StartsWith(TASK_GROUP_OLD_GOAL_SYSTEM_PREFIX, StringComparison.InvariantCultureIgnoreCase);

    public bool IsGoalsContext(string goalContext) =>
        goalContext.StartsWith(TASK_GROUP_GOAL_SYSTEM_PREFIX, StringComparison.InvariantCultureIgnoreCase);

    /// <summary>Adds the ids of the same task in the other bounty tiers.</summary>
    public void AddOtherTierTaskIds(string taskId, List<string> taskIds)
    {
        var tier = Array.Find(DailyBountyTrackTiers, taskId.Contains);
        if (tier == null) return;

        foreach (var otherTier in DailyBountyTrackTiers)
        {
            var otherTaskId = taskId.Replace(tier, otherTier, StringComparison.Ordinal);
            if (otherTier != tier && !taskIds.Contains(otherTaskId)) taskIds.Add(otherTaskId);
        }
    }

    public static string GetBountyTierString(string bountyId) =>
        Array.Find(["bronze", "silver", "gold"], bountyId.Contains)
        ?? throw new ArgumentException("Can't find task rarity from task id");

    void InitialiseGoals() =>
        DailyBountyResetResourceChangeCosts =
            Array.ConvertAll(DailyBountyResetGemCosts, ResourceChange (cost) => new ChangeIntRemove("Gem", -cost));
}
