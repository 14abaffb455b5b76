using Ostrevan.Server;
using Ostrevan.Server.Battles;
using static Ostrevan.Client.Tests.Battles.FightMeasure;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Stories and seasons, for those who come when they are meant to, and for those who come sooner.</summary>
sealed class StoryMeasure(ServerContent content)
{
    const int Accounts = 54;

    /// <summary>Whoever comes to a story so much sooner than others finds it harder than their gear tells.</summary>
    static readonly int[] levelsEarly = [2, 4, 8];

    public static int SeasonMap => DataManager<SeasonData>.Inst!.AllData!.First(season => season.HasAdventureData).AdventureId;

    /// <summary>In stories that are told.</summary>
    public static IEnumerable<BattleData> FindBattles() =>
        DataManager<ChapterQuestData>.Inst!.AllData!.SelectMany(chapter => chapter.Parts ?? []).SelectMany(part => part.Steps ?? [])
            .Where(BattleData.IsInBattleIdRange).Distinct().Select(battle => DataManager<BattleData>.Get(battle)!)
            .Where(battle => battle.BattleType != BattleData.Type.Tutorial);

    public void Measure(MeasuredScores scores)
    {
        var measured = MeasureSeasons();
        foreach (var fights in StoryReport.Play(content, Accounts).SelectMany(fights => fights).Where(fight => fight.IsFirstTry)
            .GroupBy(fight => fight.BattleId))
            measured[fights.Key] = [MeasureEarly(DataManager<BattleData>.Get(fights.Key)!, [.. fights])];
        // Somebody beside the way has the others to give.
        foreach (var battle in FindBattles().Where(battle => !measured.ContainsKey(battle.Id)))
            measured[battle.Id] = [MeasureEarly(battle, Play(battle, battle.PlayerFacingLevel))];

        scores.Battles = [];
        scores.Stops[SeasonMap] = [];
        foreach (var (battle, byDifficulty) in measured)
            (battle > 0 ? scores.Battles : scores.Stops[SeasonMap])[Math.Abs(battle)] = SettledScores.Fall(byDifficulty);
    }

    /// <param name="fights">Of those who come when they are meant to.</param>
    SortedList<int, Outcome> MeasureEarly(BattleData battle, PlayedFight[] fights)
    {
        var level = (int)Math.Round(fights.Average(fight => fight.HeroLevel));
        var outcomes = new SortedList<int, Outcome> { [level] = new(fights) };
        foreach (var heroLevel in levelsEarly.Select(early => level - early).Where(heroLevel => heroLevel > 0))
            outcomes[heroLevel] = new(Play(battle, heroLevel));
        return outcomes;
    }

    PlayedFight[] Play(BattleData battle, int heroLevel) =>
    [
        .. Enumerable.Range(1, Accounts).AsParallel().Select(seed => SampleFight.Play(
            battle, battle.GetGearScore(0), seed % (int)ProfessionType.NumProfession, heroLevel, (uint)seed, think: true, content,
            modifiers: battle.LessonModifiers)),
    ];

    /// <returns>For each battle, below 0 for the stops of the map, and for each of its difficulties, for which players come back later.
    /// </returns>
    Dictionary<int, SortedList<int, Outcome>[]> MeasureSeasons()
    {
        var fights = levelsEarly.Prepend(0).SelectMany(
            early => OtherBattles.PlaySeasons(content, Accounts, levelsEarly: early).GroupBy(fight => fight.BattleId));
        return fights.GroupBy(battle => battle.Key).ToDictionary(battle => battle.Key, battle =>
        {
            PlayedFight[][][] byComing = [.. battle.Select(all => all.GroupBy(fight => fight.HeroLevel).OrderBy(own => own.Key)
                .Select(own => own.ToArray()).ToArray())];
            return Enumerable.Range(0, byComing[0].Length).Select(difficulty => new SortedList<int, Outcome>(
                byComing.ToDictionary(own => own[difficulty][0].HeroLevel, own => new Outcome(own[difficulty])))).ToArray();
        });
    }
}
