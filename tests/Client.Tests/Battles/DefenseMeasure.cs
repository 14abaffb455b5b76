using Ostrevan.Server;
using Ostrevan.Server.Battles;
using static Ostrevan.Client.Tests.Battles.FightMeasure;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Kingdoms' defences. Each member has a few fights against the same boss, and nobody has to fell them alone: whoever earns the
/// whole share has won.</summary>
sealed class DefenseMeasure(ServerContent content)
{
    const int Members = 27;

    /// <summary>Heroes of other levels than the boss come, too.</summary>
    static readonly int[] levelsAway = [-4, -2, 0, 2, 4];

    static GameVariables Rules => GameVariables.Inst;

    public void Measure(MeasuredScores scores) =>
        scores.Defenses = SettledScores.Fall(Enumerable.Range(0, Rules.KingdomDefenseMaxTier).Select(tier => new SortedList<int, Outcome>(
            FindLevels(tier).ToDictionary(heroLevel => heroLevel, heroLevel => new Outcome(Play(tier, heroLevel, Members, seed: 1))))));

    public static IEnumerable<int> FindLevels(int tier) => levelsAway
        .Select(away => Math.Clamp(Rules.KingdomDefenseBossLevelPerTier[tier] + away, 1, Rules.MaxHeroLevel)).Distinct();

    /// <returns>For each member how all their fights have ended.</returns>
    public PlayedFight[] Play(int tier, int heroLevel, int members, int seed)
    {
        var needed = Rules.KingdomDefenseSilverGoldRequirementsPerTier[tier][^1];
        var told = MeasuredScores.OfDefense(tier, heroLevel).GearScore;
        return
        [
            .. Enumerable.Range(0, members).AsParallel().AsOrdered().Select(member =>
            {
                var first = seed + member * Rules.KingdomDefenseMemberEnergy;
                var fights = Enumerable.Range(first, Rules.KingdomDefenseMemberEnergy)
                    .Select(luck => Fight(tier, heroLevel, member, (uint)luck)).ToArray();
                var damage = fights.Sum(fight => fight.Damage);
                return fights[^1].Fight with
                {
                    EnemyGearScore = told, IsVictory = damage >= needed, LifeLeft = Math.Max(0, 1 - needed / Math.Max(1f, damage)),
                };
            }),
        ];
    }

    (PlayedFight Fight, int Damage) Fight(int tier, int heroLevel, int member, uint seed)
    {
        var level = GearScoreDataManager.GetDataByDefenseTier(tier);
        var life = Rules.KingdomDefenseBossHealthPerTier[tier];
        var damage = 0;
        var fight = SampleFight.Play(
            DefenseBattle.Create(Rules.KingdomDefenseBossCharacterIds[0], level, environmentId: 1), level,
            member % (int)ProfessionType.NumProfession, heroLevel, seed, think: true, content, enemyLife: life,
            watch: game => damage = life - game.EnemyCharacter.LifePoints.Current);
        return (fight, damage);
    }
}
