namespace Ostrevan.Client;

/// <summary>Reports to the platform what the game's tasks have counted, and remembers what was earned there.</summary>
public sealed class AchievementManager(IAchievementService service, BaseAchievement[] achievements)
{
    public static AchievementManager? Inst => PlatformManager.Inst?.AchievementManager;

    /// <summary>Called when the platform has answered; the achievement tells whether it is earned.</summary>
    public event Action<BaseAchievement>? AchievementComplete;

    public IReadOnlyList<BaseAchievement> CurrentAchievements { get; private set; } = achievements;

    /// <summary>Whether the platform has told what the player has.</summary>
    public bool IsInitialised { get; private set; }

    public BaseAchievement? GetAchievementByInGameID(int inGameId) =>
        CurrentAchievements.FirstOrDefault(achievement => achievement.InGameId == inGameId);

    public static bool UpdateAchievementStatic(int inGameId, int value) => Inst?.UpdateAchievement(inGameId, value) == true;

    /// <returns>Whether this report has earned the achievement.</returns>
    public bool UpdateAchievement(int inGameId, int value)
    {
        if (GetAchievementByInGameID(inGameId) is not { } achievement) return false;
        var isEarned = achievement.ShouldAwardAchievement(value);
        if (isEarned) AwardAchievement(achievement);
        else if (!achievement.Achieved)
            service.ReportProgress(achievement.AchievementId, achievement.GetAchievementProgress(value), static _ => { });
        if (achievement.AssociatedUserStat is { } stat)
        {
            stat.UpdateValue(value);
            service.SaveStat(stat.Id, stat.Data);
        }
        return isEarned;
    }

    /// <summary>One that the platform has not taken is earned again by the next report.</summary>
    void AwardAchievement(BaseAchievement achievement)
    {
        achievement.Achieved = true;
        service.ReportProgress(achievement.AchievementId, 100, isTaken =>
        {
            achievement.Achieved = isTaken;
            AchievementComplete?.Invoke(achievement);
        });
    }

    /// <summary>Achievements that the platform does not know are given up.</summary>
    public void LoadAchievements() => service.LoadAchievements(known =>
    {
        if (known is not { Count: > 0 }) return;
        CurrentAchievements = [.. CurrentAchievements.Where(achievement => known.ContainsKey(achievement.AchievementId))];
        foreach (var achievement in CurrentAchievements) achievement.Achieved |= known[achievement.AchievementId];
        IsInitialised = true;
    });

    /// <summary>For developers, who want to earn them again.</summary>
    public void ResetAllAchievements()
    {
        service.Reset();
        foreach (var achievement in CurrentAchievements) achievement.Reset();
    }

    public bool ShowAchievementMenu() => service.ShowAchievements();
}
