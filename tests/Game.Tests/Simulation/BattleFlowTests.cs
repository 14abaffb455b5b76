/*
 * Plays longer passages of a battle from one enemy to the next, through death and revival, and
 * through the altars between fights. Every test builds its own Duel and passes actions to Run one
 * after another, checking the state of the game in between. Changing enemies follows a fixed
 * course: the enemy dies, the hero's turn is ended where it is still running, the successor is
 * queued and then set. Several tests do something in the gap before the successor arrives and
 * check whether it survives the change.
 */
namespace Ostrevan.Game.Tests.Simulation;

public class BattleFlowTests
{
    [Fact]
    public void TheNextEnemyNeedsNoScriptOfItsOwn()
    {
        using var duel = new Duel(enemyCount: 2);
        var first = duel.Enemy;
        var next = duel.Instance.PuzzleCharacters[1];
        duel.Run(new BattleActionKill(first.CharacterId, duel.Hero.CharacterId, duel.Game));
        duel.Run(new PuzzleBoardActionEndTurn(duel.Hero.CharacterId, duel.Game.PuzzleBoard));
        // With the enemy dead, ending the turn starts no new one, so the count stays at the single
        // start of the battle. The second start comes only once the next enemy has been set.
        Assert.Equal(1, duel.CountExecuted<PuzzleBoardActionStartTurn>());

        duel.Run(new BattleActionQueuePlayerEnemy(next, duel.Game, -1));
        duel.Run(new BattleActionSetPlayerEnemy(duel.Game));

        Assert.Equal((next.CharacterId, duel.Hero), (duel.Enemy.CharacterId, duel.Game.ActiveCharacter));
        Assert.Equal(2, duel.CountExecuted<PuzzleBoardActionStartTurn>());
        // The game's enemy has the id of next but is a different object, so its state must be read
        // through duel.Enemy and not through the character that was queued.
        Assert.NotSame(next, duel.Enemy);
        // Setting an enemy uses up the queued one. A second attempt without queueing again
        // therefore fails instead of repeating the entrance.
        var error = Assert.Throws<InvalidOperationException>(
            () => duel.Run(new BattleActionSetPlayerEnemy(duel.Game)));
        Assert.Equal("no enemy queued!", error.Message);
    }

    /// <summary>As when thorns answer its blow.</summary>
    [Fact]
    public void NobodyGainsFromTheGemsOfAnEnemyThatFallsInItsOwnTurn()
    {
        // The enemy makes a match and destroys gems, then takes 1000 damage from its own script,
        // so it dies while its matched gems still lie locked on the board.
        var scripts = new TestScripts
        {
            ["AI/Enemy.lua"] = """
                OnDoTurn = function(_, me, foe)
                  DO_MATCH(me)
                  DESTROY_GEMS(me, { 0, 7 }, 1)
                  DEAL_DAMAGE(foe, me, 1000, DAMAGE_TYPE_ELEMENTAL, ELEMENT_ICE)
                  return false
                end
                """,
        };
        using var duel = new Duel(scripts, enemyStats: Duel.Stats(static stats => stats.Speed = 120), enemyCount: 2);
        duel.Run(new PuzzleBoardActionEndTurn(duel.Hero.CharacterId, duel.Game.PuzzleBoard));
        var matched = duel.Game.BoardState.Cast<PuzzleGemData>().Where(gem => gem.IsLockedForMatch).ToArray();
        Assert.True(duel.Enemy.IsDead);
        // Without locked gems at this point, the checks below would pass without proving anything.
        Assert.NotEmpty(matched);

        duel.Run(new BattleActionQueuePlayerEnemy(duel.Instance.PuzzleCharacters[1], duel.Game, -1));
        duel.Run(new BattleActionSetPlayerEnemy(duel.Game));

        // Gems are compared by reference because the very objects the dead enemy matched must be
        // gone, whatever replaces them. All six staged counts must be zero too, or the gems would
        // still be credited to someone.
        Assert.DoesNotContain(duel.Game.BoardState.Cast<PuzzleGemData>(), gem => matched.Any(old => ReferenceEquals(old, gem)));
        Assert.Equal(new int[6], duel.Game.GetStagedGemCounts());
    }

