namespace Ostrevan.Server.Rooms;

/// <summary>The home hub.</summary>
public sealed class AnchorRoom : GameRoom
{
    public AnchorRoom(Session session) : base(session)
    {
        Accept("Anchor_ConversationCompleted", CompleteConversation);
        Accept("Anchor_AcceptQuestReward", GiveQuestRewards);
        foreach (var (name, start) in new BattleStarts(session).Answers) Accept(name, start);
        AcceptGifts();
    }

    public override RoomType RoomType => RoomType.Anchor;

    public override Blob? CreateJoinData() =>
        new HubArrival(Server, Member).FindChanges() is { Length: > 0 } changes ? Apply(changes) : null;

    public override Blob CreateRefreshData() => Blob.Of(Offers);

    AnchorRoomInfo Offers => new HubOffers(Server.Recipes, Member).Create();

    /// <summary>The story goes on when the talk is its next step; others may be held again.</summary>
    Blob CompleteConversation(Blob request)
    {
        var claimedQuest = request.UnpackObject<QuestProgressResource>();
        var (claimed, dialogueId) = (request.UnpackObject<ResourceChange>(), request.UnpackInt());
        var quest = FindQuest(claimedQuest.ResourceId);
        quest.GetNextProgress(out var questId, out var progressFlags);
        if (FindStep(questId, progressFlags) != dialogueId) throw new RefusedException("[ERROR]");
        var standings = Conversations.TakeStandings(Server.Content, dialogueId, claimed).ToArray();
        return Apply([.. standings, Move(quest, questId, progressFlags)]);
    }

    Blob GiveQuestRewards(Blob request)
    {
        var (quest, expectedQuestId) = (FindQuest(request.UnpackLong()), request.UnpackInt());
        quest.GetNextProgress(out var questId, out var progressFlags);
        var part = DataManager<ChapterQuestData>.Get(quest.QuestId)?.GetPart(quest.PartIndex);
        if (quest.QuestId != expectedQuestId || quest.ProgressFlags == QuestData.InvalidProgress || part?.CanCollectRewards(quest.StepIndex) != true)
            throw new RefusedException("[ERROR]");
        var rewards = Change(
        [
            .. Server.Recipes.ChangesOf(part.GetRewardRecipeId(HubOffers.StoryDifficulty)),
            .. Server.Recipes.ChangesOf(part.GetFirstClearRewards(HubOffers.StoryDifficulty)),
            Move(quest, questId, progressFlags),
        ]);
        var grown = Change(VictoryRewards.ForLevel(Member));
        return Blob.Of(rewards, Offers, grown);
    }

    QuestProgressResource FindQuest(long resourceId) =>
        Hero.QuestProgress.Find(quest => quest.ResourceId == resourceId) ?? throw new RefusedException("[ERROR]");

    ChangeNavigate Move(QuestProgressResource quest, int questId, int progressFlags) =>
        new(Hero.ResourceId, quest.Update(questId, progressFlags, null));

