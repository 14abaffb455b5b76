namespace Ostrevan.Server.Rooms;

/// <summary>The home hub.</summary>
public sealed class AnchorRoom : GameRoom
{
    public AnchorRoom(Session session) : base(session)
    {
        var story = new StoryRequests<AnchorRoomInfo>(session, Change, () => Offers);
        Accept(Requests.EndTalk, story.EndTalk);
        Accept(Requests.CollectQuestRewards, story.GiveRewards);
        new BattleStarts(session).AnswerIn(this);
        AcceptGifts();
        new DeveloperDesk(session).AnswerInHub(this, () => Offers);
    }

    public override RoomType RoomType => RoomType.Anchor;

    public override Blob? Welcome()
    {
        var arrival = Arrival.Of(Member);
        var changes = new ChangeSet(arrival.Now);
        foreach (var find in new HubArrival(Server, Member, arrival, changes).Steps) Extend(changes, find());
        Session.Count(tasks => Attainments.CountFollowers(tasks, Member));
        Session.Count(tasks => Attainments.CountKingdom(tasks, Member));
        return changes.Changes.Count > 0 ? Blob.Of(changes) : null;
    }

    public override Blob CreateRefreshData() => Blob.Of(Offers);

    AnchorRoomInfo Offers
    {
        get
        {
            var offers = new HubOffers(Server.Recipes, Server.Tourneys, Server.LiveEvents, Member).Create();
            var kingdom = KingdomKeeper.TryFind(Server, Member.KingdomId)?.Kingdom;
            if (kingdom?.GetActiveKingdomDefenseProgress() is not { } defense || defense.HasWholeShare(Member)) return offers;
            offers.ActiveKingdomDefenseBossId = defense.BossCharacterId;
            offers.ActiveKingdomDefenseEnergy = defense.CountFightsLeft(Member);
            offers.ActiveKingdomDefenseStartDate = defense.StartDate;
            offers.ActiveKingdomDefenseEndDate = defense.EndDate;
            return offers;
        }
    }

    // What the hub gives away, and the events that are played from it.

    void AcceptGifts()
    {
        Accept(Requests.CollectFreebie, GiveFreebie);
        Accept(Requests.CollectEventReward, request => GiveEventReward(request.Event, request.Reward));
        Accept(Requests.CollectDailyEventReward, request => GiveDailyEventReward(request.Event, request.Day));
        Accept(Requests.SeeLoginRewards, () => SetFlag(AccountFlag.DailyLoginRewardSeen));
        Accept(Requests.SeeHolidayGift, () => SetFlag(AccountFlag.DailyHolidayGiveawaySeen));
        Accept(Requests.StartAdventure, request => StartAdventure(request.Adventure, request.Difficulty));
    }

    ChangeSet SetFlag(AccountFlag flag) => Apply(new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)flag));

    (ChangeSet, AnchorRoomInfo) GiveFreebie(int id)
    {
        var gift = FreebieDataManager.InstType!.GetNextFreebieData(Member.GetDate(), Member);
        // One that is collected elsewhere has no button here.
        if (gift == null || gift.Id != id || gift.StartDate > Member.GetDate() || !string.IsNullOrEmpty(gift.AltCollectText))
            throw new RefusedException("[ERROR]");
        var changes = Change(
            [.. Server.Recipes.ChangesOf(gift.RecipeName), new ChangeBitArrayFlagAdd(ResourceCache.CollectedFreebieFieldName, gift.Id)]);
        return (changes, Offers);
    }

    /// <summary>Each task of the event that is done earns one reward.</summary>
    ChangeSet GiveEventReward(long id, int tier)
    {
        var (progress, holiday) = FindEvent(id);
        if (tier < 0 || tier > progress.GetCurrentTaskRewardTier() || progress.HasCollectedRewardIndex(tier))
            throw new RefusedException("[ERROR]");
        return GiveEventReward(progress, holiday.RewardRecipeIds, "CollectedFlags", tier);
    }

    /// <summary>On its own day only.</summary>
    ChangeSet GiveDailyEventReward(long id, int day)
    {
        var (progress, holiday) = FindEvent(id);
        if (day != holiday.GetCurrentDay(Member.GetDate()) || day < 0 || day >= holiday.DailyRewardCount
            || progress.HasCollectedDailyRewardIndex(day))
            throw new RefusedException("[ERROR]");
        return GiveEventReward(progress, holiday.DailyRewardRecipeIds, "CollectedDailyFlags", day);
    }

    (HolidayEventProgressResource Progress, HolidayEventData Holiday) FindEvent(long id)
    {
        var progress = Member.GetHolidayEventProgress(id);
        var holiday = Array.Find(
            HolidayEventDataManager.GetActiveHolidayEvents(Member.GetDate()) ?? [], holiday => holiday.Id == progress?.HolidayEventId);
        return holiday == null ? throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]") : (progress!, holiday);
    }

    ChangeSet GiveEventReward(HolidayEventProgressResource progress, string[]? recipes, string collected, int index) => Change(
        [
            .. Server.Recipes.ChangesOf(recipes?[index]),
            new ChangeNavigate(progress.ResourceId, new ChangeBitArrayFlagAdd(collected, index)),
        ]);

    /// <summary>Goes on where the difficulty was left, if it was played before.</summary>
    ChangeSet StartAdventure(int id, int difficulty)
    {
        var running = AdventureEventDataManager.GetActiveAdventures(Member.GetDate()).Find(adventure => adventure.GetAdventureId() == id);
        if (!Member.HasUnlockedAdventureEvents() || running?.DifficultyNameIndex?.Contains(difficulty) != true)
            throw new RefusedException("[ERROR]");
        var adventure = PlayedMap.ReadMap(Server.Content, id);
        if (!adventure.HeroCanAccess(Hero)) throw new RefusedException("[ERROR]");

        var runs = Member.GetAllAdventureProgressResources(id).Where(run => run is not AdventureEventProgressResource).ToArray();
        var known = Array.Find(runs, run => run.Difficulty == difficulty);
        return Apply(
        [
            .. runs.Where(run => run != known && run.ActiveDifficulty)
                .Select(run => AdventureProgressResource.SetActiveDifficulty(run, false)),
            known == null ? AdventureProgressResource.Create(adventure, difficulty, active: true)
                : AdventureProgressResource.SetActiveDifficulty(known, true),
        ]);
    }
}
