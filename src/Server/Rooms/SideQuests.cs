namespace Ostrevan.Server.Rooms;

/// <summary>The quests of those who follow a hero. Each begins with a chapter of the story, and is told in the citadel.</summary>
/// <param name="change">Makes changes on the account.</param>
/// <param name="describeOffers">What the room has on offer, as it stands then.</param>
sealed class SideQuests(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change, Func<TavernRoomInfo> describeOffers)
{
    GameServer Server => session.Server;
    Member Member => session.Member!;
    HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    /// <summary>What the story brings with it on its way to a place. Only the first step into a chapter does.</summary>
    public static IEnumerable<ResourceChange> BeginWith(HeroResource hero, QuestProgressResource story, int questId, int progressFlags)
    {
        if (story.FollowerId != "" || progressFlags == QuestData.InvalidProgress
            || story.QuestId == questId && story.ProgressFlags != QuestData.InvalidProgress) yield break;
        foreach (var id in DataManager<ChapterQuestData>.Get(questId)?.SideQuestChapters ?? [])
            if (hero.GetQuestProgressByQuestId(id) == null && DataManager<ChapterQuestData>.Get(id) is { } quest)
                yield return new ChangeNavigate(
                    hero.ResourceId, QuestProgressResource.Create(id, QuestData.InvalidProgress, quest.FollowerFileBase));
    }

    /// <summary>What chapters that heroes have begun bring by now. It waits while a quest of a later chapter is open, which it would
    /// close.</summary>
    public static IEnumerable<ResourceChange> FindMissed(Member member) =>
        from hero in member.Heroes
        let open = hero.GetActiveSideQuestChapterIndex()
        from quest in DataManager<ChapterQuestData>.Inst!.AllData!
        where !quest.IsStoryQuest && (open == int.MaxValue || open <= quest.ChapterIndex)
            && hero.IsQuestComplete(quest.Id) && !ProfessionStory.HasTold(member, hero, quest.Id)
        select new ChangeNavigate(
            hero.ResourceId, QuestProgressResource.Create(quest.Id, QuestData.InvalidProgress, quest.FollowerFileBase));

    public ChangeSet EndTalk((string Follower, ResourceChange Standings, int Dialogue, bool IsSkipped, int Seconds) talk)
    {
        var quest = Open(Hero.GetNextSideQuest(talk.Follower));
        QuestSteps.RequireTalk(quest.GetNextStepId(), talk.Dialogue);
        return change([.. Conversations.TakeStandings(Server.Content, talk.Dialogue, talk.Standings), Move(quest)]);
    }

    /// <summary>Without a record it is the one quest that has come to the battle.</summary>
    public void StartBattle((int Battle, Optional<QuestProgressResource> Quest) request)
    {
        var battleId = request.Battle;
        var record = request.Quest.Value;
        var quest = Open(Hero.QuestProgress.Find(quest =>
            (record == null || quest.ResourceId == record.ResourceId) && quest.GetNextStepId() == battleId));
        var battle = DataManager<BattleData>.Get(battleId) ?? throw new RefusedException("[ERROR]");
        session.MoveTo(BattleStarts.Begin(
            session, battle, battle.GetGearScore(HubOffers.StoryDifficulty),
            new BattlePlan { Mode = BattleMode.SideQuest, ProgressId = quest.ResourceId }));
    }

    public (ChangeSet, TavernRoomInfo, ChangeSet) GiveRewards((long Quest, int ExpectedQuest) request)
    {
        var quest = Open(Hero.GetQuestProgress(request.Quest));
        var part = QuestSteps.RequireRewards(quest, request.ExpectedQuest);
        var isFirst = ProfessionStory.IsFirst(Member, quest.QuestId, quest.ProgressFlags);
        quest.GetNextProgress(out var questId, out var progressFlags);
        var rewards = change(
        [
            .. Server.Recipes.ChangesOf(part.GetRewardRecipeId(HubOffers.StoryDifficulty)),
            .. isFirst ? Server.Recipes.ChangesOf(part.GetFirstClearRewards(HubOffers.StoryDifficulty)) : [],
            Move(quest),
        ]);
        session.Count(tasks => Attainments.CountQuests(tasks, Member));
        var offers = describeOffers();
        return (rewards, offers, change([.. VictoryRewards.ForLevel(Member), .. ProfessionStory.Clear(Member, questId, progressFlags)]));
    }

    /// <summary>One chapter after the other: a later quest waits until those of earlier chapters are told.</summary>
    QuestProgressResource Open(QuestProgressResource? quest)
    {
        if (quest == null || quest.FollowerId == "") throw new RefusedException("[ERROR]");
        return Hero.IsFollowerSideQuestActive(quest.FollowerId, Hero.GetActiveSideQuestChapterIndex())
            ? quest : throw new RefusedException("[SIDE_QUEST_UNAVALIABLE_HEADER]");
    }

    /// <summary>A quest after which nothing follows is gone with its last rewards.</summary>
    ChangeNavigate Move(QuestProgressResource quest)
    {
        quest.GetNextProgress(out var questId, out var progressFlags);
        var following = questId;
        var flags = progressFlags;
        StoryQuestDataManager.GetNextStoryQuestProgress(ref following, ref flags, recurrsive: false);
        return new ChangeNavigate(Hero.ResourceId,
            QuestData.IsInQuestIdRange(following)
                ? quest.Update(questId, progressFlags, null) : new ChangeObjectRemove("QuestProgress", quest.ResourceId));
    }
}
