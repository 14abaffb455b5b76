namespace Ostrevan;

// Recipes that create a position or move it on.
public partial class QuestProgressResource
{
    public static ResourceChange[] UpdateValuesChanges(int questId, int progressFlags, string? followerId) =>
        throw new NotImplementedException();

    public static ChangeObjectAdd Create(int questId, int progressFlags, string? followerId) =>
        new("QuestProgress", UpdateValuesChanges(questId, progressFlags, followerId));

    public static ChangeObjectAdd CreateSeasonQuest(int questId, int seasonId, int progressFlags, int difficulty) =>
        throw new NotImplementedException();

    public ChangeNavigate Update(int questId, int progressFlags, string? followerId) =>
        new(ResourceId, UpdateValuesChanges(questId, progressFlags, followerId));
}
