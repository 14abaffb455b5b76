using Ostrevan.Server;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Fights of one kind whose difficulty the player chooses.</summary>
/// <param name="Prepare">The battle as it is fought at a level.</param>
/// <param name="Tell">What players read at a level of the enemies and of the hero.</param>
sealed record MeasuredChoice(
    BattleData[] Battles, Func<BattleData, GearScoreData, BattleData> Prepare, Func<GearScoreData, int, EnemyGear> Tell)
{
    public static MeasuredChoice Skirmishes => new(
        ChosenFights.Skirmishes, ChosenFights.Match,
        (level, heroLevel) => MeasuredScores.OfChoice(BattleData.Type.Skirmish, level, heroLevel));

    public static MeasuredChoice Dungeons => new(
        ChosenFights.Dungeons, ChosenFights.Match,
        (level, heroLevel) => MeasuredScores.OfChoice(BattleData.Type.Dungeon, level, heroLevel));

    /// <summary>They are as hard as skirmishes.</summary>
    public static MeasuredChoice Hunts => Skirmishes with { Battles = ChosenFights.Hunts, Tell = MeasuredScores.OfHunt };

    /// <summary>They are told as those of the story.</summary>
    public static MeasuredChoice SeasonSkirmishes =>
        Skirmishes with { Battles = [.. ChosenFights.OfSeasons.Where(battle => !battle.IsDungeon)] };

    public static MeasuredChoice SeasonDungeons =>
        Dungeons with { Battles = [.. ChosenFights.OfSeasons.Where(battle => battle.IsDungeon)] };

    /// <summary>By one kind of hero after the other, who think.</summary>
    /// <param name="first">With another one all goes another way.</param>
    public PlayedFight[] Play(int difficulty, int heroLevel, int times, int first, ServerContent content)
    {
        var level = GearScoreDataManager.GetDataByDifficultyIndex(difficulty, heroLevel);
        return [.. Enumerable.Range(first, times).AsParallel().Select(place => SampleFight.Play(
            Prepare(Battles[place % Battles.Length], level), level,
            place / Battles.Length % (int)ProfessionType.NumProfession, heroLevel, (uint)place + 1, think: true, content))];
    }
}
