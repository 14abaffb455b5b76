using Ostrevan.Server;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Events;
using static Ostrevan.Client.Tests.Battles.FightMeasure;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Live events: one battle after the other, each against stronger enemies, with the wounds of the last one.</summary>
sealed class EventMeasure(ServerContent content)
{
    const int Climbers = 27;

    /// <summary>Hardly anybody has opened live events sooner.</summary>
    const int FirstLevel = 5;

    /// <summary>From the first of a tier on. The player's best hero chooses it, and another one may fight.</summary>
    static readonly int[] levelsAway = [-5, -2, 0, 2, 4];

    static GameVariables.LiveEventVariables Rules => GameVariables.Inst.LiveEvent;

    public static LiveEventData[] FindEvents(ServerContent content) => new LiveEventSchedule(content).Events;

    public void Measure(MeasuredScores scores)
    {
        scores.Events = [];
        foreach (var liveEvent in FindEvents(content))
            scores.Events[liveEvent.BattleId] = [.. Enumerable.Range(0, Rules.NumTiers).Select(tier => Measure(liveEvent, tier))];
    }

    SortedList<int, int>[] Measure(LiveEventData liveEvent, int tier)
    {
        var first = Math.Max(FirstLevel, Rules.TierLevelRequirements[tier]);
        var heroLevels = levelsAway.Select(away => Math.Clamp(first + away, 1, GameVariables.Inst.MaxHeroLevel)).Distinct();
        var climbs = heroLevels.ToDictionary(heroLevel => heroLevel, heroLevel =>
            Climb(liveEvent, tier, heroLevel, Climbers, seed: 1).Select(fights => new Outcome(fights)).ToArray());
        return SettledScores.Fall(Enumerable.Range(0, climbs.Values.Max(climb => climb.Length)).Select(won =>
            new SortedList<int, Outcome>(climbs.ToDictionary(climb => climb.Key, climb => climb.Value.ClampedGet(won)))));
    }

    /// <returns>For each battle, until most fall: from there on it is only harder.</returns>
    public IEnumerable<PlayedFight[]> Climb(LiveEventData liveEvent, int tier, int heroLevel, int climbers, int seed)
    {
        var battle = DataManager<BattleData>.Get(liveEvent.BattleId)!;
        float[] lives = [1];
        for (var won = 0; (won == 0 || 2 * lives.Length > climbers) && won <= Rules.StartingLevelIncreasePerBattlesWonMax; won++)
        {
            var level = battle.GetGearScoreForLiveEvent(liveEvent, tier, won);
            var told = MeasuredScores.OfLiveEvent(liveEvent, tier, won, heroLevel).GearScore;
            PlayedFight[] fights =
            [
                .. Enumerable.Range(0, climbers).AsParallel().AsOrdered().Select(climber => SampleFight.Play(
                    battle, level, climber % (int)ProfessionType.NumProfession, heroLevel, (uint)(seed + won * climbers + climber),
                    think: true, content, liveEvent, life: lives[climber % lives.Length]) with { EnemyGearScore = told }),
            ];
            yield return fights;
            // Who falls begins anew: the next battle is for the others.
            lives = [.. fights.Where(fight => fight.IsVictory).Select(fight => fight.LifeLeft)];
        }
    }
}
