namespace Ostrevan;

// Recipes that create a position or move it on.
public partial class QuestProgressResource
{
    public static ResourceChange[] UpdateValuesChanges(int questId, int progressFlags, string? followerId)
    {
        ResourceChange[] position = [new ChangeIntSet("QuestId", questId), new ChangeIntSet("ProgressFlags", progressFlags)];
        return string.IsNullOrEmpty(followerId) ? position : [.. position, new ChangeStringSet("FollowerId", followerId)];
    }

    public static ChangeObjectAdd Create(int questId, int progressFlags, string? followerId) =>
        new("QuestProgress", UpdateValuesChanges(questId, progressFlags, followerId));

    public static ChangeObjectAdd CreateSeasonQuest(int questId, int seasonId, int progressFlags, int difficulty) =>
        new("SeasonQuestProgress",
        [
            new ChangeIntSet("QuestId", questId),
            new ChangeIntSet("ProgressFlags", progressFlags),
            new ChangeIntSet("SeasonId", seasonId),
            new ChangeIntSet("Difficulty", difficulty),
        ]);

    public ChangeNavigate Update(int questId, int progressFlags, string? followerId) =>
        new(ResourceId, UpdateValuesChanges(questId, progressFlags, followerId));
}
