namespace Ostrevan;

public partial class TaskData
{
    public bool IsPlatformAchievement => AchievementId > AchievementID.None && AchievementId < AchievementID.Count;

    public void UpdateAchievement(TaskResource? taskResource)
    {
        if (taskResource != null)
            UpdateAchievement(taskResource.Count);
    }

    protected void UpdateAchievement(int progressValue)
    {
        if (IsPlatformAchievement)
            GameServices.Platform.UpdateAchievement((int)AchievementId, progressValue);
    }

    public void ForceCompleteAchievementForTask() => UpdateAchievement(Amount);

    public static string GetLockedAchievementIcon() =>
        AssetAddressConstants.AchievementIcon("achievement_locked");

    public string GetAchievementIcon() =>
        string.IsNullOrEmpty(IconFileBase)
            ? AssetAddressConstants.AchievementIcon(AchievementId)
            : AssetAddressConstants.AchievementIcon(IconFileBase);
}
