namespace Ostrevan.Client;

/// <summary>What the home hub and the quests room tell the server and are told alike.</summary>
static class StoryAnswers
{
    /// <param name="influences">How the hero's standing with each character moves.</param>
    public static ResourceChange DescribeStandings(IReadOnlyDictionary<string, int>? influences) => new ChangeNavigate("%ActiveHero%",
    [
        .. from influence in influences ?? new Dictionary<string, int>()
            where influence.Value != 0
            select new ChangeNpcStandingModify(influence.Key, influence.Value),
    ]);

    /// <summary>Takes over the rewards of a part, what is on offer after them, and what follows from them.</summary>
    public static (List<ResourceChange> Rewards, List<ResourceChange> Following) TakeRewards(
        Client client, ChangeSet rewards, Action takeOffers, ChangeSet following)
    {
        client.Apply(rewards);
        takeOffers();
        client.Apply(following);
        if (IsAtEndOfFirstChapter(client.Member!.GetActiveHero()?.StoryQuestProgress))
            client.ReachMilestone(TrackingEvents.completed_chapter1);
        return (rewards.Changes, following.Changes);
    }

    static bool IsAtEndOfFirstChapter(QuestProgressResource? progress) =>
        progress != null
        && DataManager<ChapterQuestData>.Get(progress.QuestId) is { ChapterIndex: 1 } chapter
        && progress.PartIndex == chapter.GetNumParts() - 1
        && progress.StepIndex == chapter.GetAvailableStepsForPart(progress.PartIndex) - 1;
}
