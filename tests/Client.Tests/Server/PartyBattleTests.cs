using Ostrevan.Server.Battles;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The server's side of a battle of several players.</summary>
public sealed class PartyBattleTests(ServerContentFixture fixture)
{
    const int Level = 12, Skirmish = 400003;

    /// <summary>Poison bites the hero as soon as the next enemy steps up, and nobody is asked for that any more.</summary>
    [Fact]
    public void WhatOneBoardSeesWhileAllBeginAnewReachesTheOthers()
    {
        var skirmish = DataManager<BattleData>.Get(Skirmish)!;
        using var battle = new PartyBattle(skirmish, GearScoreDataManager.GetDataByLevel(Level), fixture.Content, seed: 7, partySize: 2);
        for (var hero = 0; hero < 2; hero++)
            battle.Join(hero + 1, "Hero", SampleHeroes.Create(hero, Level), GameplayType.ActionPoints, new BattlePlan(), isReal: true);
        battle.BeginAnew();
        var (fighter, game) = (battle.Fighters[0], battle.Fighters[0].Game);
        var id = game.PlayerCharacter.CharacterId;
        battle.Instance.QueueAction(new BattleActionCauseStatusEffect(
            id, "Poison", 9, id, 20, game, ElementType.None, canCleanse: true));
        battle.Play(fighter, new BattleCheatKill(game.EnemyCharacter.CharacterId, id, game), mayCheat: true);
        Assert.Single(game.QueuedEnemyCharacters);

        battle.BeginAnew();
        var life = fighter.Game.PlayerCharacter.LifePoints;
        Assert.True(life.Current < life.TotalMax);
        Assert.All(battle.Fighters, other => Assert.Empty(other.Game.SequencedPuzzleGameActions));
    }
}
