namespace Ostrevan.Server.Rooms;

/// <summary>Where players choose what else to fight, and go on in the story.</summary>
public sealed class QuestsRoom : GameRoom
{
    public QuestsRoom(Session session) : base(session)
    {
        var story = new StoryRequests<QuestsRoomInfo>(session, Change, () => Offers);
        Accept(Requests.EndTalk, story.EndTalk);
        Accept(Requests.CollectQuestRewardsInQuests, story.GiveRewards);
        new BattleStarts(session).AnswerIn(this);
        new Looting(session, Change).AnswerIn(this);
        new TourneyDesk(session, Apply).AnswerIn(this);
        Accept(Requests.CollectChallengeReward, request => GiveChallengeReward(request.Slot, request.Type));
        Accept(Requests.BeginHunt, request =>
            BeginHunt(request.Choice, request.ExpectedHunt, BattleStarts.CheckDifficulty(request.Difficulty, Member)));
        Accept(Requests.CollectHuntRewards, GiveHuntRewards);
        Accept(Requests.AbandonHunt, hunt => ApplyToHero(new ChangeObjectRemove("HuntProgress", FindHunt(hunt).ResourceId)));
        Accept(Requests.SetDungeonDifficulty, request =>
            ChooseDifficulty(request.Chapter, BattleStarts.CheckDifficulty(request.Difficulty, Member)));
        Accept(Requests.SetFavouriteBattleMode, mode => ApplyToHero(new ChangeIntSet("FavouriteBattleMode", Below(mode, BattleModes))));
        Accept(Requests.BuySeasonAccess, SellSeason);
    }

    /// <summary>As many as the battles menu has.</summary>
    const int BattleModes = 12;

    public override RoomType RoomType => RoomType.Quests;

    /// <summary>Hunts may have opened in a battle, or for another hero.</summary>
    public override Blob? Welcome() =>
        Apply([.. HuntChoices.Complete(Member, Server.Random)]) is { Changes.Count: > 0 } changes ? Blob.Of(changes) : null;

    public override Blob CreateRefreshData() => Blob.Of(Offers);

    QuestsRoomInfo Offers
    {
        get
        {
            var story = new StoryOffers(Server.Recipes, Member);
            var now = Member.GetDate();
            return new QuestsRoomInfo
            {
                ActiveLiveEvents = Server.LiveEvents.ListRunning(now), ActiveTourneys = Server.Tourneys.FindRunning(now),
                CurrentQuestRewards = story.Rewards,
                CurrentFirstTimeClearQuestRewards = story.FirstTimeRewards,
                ActiveSeasonData = SeasonDataManager.GetActiveSeason(now),
            };
        }
    }

    ChangeSet ApplyToHero(params ResourceChange[] changes) => Apply(new ChangeNavigate(Hero.ResourceId, changes));

    ChangeSet GiveChallengeReward(int slot, BattleData.Type type)
    {
        var challenge = Member.GetDailyBattle(slot, type);
        if (challenge?.State != DailyBattleState.Completed) throw new RefusedException("[ERROR]");
        return Apply(challenge.GetRewardChange(),
            new ChangeNavigate(challenge.ResourceId, new ChangeIntSet("DailyBattleState", (int)DailyBattleState.RewardCollected)));
    }

    ChangeSet BeginHunt(int choice, int hunt, int difficulty)
    {
        if (Hero.ActiveHuntProgress != null) throw new RefusedException("[ERROR_ALREADY_HAS_ACTIVE_HUNT]");
        if (!Member.HasUnlockedHunts() || hunt < 0 || Member.GetHuntChoiceId(choice) != hunt) throw new RefusedException("[ERROR]");
        return ApplyToHero(HuntProgressResource.Create(hunt, Hero.Level, difficulty));
    }

    HuntProgressResource FindHunt(int id) =>
        Hero.ActiveHuntProgress is { } hunt && hunt.HuntId == id ? hunt : throw new RefusedException("[ERROR]");

    /// <summary>The chest is found at the top of the answer. Other hunts are on offer then.</summary>
    ChangeSet GiveHuntRewards(int id)
    {
        var hunt = FindHunt(id);
        if (!hunt.IsHuntComplete()) throw new RefusedException("[ERROR]");
        return Apply(
            FinishHunt(Session, hunt),
            new ChangeNavigate(Hero.ResourceId,
                [new ChangeObjectRemove("HuntProgress", hunt.ResourceId), .. HuntChoices.Draw(Member, Server.Random)]));
    }

    /// <summary>It counts, and brings a chest.</summary>
    internal static ResourceChange FinishHunt(Session session, HuntProgressResource hunt)
    {
        session.Count(tasks => tasks.Add(Counted.Hunt, 1));
        var last = DataManager<BattleData>.Get(DataManager<HuntData>.Get(hunt.HuntId)!.Battles![^1].BattleId);
        return ChestResource.Create(0, hunt.GetChestTier(), hunt.GetHuntLevel(), last?.ChestRecipe ?? "", 0);
    }

    /// <summary>A new record would count as a dungeon that was won.</summary>
    ChangeSet ChooseDifficulty(int chapter, int difficulty) => Member.GetDungeonByChapterId(chapter) is { } dungeon
        ? Apply(new ChangeNavigate(dungeon.ResourceId, new ChangeIntSet("Difficulty", difficulty))) : Apply();

    /// <summary>Once another season has ended, the way back has another price.</summary>
    ChangeSet SellSeason((int Season, ShownPrice Price) request)
    {
        var season = request.Season;
        var now = Member.GetDate();
        if (!(DataManager<SeasonData>.SlowGet(season)?.EndDate <= now) || Member.HasPurchasedSeasonPassForSeasonId(season))
            throw new RefusedException("[ERROR]");
        var price = GameVariables.Inst.Season.GetSeasonArchivePurchaseCost(season, now);
        Till.RequireShown(request.Price, price);
        return Apply(
        [
            .. CrownDistribution.DistributeCrownExpenses(Member, price),
            new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, season),
        ]);
    }
}
