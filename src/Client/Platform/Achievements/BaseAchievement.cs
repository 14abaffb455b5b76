namespace Ostrevan.Client;

/// <summary>An achievement of the platform, and the reports that earn it.</summary>
/// <param name="inGameId">Its number in the game's tasks.</param>
/// <param name="stat">Counts the same.</param>
public sealed class BaseAchievement(
    int inGameId, string achievementId, string referenceName, UserStat? stat, params AchievementCondition[] conditions)
{
    const string SAVE_SUFFIX = "_StoredValue";

    public int InGameId { get; } = inGameId;
    public string AchievementId { get; } = achievementId;
    public string ReferenceName { get; } = referenceName;
    public UserStat? AssociatedUserStat { get; } = stat;
    public bool Achieved { get; set; }

    bool IsSumValue => conditions.Any(condition => condition.Condition == AchievementCondition.Type.Sum);

    /// <summary>All reports together, also those after the achievement was earned.</summary>
    public int StoredValue
    {
        get => SaveDataManager.GetInt(AchievementId + SAVE_SUFFIX);
        private set => SaveDataManager.SetInt(AchievementId + SAVE_SUFFIX, value, cloudSave: true);
    }

    public void Reset()
    {
        Achieved = false;
        StoredValue = 0;
        AssociatedUserStat?.UpdateValue(0);
    }

    public bool ShouldAwardAchievement(int value)
    {
        if (IsSumValue) value = StoredValue += value;
        return !Achieved && DoesFulfilConditions(value);
    }

    public bool DoesFulfilConditions(int value) => conditions.Length > 0 && conditions.All(condition => condition.CheckCondition(value));

    /// <summary>In whole percent.</summary>
    public int GetAchievementProgress(int value) =>
        conditions.Length == 0 ? 0 : conditions.Sum(condition => condition.GetCurrentProgress(value)) / conditions.Length;
}
