namespace Ostrevan.Server.Rooms;

/// <summary>How a hero's story goes on outside battles, for the rooms that tell it.</summary>
/// <param name="change">Makes changes on the account.</param>
/// <param name="describeOffers">What the room has on offer, as it stands then.</param>
sealed class StoryRequests<TOffers>(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change, Func<TOffers> describeOffers)
{
    GameServer Server => session.Server;
    Member Member => session.Member!;
    HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    /// <summary>Only the next step of the story can be talked over.</summary>
    public ChangeSet EndTalk((QuestProgressResource Quest, ResourceChange Standings, int Dialogue, bool IsSkipped, int Seconds) talk)
    {
        var quest = FindQuest(talk.Quest.ResourceId);
        quest.GetNextProgress(out var questId, out var progressFlags);
        QuestSteps.RequireTalk(quest.GetNextStepId(), talk.Dialogue);
        var standings = Conversations.TakeStandings(Server.Content, talk.Dialogue, talk.Standings).ToArray();
        return change(
        [
            .. standings, Move(quest, questId, progressFlags), .. SideQuests.BeginWith(Hero, quest, questId, progressFlags),
            .. ProfessionStory.Follow(Member, questId, progressFlags),
        ]);
    }

    public (ChangeSet, TOffers, ChangeSet) GiveRewards((long Quest, int ExpectedQuest) request)
    {
        var quest = FindQuest(request.Quest);
        quest.GetNextProgress(out var questId, out var progressFlags);
        var part = QuestSteps.RequireRewards(quest, request.ExpectedQuest);
        var isFirst = ProfessionStory.IsFirst(Member, quest.QuestId, quest.ProgressFlags);
        var rewards = change(
        [
            .. Server.Recipes.ChangesOf(part.GetRewardRecipeId(HubOffers.StoryDifficulty)),
            .. isFirst ? ProfessionStory.FindFirstRewards(Server.Recipes, Member, part) : [],
            Move(quest, questId, progressFlags), .. SideQuests.BeginWith(Hero, quest, questId, progressFlags),
        ]);
        session.Count(tasks => Attainments.CountQuests(tasks, Member));
        var offers = describeOffers();
        return (rewards, offers, change([.. VictoryRewards.ForLevel(Member), .. ProfessionStory.Follow(Member, questId, progressFlags)]));
    }

    /// <summary>Of the story. Those who follow a hero have theirs elsewhere.</summary>
    QuestProgressResource FindQuest(long resourceId) =>
        Hero.QuestProgress.Find(quest => quest.ResourceId == resourceId && quest.FollowerId == "") ?? throw new RefusedException("[ERROR]");

    ChangeNavigate Move(QuestProgressResource quest, int questId, int progressFlags) =>
        new(Hero.ResourceId, quest.Update(questId, progressFlags, null));
}
