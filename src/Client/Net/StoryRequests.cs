namespace Ostrevan.Client;

/// <summary>What the home hub and the quests room ask of the server alike.</summary>
static class StoryRequests
{
    /// <param name="influences">How the hero's standing with each character moves.</param>
    public static object[] DescribeTalk(
        QuestProgressResource questProgress, IReadOnlyDictionary<string, int>? influences, int dialogueId, bool isSkipped, int seconds)
    {
        ResourceChange[] standings =
        [
            .. from influence in influences ?? new Dictionary<string, int>()
                where influence.Value != 0
                select new ChangeNpcStandingModify(influence.Key, influence.Value),
        ];
        return [questProgress, new ChangeNavigate("%ActiveHero%", standings), dialogueId, isSkipped, seconds];
    }

    /// <summary>The battle alone when no record is given.</summary>
    public static object[] DescribeBattle(int battleId, QuestProgressResource? questProgress) => questProgress == null ? [battleId] : [battleId, questProgress];

    /// <summary>Takes over the rewards of a part, what is on offer after them, and what follows from them.</summary>
    /// <returns>The rewards and what follows.</returns>
    public static Tuple<List<ResourceChange>, List<ResourceChange>> ReadRewards(Client client, Blob reply, Action<Blob> readOffers)
    {
        var rewards = client.ApplyChanges(reply);
        readOffers(reply);
        var followingChanges = client.ApplyChanges(reply);
        if (IsAtEndOfFirstChapter(client.Member!.GetActiveHero()?.StoryQuestProgress)) client.ReachMilestone(TrackingEvents.completed_chapter1);
        return Tuple.Create(rewards, followingChanges);
    }

    static bool IsAtEndOfFirstChapter(QuestProgressResource? progress) =>
        progress != null
        && DataManager<ChapterQuestData>.Get(progress.QuestId) is { ChapterIndex: 1 } chapter
        && progress.PartIndex == chapter.GetNumParts() - 1
        && progress.StepIndex == chapter.GetAvailableStepsForPart(progress.PartIndex) - 1;
}
