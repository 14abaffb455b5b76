namespace Ostrevan.Server.Rooms;

/// <summary>Where players choose what else to fight, and go on in the story.</summary>
public sealed class QuestsRoom : GameRoom
{
    public QuestsRoom(Session session) : base(session)
    {
        foreach (var (name, answer) in new StoryRequests(session, changes => Change(changes), () => Offers).Answers) Accept(name, answer);
        foreach (var (name, start) in new BattleStarts(session).Answers) Accept(name, start);
        foreach (var (name, answer) in new Looting(session, changes => Change(changes)).Answers) Accept(name, answer);
        foreach (var (name, answer) in new TourneyDesk(session, Apply).Answers) Accept(name, answer);
        Accept("Quests_CollectChallengeRewards", GiveChallengeReward);
        Accept("Quest_BeginHunt", BeginHunt);
        Accept("Quest_CollectHuntRewards", GiveHuntRewards);
        Accept("Quest_AbandonHunt", request => ApplyToHero(new ChangeObjectRemove("HuntProgress", FindHunt(request).ResourceId)));
        Accept("Quests_SetDungeonDifficulty", ChooseDifficulty);
        Accept("Quests_SetFavouriteBattleMode", request => ApplyToHero(new ChangeIntSet("FavouriteBattleMode", ReadBelow(request, BattleModes))));
        Accept("Quests_PurchaseSeasonAccess", SellSeason);
    }

    /// <summary>As many as the battles menu has.</summary>
    const int BattleModes = 12;

    public override RoomType RoomType => RoomType.Quests;

    public override Blob CreateRefreshData() => Blob.Of(Offers);

    QuestsRoomInfo Offers
    {
        get
        {
            var (story, now) = (new StoryOffers(Server.Recipes, Member), Member.GetDate());
            return new QuestsRoomInfo
            {
                ActiveLiveEvents = [], ActiveTourneys = Server.Tourneys.FindRunning(now), CurrentQuestRewards = story.Rewards, CurrentFirstTimeClearQuestRewards = story.FirstTimeRewards,
                ActiveSeasonData = Array.Find(DataManager<SeasonData>.Inst!.AllData!, season => season.StartDate <= now && now < season.EndDate),
            };
        }
    }

    Blob ApplyToHero(params ResourceChange[] changes) => Apply(new ChangeNavigate(Hero.ResourceId, changes));

    Blob GiveChallengeReward(Blob request)
    {
        var challenge = Member.GetDailyBattle(request.UnpackInt(), (BattleData.Type)request.UnpackInt());
        if (challenge?.State != DailyBattleState.Completed) throw new RefusedException("[ERROR]");
        return Apply(challenge.GetRewardChange(), new ChangeNavigate(challenge.ResourceId, new ChangeIntSet("DailyBattleState", (int)DailyBattleState.RewardCollected)));
    }

    Blob BeginHunt(Blob request)
    {
        var (choice, hunt) = (request.UnpackInt(), request.UnpackInt());
        var difficulty = BattleStarts.ReadDifficulty(request, Member);
        if (Hero.ActiveHuntProgress != null) throw new RefusedException("[ERROR_ALREADY_HAS_ACTIVE_HUNT]");
        if (!Member.HasUnlockedHunts() || hunt < 0 || Member.GetHuntChoiceId(choice) != hunt) throw new RefusedException("[ERROR]");
        return ApplyToHero(HuntProgressResource.Create(hunt, Hero.Level, difficulty));
    }

    HuntProgressResource FindHunt(Blob request) =>
        Hero.ActiveHuntProgress is { } hunt && hunt.HuntId == request.UnpackInt() ? hunt : throw new RefusedException("[ERROR]");

    /// <summary>The chest is found at the top of the answer. Other hunts are on offer then.</summary>
    Blob GiveHuntRewards(Blob request)
    {
        var hunt = FindHunt(request);
        if (!hunt.IsHuntComplete()) throw new RefusedException("[ERROR]");
        var last = DataManager<BattleData>.Get(DataManager<HuntData>.Get(hunt.HuntId)!.Battles![^1].BattleId);
        return Apply(
            ChestResource.Create(0, hunt.GetChestTier(), hunt.GetHuntLevel(), last?.ChestRecipe ?? "", 0),
            new ChangeNavigate(Hero.ResourceId, [new ChangeObjectRemove("HuntProgress", hunt.ResourceId), .. HuntChoices.Draw(Member, Server.Random)]));
    }

    /// <summary>A new record would count as a dungeon that was won.</summary>
    Blob ChooseDifficulty(Blob request)
    {
        var dungeon = Member.GetDungeonByChapterId(request.UnpackInt());
        var difficulty = BattleStarts.ReadDifficulty(request, Member);
        return dungeon == null ? Apply() : Apply(new ChangeNavigate(dungeon.ResourceId, new ChangeIntSet("Difficulty", difficulty)));
    }

    Blob SellSeason(Blob request)
    {
        var (season, now) = (request.UnpackInt(), Member.GetDate());
        if (!(DataManager<SeasonData>.Get(season)?.EndDate <= now) || Member.HasPurchasedSeasonPassForSeasonId(season)) throw new RefusedException("[ERROR]");
        return Apply([
            .. CrownDistribution.DistributeCrownExpenses(Member, GameVariables.Inst.Season.GetSeasonArchivePurchaseCost(season, now)),
            new ChangeBitArrayFlagAdd("SeasonPassOwned", season),
        ]);
    }
}
