namespace Ostrevan.Server.Rooms;

/// <summary>How a hero's story goes on outside battles, for the rooms that tell it.</summary>
/// <param name="change">Makes changes on the account.</param>
/// <param name="describeOffers">What the room has on offer, as it stands then.</param>
sealed class StoryRequests(Session session, Func<IEnumerable<ResourceChange>, ChangeSet> change, Func<object> describeOffers)
{
    /// <summary>What a player reads whose game lacks the talk.</summary>
    const int MissingConversation = 800000;

    GameServer Server => session.Server;
    Member Member => session.Member!;
    HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    public IEnumerable<(string Name, Func<Blob, Blob> Answer)> Answers =>
    [
        ("Anchor_ConversationCompleted", CompleteConversation),
        ("Anchor_AcceptQuestReward", GiveQuestRewards),
    ];

    /// <summary>Only the next step of the story can be talked over.</summary>
    Blob CompleteConversation(Blob request)
    {
        var quest = FindQuest(request.UnpackObject<QuestProgressResource>().ResourceId);
        var (claimed, dialogueId) = (request.UnpackObject<ResourceChange>(), request.UnpackInt());
        quest.GetNextProgress(out var questId, out var progressFlags);
        RequireTalk(FindStep(questId, progressFlags), dialogueId);
        var standings = Conversations.TakeStandings(Server.Content, dialogueId, claimed).ToArray();
        return Blob.Of(change([.. standings, Move(quest, questId, progressFlags), .. SideQuests.BeginWith(Hero, quest, questId, progressFlags), .. ProfessionStory.Follow(Member, questId, progressFlags)]));
    }

    Blob GiveQuestRewards(Blob request)
    {
        var (quest, expectedQuestId) = (FindQuest(request.UnpackLong()), request.UnpackInt());
        quest.GetNextProgress(out var questId, out var progressFlags);
        var part = RequireRewards(quest, expectedQuestId);
        var isFirst = ProfessionStory.IsFirst(Member, quest.QuestId, quest.ProgressFlags);
        var rewards = change(
        [
            .. Server.Recipes.ChangesOf(part.GetRewardRecipeId(HubOffers.StoryDifficulty)),
            .. isFirst ? ProfessionStory.FindFirstRewards(Server.Recipes, Member, part) : [],
            Move(quest, questId, progressFlags), .. SideQuests.BeginWith(Hero, quest, questId, progressFlags),
        ]);
        var offers = describeOffers();
        return Blob.Of(rewards, offers, change([.. VictoryRewards.ForLevel(Member), .. ProfessionStory.Follow(Member, questId, progressFlags)]));
    }

    /// <param name="step">The next one of the quest.</param>
    public static void RequireTalk(int step, int dialogueId)
    {
        if (step != dialogueId && !(dialogueId == MissingConversation && ConversationData.IsInIdRange(step))) throw new RefusedException("[ERROR]");
    }

    /// <returns>The part that is done.</returns>
    public static ChapterPartQuestData RequireRewards(QuestProgressResource quest, int expectedQuestId)
    {
        var part = DataManager<ChapterQuestData>.Get(quest.QuestId)?.GetPart(quest.PartIndex);
        return quest.QuestId == expectedQuestId && quest.ProgressFlags != QuestData.InvalidProgress && part?.CanCollectRewards(quest.StepIndex) == true
            ? part : throw new RefusedException("[ERROR]");
    }

    /// <summary>Of the story. Those who follow a hero have theirs elsewhere.</summary>
    QuestProgressResource FindQuest(long resourceId) =>
        Hero.QuestProgress.Find(quest => quest.ResourceId == resourceId && quest.FollowerId == "") ?? throw new RefusedException("[ERROR]");

    ChangeNavigate Move(QuestProgressResource quest, int questId, int progressFlags) =>
        new(Hero.ResourceId, quest.Update(questId, progressFlags, null));

    /// <summary>-1 where rewards are next.</summary>
    static int FindStep(int questId, int progressFlags)
    {
        var steps = DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(progressFlags))?.Steps ?? [];
        var step = QuestData.GetStepIndexByFlag(progressFlags);
        return step < steps.Length ? steps[step] : -1;
    }
}