    /// <summary>As of poison, before a rest.</summary>
    [Fact]
    public void TheHeroKeepsTheMatchesOfEssencesAfterAnEnemyThatFellInItsOwnTurn()
    {
        // This enemy dies without touching the board, so any gem locked later can only come from
        // the hero's essences.
        var scripts = new TestScripts
        {
            ["AI/Enemy.lua"] = "OnDoTurn = function(_, me, foe) DEAL_DAMAGE(foe, me, 1000, DAMAGE_TYPE_ELEMENTAL, ELEMENT_ICE) end",
        };
        using var duel = new Duel(scripts, enemyStats: Duel.Stats(static stats => stats.Speed = 120), enemyCount: 2);
        duel.Run(new PuzzleBoardActionEndTurn(duel.Hero.CharacterId, duel.Game.PuzzleBoard));
        Assert.True(duel.Enemy.IsDead);

        duel.Run(new BattleActionShowConsumables(duel.Game));
        // Five fire essences are used between the fights, after the enemy's death and before the
        // next one is queued. They leave matched gems behind, and those have to outlast the change
        // of enemy.
        int[] essences = [.. Enumerable.Repeat((int)LiveEventData.ConsumableType.EssenceFire, 5)];
        duel.Run(new BattleActionUseConsumablesLiveEvent(essences, expectNewEnemy: true, duel.Game));
        var matched = duel.Game.BoardState.Cast<PuzzleGemData>().Where(gem => gem.IsLockedForMatch).ToArray();
        Assert.NotEmpty(matched);
        duel.Run(new BattleActionQueuePlayerEnemy(duel.Instance.PuzzleCharacters[1], duel.Game, -1));
        duel.Run(new BattleActionSetPlayerEnemy(duel.Game));

        // In contrast to the enemy's own matches, the same gems must still be locked, in the same
        // order on the board.
        Assert.Equal(matched, duel.Game.BoardState.Cast<PuzzleGemData>().Where(gem => gem.IsLockedForMatch));
    }

    /// <summary>
    /// Waiting brings the hero back with a quarter of the life, 25 of 100, and needs no revive.
    /// Paying restores all of it and uses one up.
    /// </summary>
    [Theory]
    [InlineData(BattleActionRevivePlayer.ReviveType.Time, 0, 25, 0)]
    [InlineData(BattleActionRevivePlayer.ReviveType.Paid, 1, 100, 1)]
    public void AHeroComesBack(BattleActionRevivePlayer.ReviveType type, int revives, int life, int used)
    {
        using var duel = new Duel();
        duel.Run(new BattleActionKill(duel.Hero.CharacterId, duel.Enemy.CharacterId, duel.Game));
        // No revive has been added yet, so paying fails. The attempt must leave the hero in a
        // state from which the proper revival below still works.
        Assert.Throws<InvalidOperationException>(
            () => duel.Run(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Paid, duel.Game)));

        duel.Run(new BattleActionAddPlayerRevive(revives, duel.Game));
        duel.Run(new BattleActionRevivePlayer(type, duel.Game));

