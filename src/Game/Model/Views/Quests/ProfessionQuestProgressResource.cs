namespace Ostrevan;

/// <summary>The story and the other quests of one hero profession.</summary>
public class ProfessionQuestProgressResource : WrappedResource
{
    public ProfessionType Profession => (ProfessionType)GetInt(NameHash.Profession, (int)ProfessionType.None);

    public List<QuestProgressResource> QuestProgress { get; set; } = [];

    /// <summary>The quest progress that belongs to no follower.</summary>
    public QuestProgressResource? StoryQuestProgress { get; set; }

    public QuestProgressResource? GetQuestProgress(long resourceId) =>
        QuestProgress.Find(quest => quest.ResourceId == resourceId);

    public QuestProgressResource? GetQuestProgressByQuestId(int questId) =>
        QuestProgress.Find(quest => quest.QuestId == questId);

    /// <summary>Whether the profession has got past a position of the story or of a side quest.</summary>
    public bool HasClearedQuest(int questId, int progressFlags)
    {
        var isStory = DataManager<ChapterQuestData>.Get(questId)?.IsStoryQuest == true;
        var reached = isStory ? StoryQuestProgress : GetQuestProgressByQuestId(questId);
        return reached != null
            && QuestProgressResource.HasCleared(reached.QuestId, reached.ProgressFlags, questId, progressFlags);
    }

    public static ChangeObjectAdd Create(ProfessionType profession, int questId, int progressFlags) =>
        new("ProfessionQuestProgress",
        [
            new ChangeIntSet("Profession", (int)profession),
            QuestProgressResource.Create(questId, progressFlags, null),
        ]);

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (!Member!.ProfessionQuestProgressResources.TryAdd(Profession, this))
            throw new InvalidOperationException(
                $"Member {Member.MemberId} already contains an entry for profession {Profession}");
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        if (Member!.ProfessionQuestProgressResources.GetValueOrDefault(Profession)?.ResourceId == ResourceId)
            Member.ProfessionQuestProgressResources.Remove(Profession);
    }
}