    /// <summary>-1 where rewards are next.</summary>
    static int FindStep(int questId, int progressFlags)
    {
        var steps = DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(progressFlags))?.Steps ?? [];
        var step = QuestData.GetStepIndexByFlag(progressFlags);
        return step < steps.Length ? steps[step] : -1;
    }

    // What the hub gives away, and the events that are played from it.

    void AcceptGifts()
    {
        Accept("Anchor_FreebieCollect", GiveFreebie);
        Accept("Anchor_HolidayEventCollect", GiveEventReward);
        Accept("Anchor_HolidayEventCollectDailyReward", GiveDailyEventReward);
        Accept("Anchor_DailyLoginRewards_Seen", _ => SetFlag(AccountFlag.DailyLoginRewardSeen));
        Accept("Anchor_DailyHolidayGiveaway_Seen", _ => SetFlag(AccountFlag.DailyHolidayGiveawaySeen));
        Accept("Anchor_StartAdventure", StartAdventure);
    }

    Blob SetFlag(AccountFlag flag) => Apply(new ChangeBitArrayFlagAdd("AccountFlags", (int)flag));

    Blob GiveFreebie(Blob request)
    {
        var gift = FreebieDataManager.InstType!.GetNextFreebieData(Member.GetDate(), Member);
        if (gift == null || gift.Id != request.UnpackInt() || gift.StartDate > Member.GetDate()) throw new RefusedException("[ERROR]");
        var changes = Change(
            [.. Server.Recipes.ChangesOf(gift.RecipeName), new ChangeBitArrayFlagAdd(ResourceCache.CollectedFreebieFieldName, gift.Id)]);
        return Blob.Of(changes, Offers);
    }

    /// <summary>Each task of the event that is done earns one reward.</summary>
    Blob GiveEventReward(Blob request)
    {
        var (progress, holiday, tier) = ReadEvent(request);
        if (tier < 0 || tier > progress.GetCurrentTaskRewardTier() || progress.HasCollectedRewardIndex(tier)) throw new RefusedException("[ERROR]");
        return GiveEventReward(progress, holiday.RewardRecipeIds, "CollectedFlags", tier);
    }

    /// <summary>On its own day only.</summary>
    Blob GiveDailyEventReward(Blob request)
    {
        var (progress, holiday, day) = ReadEvent(request);
        if (day != holiday.GetCurrentDay(Member.GetDate()) || day < 0 || day >= holiday.DailyRewardCount || progress.HasCollectedDailyRewardIndex(day))
            throw new RefusedException("[ERROR]");
        return GiveEventReward(progress, holiday.DailyRewardRecipeIds, "CollectedDailyFlags", day);
    }

    (HolidayEventProgressResource Progress, HolidayEventData Holiday, int Index) ReadEvent(Blob request)
    {
        var progress = Member.GetHolidayEventProgress(request.UnpackLong());
        var holiday = Array.Find(HolidayEventDataManager.GetActiveHolidayEvents(Member.GetDate()) ?? [], holiday => holiday.Id == progress?.HolidayEventId);
        return holiday == null ? throw new RefusedException("[ERROR]") : (progress!, holiday, request.UnpackInt());
    }

    Blob GiveEventReward(HolidayEventProgressResource progress, string[]? recipes, string collected, int index) => Blob.Of(Change(
        [
            .. Server.Recipes.ChangesOf(recipes?[index]),
            new ChangeNavigate(progress.ResourceId, new ChangeBitArrayFlagAdd(collected, index)),
        ], capResource: false));

    /// <summary>Goes on where the difficulty was left, if it was played before.</summary>
    Blob StartAdventure(Blob request)
    {
        var (id, difficulty) = (request.UnpackInt(), request.UnpackInt());
        var running = AdventureEventDataManager.GetActiveAdventures(Member.GetDate()).Find(adventure => adventure.GetAdventureId() == id);
        if (!Member.HasUnlockedAdventureEvents() || running?.DifficultyNameIndex?.Contains(difficulty) != true) throw new RefusedException("[ERROR]");
        var adventure = AdventureDataManager.Deserialize(Server.Content.Read(AssetAddressConstants.AdventureData(id)), id);
        if (!adventure.HeroCanAccess(Hero)) throw new RefusedException("[ERROR]");

        var runs = Member.GetAllAdventureProgressResources(id).Where(run => run is not AdventureEventProgressResource).ToArray();
        var known = Array.Find(runs, run => run.Difficulty == difficulty);
        return Apply(
        [
            .. runs.Where(run => run != known && run.ActiveDifficulty).Select(run => AdventureProgressResource.SetActiveDifficulty(run, false)),
            known == null ? AdventureProgressResource.Create(adventure, difficulty, active: true) : AdventureProgressResource.SetActiveDifficulty(known, true),
        ]);
    }
}