        Assert.Equal((life, used), (duel.Hero.LifePoints.Current, duel.Game.PlayerRevivesUsed));
        // One turn was begun at the start of the battle and one after the revival, so the hero can
        // act again at once.
        Assert.Equal(2, duel.CountExecuted<PuzzleBoardActionDoTurn>());
    }

    /// <summary>Many fall in the very turn in which the enemy has stunned them.</summary>
    [Fact]
    public void WhoeverGetsUpHasTheirTurn()
    {
        using var duel = new Duel();
        duel.Afflict(duel.Hero, "Stun", duration: 1);
        duel.Run(new BattleActionKill(duel.Hero.CharacterId, duel.Enemy.CharacterId, duel.Game));

        duel.Run(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Time, duel.Game));

        // The revival takes away the stun and stays within turn 0. If the stun remained, the hero
        // would get up only to lose the turn.
        Assert.Equal((0, duel.Hero, false), (duel.Game.TurnCount, duel.Game.ActiveCharacter, duel.Hero.IsStunned));
    }

    [Fact]
    public void AnAltarIsTakenOnce()
    {
        using var duel = new Duel();
        // Life is lowered first so that the healing has something to restore and its effect can be
        // measured.
        duel.Hero.LifePoints.Current = 1;
        duel.Run(
            new BattleActionSetPlayerAltarChoice(duel.Game, 10, DungeonAltarType.Healing, DungeonAltarType.War));

        duel.Run(new BattleActionAltarPowerSelected(duel.Game, 10, DungeonAltarType.Healing));

        Assert.True(duel.Hero.LifePoints.Current > 1);
        // Choosing clears the offer, and this is what makes the second choice fail.
        Assert.Null(duel.Game.AvaliableAltars);
        Assert.Throws<InvalidOperationException>(
            () => duel.Run(new BattleActionAltarPowerSelected(duel.Game, 10, DungeonAltarType.Healing)));
    }

    [Fact]
    public void TheAltarOfProtectionAddsToFullArmour()
    {
        using var duel = new Duel();
        // The maxima are noted before the altar is used. The boost for level 10 goes on top of
        // full armour and resistance, so the current values end above these maxima and must not be
        // cut back to them.
        var (armor, resistance) = (duel.Hero.Armor.TotalMax, duel.Hero.Resistance.TotalMax);
        duel.Run(new BattleActionSetPlayerAltarChoice(duel.Game, 10, DungeonAltarType.Protection, DungeonAltarType.War));

        duel.Run(new BattleActionAltarPowerSelected(duel.Game, 10, DungeonAltarType.Protection));

        var added = GameVariables.GetDungeonAltarBoostAmount(DungeonAltarType.Protection, 10);
        Assert.Equal((armor + added, resistance + added), (duel.Hero.Armor.Current, duel.Hero.Resistance.Current));
    }

    /// <summary>Only what a battle begins with has a limit.</summary>
    [Fact]
    public void WhatTheAltarOfMagicGivesIsThereForTheNextEnemy()
    {
        using var duel = new Duel(enemyCount: 2);
        duel.Run(new BattleActionKill(duel.Enemy.CharacterId, duel.Hero.CharacterId, duel.Game));
        duel.Run(new PuzzleBoardActionEndTurn(duel.Hero.CharacterId, duel.Game.PuzzleBoard));
        duel.Run(new BattleActionSetPlayerAltarChoice(duel.Game, 10, DungeonAltarType.Magic, DungeonAltarType.War));
        duel.Run(new BattleActionAltarPowerSelected(duel.Game, 10, DungeonAltarType.Magic));
        // The mana is recorded after the altar and before the next enemy, so the comparison at the
        // end covers just the change of enemy.
        var mana = Array.ConvertAll(duel.Hero.SpellManaPools, pool => pool.Current);

        duel.Run(new BattleActionQueuePlayerEnemy(duel.Instance.PuzzleCharacters[1], duel.Game, -1));
        duel.Run(new BattleActionSetPlayerEnemy(duel.Game));

        // At least one pool has to stand above the cap for the start of a battle. Otherwise
        // applying that cap again would change nothing, and the equality below would prove little.
        Assert.Contains(duel.Hero.SpellManaPools, pool => pool.Value > GameVariables.Inst.CharacterStats.StartManaCap / 100);
        Assert.Equal(mana, Array.ConvertAll(duel.Hero.SpellManaPools, pool => pool.Current));
    }
}
