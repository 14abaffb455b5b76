using Ostrevan.Adventure;

namespace Ostrevan.Server.Seasons;

/// <summary>The ways into the battles of a season, and past them.</summary>
/// <param name="map">None for a season whose story is told in chapters.</param>
sealed class SeasonBattles(Session session, PlayedSeason season, AdventureData? map)
{
    Member Member => session.Member!;
    HeroResource Hero => Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");
    SeasonPay Pay => new(season);

    public void StartStory(int battleId)
    {
        new SeasonStory(season).RequireNext(out var step);
        if (step != battleId || DataManager<BattleData>.Get(battleId) is not { } battle) throw new RefusedException("[ERROR]");
        var mode = battle.BattleType == BattleData.Type.Dungeon ? BattleMode.SeasonStory : BattleMode.Season;
        var difficulty = season.Quest.Difficulty;
        session.MoveTo(BattleStarts.Begin(session, battle, battle.GetGearScore(difficulty),
            new BattlePlan { Mode = mode, Difficulty = difficulty, SeasonId = season.Data.Id, ProgressId = season.Quest.ResourceId }));
    }

    /// <returns>What it costs.</returns>
    public ResourceChange[] Start(BattleData.Type type, int difficulty)
    {
        BattleStarts.CheckDifficulty(difficulty, Member);
        var battle = Find(type);
        var level = battle.GetGearScoreDataForBattle(difficulty, Hero.Level);
        var plan = new BattlePlan
        {
            Mode = BattleMode.Season, Difficulty = difficulty, SeasonId = season.Data.Id, ChapterQuestId = FindChapter(battle.Id),
            SeasonCurrency = Pay.IsDue ? SeasonPay.Draw(type, difficulty, session.Server.Random) : 0,
        };
        session.MoveTo(BattleStarts.Begin(session, battle.Match(level, type), level, plan));
        return Pay.FindPrice();
    }

    /// <returns>What is found, and what it costs with what the bank gets.</returns>
    public (ResourceChange[] Found, ResourceChange[] Following) Loot(BattleData.Type type, int expectedBattle, int expectedDifficulty)
    {
        var battle = Find(type);
        var difficulty = Member.GetSeasonBattleLootDifficulty(type, season.Data, season.Now);
        if (battle.Id != expectedBattle || difficulty != expectedDifficulty
            || Member.GetNumLootTickets(type) < 1) throw new RefusedException("[ERROR]");
        if (type == BattleData.Type.Dungeon && !Member.CanLootSeasonDungeons(season.Data, season.Now))
            throw new RefusedException("[ERROR]");
        var drawn = Pay.IsDue ? SeasonPay.Draw(type, difficulty, session.Server.Random) : 0;
        var level = battle.GetGearScoreDataForBattle(difficulty, Hero.Level);
        return (
            [.. VictoryRewards.FindLoot(
                session.Server.Random, Member, new BattleData(battle) { BattleType = type }, level, difficulty), .. Pay.Find(drawn)],
            [new ChangeIntRemove(ResourceCache.LootTicketResourceName(type), -1), .. Pay.FindPrice(), .. Pay.FindFollowing(drawn)]);
    }

    /// <summary>In the archive each hero has a choice of their own.</summary>
    BattleData Find(BattleData.Type type)
    {
        var draw = season.IsRunning ? season.Progress.RandValue : Hero.SkirmishRand;
        return season.Data.GetBattle(type, season.Now, draw, map) ?? throw new RefusedException("[ERROR]");
    }

    /// <summary>Under which a dungeon is remembered. That of a map belongs to the first.</summary>
    int FindChapter(int dungeon) => map != null ? season.Data.ChapterQuestUnlockDates![0].Data
        : season.Data.ChapterQuestUnlockDates!.FirstOrDefault(
            chapter => DataManager<ChapterQuestData>.Get(chapter.Data)?.GetDungeonId() == dungeon)?.Data ?? 0;
}
