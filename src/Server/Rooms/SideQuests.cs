namespace Ostrevan.Server.Rooms;

/// <summary>The quests of those who follow a hero. Each begins with a chapter of the story, and is told in the citadel.</summary>
/// <param name="change">Makes changes on the account.</param>
/// <param name="describeOffers">What the room has on offer, as it stands then.</param>
sealed class SideQuests(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change, Func<object> describeOffers)
{
    GameServer Server => session.Server;
    Member Member => session.Member!;
    HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    public IEnumerable<(string Name, Func<Blob, Blob> Answer)> Answers =>
    [
        ("Citadel_SideQuest_ConversationCompletd", CompleteConversation),
        ("Citadel_RealtimeInstanceStart", StartBattle),
        ("Citadel_AcceptQuestReward", GiveRewards),
    ];

    /// <summary>What the story brings with it on its way to a place. Only the first step into a chapter does.</summary>
    public static IEnumerable<ResourceChange> BeginWith(HeroResource hero, QuestProgressResource story, int questId, int progressFlags)
    {
        if (story.FollowerId != "" || progressFlags == QuestData.InvalidProgress || story.QuestId == questId && story.ProgressFlags != QuestData.InvalidProgress) yield break;
        foreach (var id in DataManager<ChapterQuestData>.Get(questId)?.SideQuestChapters ?? [])
            if (hero.GetQuestProgressByQuestId(id) == null && DataManager<ChapterQuestData>.Get(id) is { } quest)
                yield return new ChangeNavigate(hero.ResourceId, QuestProgressResource.Create(id, QuestData.InvalidProgress, quest.FollowerFileBase));
    }

    Blob CompleteConversation(Blob request)
    {
        var quest = Open(Hero.GetNextSideQuest(request.UnpackString()));
        var (claimed, dialogueId) = (request.UnpackObject<ResourceChange>(), request.UnpackInt());
        StoryRequests.RequireTalk(quest.GetNextStepId(), dialogueId);
        return Blob.Of(change([.. Conversations.TakeStandings(Server.Content, dialogueId, claimed), Move(quest)]));
    }

    /// <summary>Without a record it is the one quest that has come to the battle.</summary>
    Blob StartBattle(Blob request)
    {
        var battleId = request.UnpackInt();
        var recordId = request.GetOffset() < request.GetSize() ? request.UnpackObject<QuestProgressResource>().ResourceId : 0;
        var quest = Open(Hero.QuestProgress.Find(quest => (recordId == 0 || quest.ResourceId == recordId) && quest.GetNextStepId() == battleId));
        var battle = DataManager<BattleData>.Get(battleId) ?? throw new RefusedException("[ERROR]");
        session.MoveTo(BattleStarts.Begin(
            session, battle, battle.GetGearScore(HubOffers.StoryDifficulty), new BattlePlan { Mode = BattleMode.SideQuest, ProgressId = quest.ResourceId }));
        return new Blob();
    }

    Blob GiveRewards(Blob request)
    {
        var (recordId, expectedQuestId) = (request.UnpackLong(), request.UnpackInt());
        var quest = Open(Hero.QuestProgress.Find(quest => quest.ResourceId == recordId));
        var part = StoryRequests.RequireRewards(quest, expectedQuestId);
        var isFirst = ProfessionStory.IsFirst(Member, quest.QuestId, quest.ProgressFlags);
        quest.GetNextProgress(out var questId, out var progressFlags);
        var rewards = change(
        [
            .. Server.Recipes.ChangesOf(part.GetRewardRecipeId(HubOffers.StoryDifficulty)),
            .. isFirst ? Server.Recipes.ChangesOf(part.GetFirstClearRewards(HubOffers.StoryDifficulty)) : [],
            Move(quest),
        ]);
        var offers = describeOffers();
        return Blob.Of(rewards, offers, change([.. VictoryRewards.ForLevel(Member), .. ProfessionStory.Clear(Member, questId, progressFlags)]));
    }

    /// <summary>One chapter after the other: a later quest waits until those of earlier chapters are told.</summary>
    QuestProgressResource Open(QuestProgressResource? quest)
    {
        if (quest == null || quest.FollowerId == "") throw new RefusedException("[ERROR]");
        return Hero.IsFollowerSideQuestActive(quest.FollowerId, Hero.GetActiveSideQuestChapterIndex()) ? quest : throw new RefusedException("[SIDE_QUEST_UNAVALIABLE_HEADER]");
    }

    /// <summary>A quest after which nothing follows is gone with its last rewards.</summary>
    ChangeNavigate Move(QuestProgressResource quest)
    {
        quest.GetNextProgress(out var questId, out var progressFlags);
        var (following, flags) = (questId, progressFlags);
        StoryQuestDataManager.GetNextStoryQuestProgress(ref following, ref flags, false);
        return new ChangeNavigate(Hero.ResourceId,
            QuestData.IsInQuestIdRange(following) ? quest.Update(questId, progressFlags, null) : new ChangeObjectRemove("QuestProgress", quest.ResourceId));
    }
}
