using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The server's side of a battle of several players.</summary>
public sealed class PartyBattleTests(ServerContentFixture fixture)
{
    const int Level = 12, Skirmish = 400003;

    /// <summary>Poison bites the hero as soon as the next enemy steps up, and nobody is asked for that any more.</summary>
    [Fact]
    public void WhatOneBoardSeesWhileAllBeginAnewReachesTheOthers()
    {
        using var battle = Begin(GameplayType.ActionPoints);
        var fighter = battle.Fighters[0];
        var game = battle.Fighters[0].Game;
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

    /// <summary>Somebody plays against the clock, and the window is closed in the middle of a turn.</summary>
    [Fact]
    public void WhoComesBackHasTimeForTheNextMove()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        using var battle = Begin(GameplayType.Timer);
        var fighter = battle.Fighters[0];
        var restarts = 0;
        var player = new AutoPlayer(fighter.Game, seed: 1);
        for (var move = 1; move <= 3; move++)
        {
            battle.Welcome(fighter);
            fighter.Listen(_ => { }, () => restarts++);
            battle.Play(fighter, player.NextMove()!);
            Assert.Equal(move, fighter.Game.PuzzleBoard.MoveCounters[fighter.Game.PlayerCharacter.CharacterId]);
            clock.Lead += TimeSpan.FromSeconds(20);
        }
        Assert.Equal(2, restarts);
    }

    PartyBattle Begin(GameplayType gameplay)
    {
        var skirmish = DataManager<BattleData>.Get(Skirmish)!;
        var level = GearScoreDataManager.GetDataByLevel(Level);
        var battle = new PartyBattle(skirmish, level, fixture.Content, seed: 7, partySize: 2);
        for (var hero = 0; hero < 2; hero++)
            battle.Join(hero + 1, "Hero", SampleHeroes.Create(hero, Level), gameplay, new BattlePlan(), isReal: true);
        battle.BeginAnew();
        return battle;
    }
}
