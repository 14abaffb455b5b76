using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

public sealed class KingdomReachTests(ServerContentFixture fixture)
{
    static GameVariables Rules => GameVariables.Inst;

    /// <summary>In the three fights that a member has, and without any help: many a kingdom has one player only.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    [InlineData(13)]
    [InlineData(18)]
    [InlineData(19)]
    public void ABossFallsToThoseWhoHaveGrownPastHim(int tier)
    {
        const int Head = 3, MostTurns = 80;
        var level = GearScoreDataManager.GetDataByDefenseTier(tier);
        var hero = Math.Min(level.Level + Head, Rules.MaxHeroLevel);
        var life = Rules.KingdomDefenseBossHealthPerTier[tier];
        var battle = DefenseBattle.Create(Rules.KingdomDefenseBossCharacterIds[0], level, environmentId: 1);
        Assert.InRange(Enumerable.Range(1, Rules.KingdomDefenseMemberEnergy).Sum(Fight), life, int.MaxValue);

        int Fight(int character)
        {
            using var host = new BattleHost(battle, level, fixture.Content, (uint)character, null, life) { AsksPlayer = true };
            var game = host.Join(memberId: 1, "Hero", SampleHeroes.Create(character, hero), GameplayType.ActionPoints);
            var player = new AutoPlayer(game, (uint)character, true);
            while (host.IsVictory == null && !game.PlayerCharacter.IsDead && game.PlayerCharacter.TurnsTaken < MostTurns)
            {
                host.Do(game.QueuedEnemyCharacters.Count > 0 ? new BattleActionSetPlayerEnemy(game) : player.NextMove()!);
                host.Advance(game);
            }
            return life - Math.Max(0, game.EnemyCharacter.LifePoints.Current);
        }
    }
}
