using Ostrevan.Adventure;
using Ostrevan.Server;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Skirmishes and dungeons, where players choose how hard it is.</summary>
static class ChosenFights
{
    public static BattleData[][] SkirmishesOfChapters { get; } =
        [.. StoryQuestDataManager.GetStoryDungeons().Select(chapter => Find(chapter.GetPossibleSkirmishBattles(skipSmallBattles: false)))];

    public static BattleData[] Skirmishes { get; } = [.. SkirmishesOfChapters.SelectMany(chapter => chapter)];

    public static BattleData[] Dungeons { get; } =
        Find(StoryQuestDataManager.GetStoryDungeons().Select(chapter => chapter.GetDungeonId()!.Value));

    public static BattleData[] Hunts { get; } =
        Find(DataManager<HuntData>.Inst!.AllData!.SelectMany(hunt => hunt.Battles!).Select(battle => battle.BattleId));

    /// <summary>Of all seasons whose story is told in chapters.</summary>
    public static BattleData[] OfSeasons { get; } =
    [
        .. Find(DataManager<SeasonData>.Inst!.AllData!.Where(season => !season.HasAdventureData)
            .SelectMany(season => season.ChapterQuestUnlockDates!).Select(chapter => DataManager<ChapterQuestData>.Get(chapter.Data)!)
            .SelectMany(chapter => chapter.GetPossibleSkirmishBattles(skipSmallBattles: false)
                .Concat(chapter.GetDungeonId() is { } dungeon ? [dungeon] : []))),
    ];

    /// <summary>Of the seasons whose story is played on a map: the stops with a fight.</summary>
    public static IEnumerable<(int Map, int Node, BattleRuleSetData Rules)> FindStopsOfSeasons(ServerContent content) =>
        from id in DataManager<SeasonData>.Inst!.AllData!.Where(season => season.HasAdventureData).Select(season => season.AdventureId)
        from node in AdventureDataManager.Deserialize(content.Read(AssetAddressConstants.AdventureData(id)), id).NodeGroups!
            .SelectMany(part => part.Nodes!)
        from fight in node.StepData!.OfType<NodeStepBattle>()
        select (id, node.Id, fight.GetRules());

    /// <summary>Each battle so many times, by one kind of hero after the other.</summary>
    /// <param name="gearScore">In place of the usual one.</param>
    public static PlayedFight[] Play(
        ServerContent content, IEnumerable<BattleData> battles, int difficulty, int heroLevel, int times, bool think = true,
        int? gearScore = null) =>
    [
        .. from fight in battles.SelectMany(battle => Enumerable.Range(1, times).Select(time => (Battle: battle, Time: time)))
            .AsParallel().AsOrdered()
        let level = fight.Battle.GetGearScoreDataForBattle(difficulty, heroLevel)
        select SampleFight.Play(
            Match(fight.Battle, level), level, fight.Time % (int)ProfessionType.NumProfession, heroLevel,
            (uint)(fight.Battle.Id + fight.Time), think, content, gearScore: gearScore),
    ];

    public static BattleData Match(BattleData battle, GearScoreData level) => Match(battle, level, partySize: 0);

    public static BattleData Match(BattleData battle, GearScoreData level, int partySize) =>
        battle.Match(level, battle.IsDungeon ? BattleData.Type.Dungeon : BattleData.Type.Skirmish, partySize);

    public static double Won(this IEnumerable<PlayedFight> fights) => fights.Average(fight => fight.IsVictory ? 1.0 : 0);

    public static BattleData[] Find(IEnumerable<int> ids) => [.. ids.Distinct().Select(id => DataManager<BattleData>.Get(id)!)];
}
