using Ostrevan.Server.Adventures;
using Ostrevan.Server.Rooms;
using Ostrevan.Server.Shop;

namespace Ostrevan.Server.Samples;

/// <summary>A player well into the game and the kingdom she belongs to: what screens and tests start from.</summary>
public static class SampleAccounts
{
    public const long MemberId = 7;
    public const long KingdomId = 500;

    /// <summary>On which there is something of everything: a season, a holiday, an adventure, an event.</summary>
    static readonly long fullEvening = new DateTimeOffset(2026, 12, 25, 19, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    public static Member CreateMember(ServerContent content, long memberId = MemberId) => CreateMember(content, memberId, Utc.GetDate());

    /// <summary>For screens that open alone: they show the same on every day.</summary>
    public static Member CreateMemberOfFullEvening(ServerContent content)
    {
        var member = CreateMember(content, MemberId, fullEvening);
        member.SetClientClockOffset(fullEvening);
        return member;
    }

    static Member CreateMember(ServerContent content, long memberId, long now)
    {
        var member = AccountRecipes.CreateMember(memberId, now, content.Read("Samples/Account.recipes"));
        var today = new ChangeLongSet("LastResetDate", GameVariables.GetLastDailyReset(now));
        member.ApplyChangeSet(ChangeSet.Of(
            now, [today, .. JoinSeason(member, now), .. LevelUnlocks.FindNew(member).Select(LevelUnlocks.Open)]));
        return member;
    }

    /// <summary>Whichever runs, she is in the middle of it.</summary>
    static IEnumerable<ResourceChange> JoinSeason(Member member, long now)
    {
        var season = SeasonDataManager.GetActiveSeasonOrLast(now)!;
        var id = new ChangeIntSet("SeasonId", season.Id);
        foreach (var progress in member.Seasons)
            yield return new ChangeNavigate(progress.ResourceId, id, new ChangeStringSet("FileBase", season.FileBase!));
        var chapters = season.ChapterQuestUnlockDates!;
        foreach (var quest in member.SeasonQuestProgress)
            yield return new ChangeNavigate(
                quest.ResourceId, id, new ChangeIntSet("QuestId", chapters[Math.Max(0, chapters.Length - 2)].Data));
    }

    /// <summary>What the home hub has on offer for a player.</summary>
    public static AnchorRoomInfo CreateHub(ServerContent content, Member member)
    {
        var recipes = new Recipes(content);
        return new HubOffers(recipes, new TourneySchedule(content, recipes), new LiveEventSchedule(content), member).Create();
    }

    /// <summary>What all tasks are worth, and what followers have to offer.</summary>
    public static Dictionary<string, ResourceRecipe> CreateGoals(ServerContent content) =>
        new Recipes(content).Of(
        [
            .. TaskDataManager.Inst!.TaskTrackData!.Values.SelectMany(track => track.Select(task => task.Data!.RewardRecipeId)),
            .. TavernRoom.FollowerRecipes,
        ]);

    public static ShopProductRecipes CreateShop(ServerContent content) => PriceList.Create(new Recipes(content));

    /// <summary>What the first adventure gives and sells, and the first season that is played on a map.</summary>
    public static AdventureRoomInfo CreateAdventureRoom(ServerContent content)
    {
        var recipes = new Recipes(content);
        var adventure = DataManager<AdventureEventData>.Inst!.AllData![0]!;
        var room = AdventureRoom.Describe(
            recipes, CreateMember(content), adventure, PlayedMap.ReadMap(content, adventure.GetAdventureId()));
        var season = DataManager<SeasonData>.Inst!.AllData!.First(season => season.HasAdventureData);
        PlayedMap.ReadMap(content, season.AdventureId).GetAllRecipeIds(out var ofSeason);
        foreach (var (id, recipe) in recipes.Of(ofSeason)) room.AdventureRecipes.TryAdd(id, recipe);
        return room;
    }

    public static Kingdom CreateKingdom(ServerContent content) => CreateKingdom(content, Utc.GetDate());

    static Kingdom CreateKingdom(ServerContent content, long now)
    {
        var kingdom = AccountRecipes.CreateKingdom(KingdomId, now, content.Read("Samples/Kingdom.recipes"));
        kingdom.ApplyChangeSet(ChangeSet.Of(now, [new ChangeLongSet("LastResetDate", GameVariables.GetLastDailyReset(now)),
            new ChangeNavigateKingdomWeeklyData(now, new ChangeIntAdd("Crests", 165))]));
        return kingdom;
    }

    /// <summary>The kingdom as the player sees it, who leads some of those whom the game plays.</summary>
    /// <param name="members">0 for as many as the sample says.</param>
    public static KingdomRoomInfo CreateKingdomRoom(ServerContent content, Member member, int members = 0)
    {
        const int MostCrests = 240, CrestsLess = 17;
        var now = member.GetDate();
        var kingdom = CreateKingdom(content, now);
        var room = KingdomView.DescribeRewards(new Recipes(content), kingdom, context: "");
        room.CurrentAllTimeRank = kingdom.GlobalRankCached;
        room.CurrentSeasonRank = kingdom.SeasonRankCached;
        room.MemberInfos =
        [
            new KingdomMemberInfo(member, now) { KingdomRank = (int)Kingdom.KingdomRankType.Leader },
            .. new MadeUpPeople(content).All.Take((members == 0 ? kingdom.MemberCountCached : members) - 1).Index().Select(person =>
                person.Item.Dress(new KingdomMemberInfo(person.Item.Account, now)
                {
                    KingdomId = KingdomId, KingdomRank = Math.Max(0, (int)Kingdom.KingdomRankType.General - person.Index / 2),
                    KingdomRankType = person.Index % 2, KingdomJoinDate = kingdom.LoginMessageDate,
                    CrestsWeekly = MostCrests - CrestsLess * person.Index, LastSeenDate = person.Item.GetLastSeenDate(now),
                })),
        ];
        return room;
    }
}
