using Ostrevan.Adventure;

namespace Ostrevan.Server.Rooms;

/// <summary>A season: its story, its battles, and what it pays.</summary>
public sealed class SeasonRoom : GameRoom
{
    readonly SeasonData data;

    /// <summary>None for a season whose story is told in chapters.</summary>
    readonly AdventureData? map;

    /// <param name="context">The season's id, or nothing for the running one.</param>
    public SeasonRoom(Session session, string context) : base(session)
    {
        data = PlayedSeason.Find(Member, context);
        Season.RequireOpen();
        if (data.HasAdventureData) map = PlayedMap.ReadMap(Server.Content, data.AdventureId);
        if (map == null) AcceptStory();
        else AcceptMap(map);
        AcceptBattles();
        Accept(Requests.CollectSeasonGoal, goal => Change(new SeasonGoals(Season.RequireRunning(), Server.Recipes).Collect(goal)));
        Accept(Requests.UpgradeSeasonPass,
            request => Change(new SeasonPurse(Season.RequireRunning(), Server.Recipes).Upgrade(request.PassType, request.NewPassType)));
        Accept(Requests.CollectSeasonBank,
            _ => Change(new SeasonPurse(Season.RequireRunning(), Server.Recipes).EmptyBank()));
    }

    public override RoomType RoomType => RoomType.Season;

    internal string? FileBase => data.FileBase;

    /// <summary>Nobody earns the season's money any more.</summary>
    internal bool SellsForAncientCoins => !Season.IsRunning;

    PlayedSeason Season => new(Member, data);
    SeasonStory Story => new(Season.RequireOpen());
    SeasonBattles Battles => new(Session, Season.RequireOpen(), map);

    public override Blob? Welcome() =>
        Change(new SeasonBeginning(Season, Server.Random).Find()) is { Changes.Count: > 0 } changes ? Blob.Of(changes) : null;

    public override Blob CreateRefreshData() => Blob.Of(data.AdventureId, Describe());

    SeasonRoomInfo Describe() => new()
    {
        SeasonData = data, AdventureRecipes = DescribeMap(),
        TaskRewards = Server.Recipes.Of(SeasonGoals.Of(data).Select(goal => goal.RewardRecipeId)),
        StoryQuestRewards = map == null ? Recipes.Promise(Story.FindNextRewards(Server.Recipes), Member) : [],
        SeasonPassRewards = new[] { BattlePassType.Premium, BattlePassType.PremiumPlus }.ToDictionary(type => type, DescribeExtras),
        InterstitialPopupIds = new Announcements(Server.Content, Member)
            .FindByIdentifier(data.GetSeasonBankFullFreeMailIdentifier(), data.GetSeasonBankFullPassMailIdentifier()),
    };

    /// <summary>All that is found and sold on it.</summary>
    Dictionary<string, ResourceRecipe> DescribeMap()
    {
        if (map == null) return [];
        map.GetAllRecipeIds(out var recipes);
        return Server.Recipes.Of(recipes, Member);
    }

    ResourceRecipe DescribeExtras(BattlePassType type) =>
        new($"season_pass_{data.Id}_{type}", null,
            Recipes.Promise([.. SeasonPurse.FindExtras(data, type).SelectMany(Server.Recipes.ChangesOf)], Member));

    void AcceptStory()
    {
        Accept(Requests.EndSeasonTalk, talk =>
        {
            Story.RequireNext(out var step);
            QuestSteps.RequireTalk(step, talk.Dialogue);
            return Apply(Story.Move());
        });
        Accept(Requests.CollectSeasonQuestRewards, request =>
        {
            var rewards = Change(Story.GiveRewards(Server.Recipes, request));
            var following = Change([Story.Move(), .. VictoryRewards.ForLevel(Member)]);
            if (Season.Quest.IsChapterComplete()) CountChapter(request.ExpectedQuest);
            return (rewards, following, Describe());
        });
        Accept(Requests.StartSeasonStory, difficulty => (Apply(Story.BeginDifficulty(difficulty)), Describe()));
        Accept(Requests.ReplaySeasonChapter, request => (Apply(Story.Replay(request.Chapter, request.Difficulty)), Describe()));
    }

    void AcceptMap(AdventureData played)
    {
        SeasonMap Map() => new(Season, played);
        AdventureSteps.AnswerIn(this, Session, Map);
        Accept(Requests.StartSeasonStory, difficulty => (Change(Map().BeginDifficulty(difficulty)), Describe()));
        Accept(Requests.ReplaySeasonChapter, request => (Change(Map().Replay(request.Chapter, request.Difficulty)), Describe()));
    }

    void CountChapter(int quest) => Session.Count(tasks => tasks.Add(Counted.SeasonChapter, 1, wanted => wanted.Int == quest));

    void AcceptBattles()
    {
        if (map == null) Accept(Requests.StartSeasonStoryBattle, battle => Battles.StartStory(battle));
        Accept(Requests.StartSeasonSkirmish, request => Change(Battles.Start(BattleData.Type.Skirmish, request.Difficulty)));
        Accept(Requests.StartSeasonDungeon, request => Change(Battles.Start(BattleData.Type.Dungeon, request.Difficulty)));
        Accept(Requests.LootSeasonSkirmish, request => Loot(BattleData.Type.Skirmish, request.Battle, request.Difficulty));
        Accept(Requests.LootSeasonDungeon, request => Loot(BattleData.Type.Dungeon, request.Battle, request.Difficulty));
    }

    (ChangeSet Found, ChangeSet Levels, ChangeSet Bank) Loot(BattleData.Type type, int battle, int difficulty)
    {
        var (found, following) = Battles.Loot(type, battle, difficulty);
        return (Change(found), Change(VictoryRewards.ForLevel(Member)), Change(following));
    }
}
