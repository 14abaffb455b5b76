namespace Ostrevan.Server.Rooms;

/// <summary>The home hub.</summary>
public sealed class AnchorRoom : GameRoom
{
    public AnchorRoom(Session session) : base(session)
    {
        foreach (var (name, answer) in new StoryRequests(session, changes => Change(changes), () => Offers).Answers) Accept(name, answer);
        foreach (var (name, start) in new BattleStarts(session).Answers) Accept(name, start);
        AcceptGifts();
    }

    public override RoomType RoomType => RoomType.Anchor;

    public override Blob? CreateJoinData()
    {
        var arrival = new HubArrival(Server, Member);
        var changes = Change(arrival.FindChanges());
        changes.AddChanges(Change(arrival.DrawChallenges()).Changes);
        return changes.Changes.Count > 0 ? Blob.Of(changes) : null;
    }

    public override Blob CreateRefreshData() => Blob.Of(Offers);

    AnchorRoomInfo Offers => new HubOffers(Server.Recipes, Server.Tourneys, Member).Create();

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
        // One that is collected elsewhere has no button here.
        if (gift == null || gift.Id != request.UnpackInt() || gift.StartDate > Member.GetDate() || !string.IsNullOrEmpty(gift.AltCollectText)) throw new RefusedException("[ERROR]");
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
