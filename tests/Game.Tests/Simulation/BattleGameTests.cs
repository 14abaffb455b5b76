/*
 * Tests a single battle game together with the Lua scripts of its rules, characters, spells and
 * status effects. A test first writes script texts into scripts under their paths, then lets Join
 * create the game, and finally plays actions through battle. Character ids are given out in order
 * of arrival from 666, so the hero is 667 against one enemy and 668 against two. Scripts report by
 * appending to the global log, and battle.Log returns that text and empties it. Where only the
 * reaction matters, a method of the game is called directly and battle.Waiting names the actions
 * it has queued.
 */
namespace Ostrevan.Game.Tests.Simulation;

public sealed class BattleGameTests : IDisposable
{
    readonly TestScripts scripts = new();
    readonly TestBattle battle;

    /// <summary>
    /// The battle holds on to the same scripts object that the tests fill later, so entries added
    /// before Join are found when the game loads them.
    /// </summary>
    public BattleGameTests() => battle = new TestBattle(scripts);

    public void Dispose() => battle.Dispose();

    BattleGame Join(params int[] spells)
    {
        // An enemy is added only when the test has brought none, and before the hero, which keeps
        // the ids at 666 and 667. Tests that need particular or several enemies call AddEnemy
        // themselves first.
        if (battle.Instance.PuzzleCharacters.Count == 0) battle.AddEnemy();
        return battle.Join(1, TestBattle.Hero(spells));
    }

    /// <summary>Plays the first possible swap and ends the turn.</summary>
    static void PlayTurn(TestBattle battle)
    {
        // The battle is a parameter, hiding the field of the same name, so that a mirror can be
        // played in the same way. Taking the first possible move makes equal boards play equally.
        // Ending the turn also lets the enemy act, so each call advances the battle by two turns.
        var game = (BattleGame)battle.Instance.PuzzleGames[0]!;
        var move = game.PuzzleBoard.GetPossibleMatches(false)[0];
        battle.Instance.QueueAction(
            new PuzzleBoardActionSwapGems(
                game.ActiveCharacterId, game.PuzzleBoard, move.ToMatchGemLocation, move.OriginBoardLocation));
        battle.Play(new PuzzleBoardActionEndTurn(game.ActiveCharacterId, game.PuzzleBoard));
    }

    void Kill(BattleGame game, PuzzleCharacter target) =>
        battle.Play(new BattleActionKill(target.CharacterId, game.PlayerCharacter.CharacterId, game));

    [Fact]
    public void TheHeroBeginsAndTheEnemyFollows()
    {
        // The texts are fields of a Lua table, which is why functions are separated by commas.
        // Returning true from OnDoTurn ends the enemy's turn.
        scripts["AI/Enemy.lua"] =
            """
            OnStartTurn = function(_, me, turn) log = log .. 'turn ' .. turn .. ' ' end,
            OnDoTurn = function(_, me, foe) log = log .. me .. ' hits ' .. foe .. ' ' return true end
            """;
        var game = Join();
        battle.Instance.PopAllActions();
        // Turn 0 belongs to the hero, and the enemy's script has not been called at all yet.
        Assert.Equal((0, 667), (game.TurnCount, game.ActiveCharacterId));
        Assert.Equal("", battle.Log(game));

        battle.Play(new PuzzleBoardActionEndTurn(667, game.PuzzleBoard));

        Assert.Equal("turn 1 666 hits 667 ", battle.Log(game));
        // Ending turn 0 plays the whole of turn 1 for the enemy and stops at turn 2, where the
        // hero waits for input.
        Assert.Equal((2, game.PlayerCharacter), (game.TurnCount, game.ActiveCharacter));
        Assert.Equal(3, game.PuzzleBoard.MoveCounters[667]);
    }

    [Fact]
    public void ABattleBeginsOnceForEverybody()
    {
        // Hero and enemy share this text, so the log shows the order of the calls: the hero's two
        // hooks, then the enemy's two, then the rules. The count is that of the opponents, 2 for
        // the hero and 1 for the enemy.
        const string Entrance =
            """
            OnStartBattle = function(_, me, foe, count, last) log = log .. me .. ' meets ' .. foe .. ' of ' .. count
              .. (last and ', the last. ' or '. ') end,
            OnEnemyEntered = function(_, me, foe) log = log .. me .. ' sees ' .. foe .. '. ' end
            """;
        scripts["Monster Abilities/Hero.lua"] = Entrance;
        scripts["Monster Abilities/Enemy.lua"] = Entrance;
        scripts["Rules.lua"] = "OnEnemySpawns = function(_, id) log = log .. id .. ' spawns. ' end";
        battle.AddEnemy();
        battle.AddEnemy();
        var game = Join();

        battle.Instance.PopAllActions();

        Assert.Equal(
            "668 meets 666 of 2. 668 sees 666. 666 meets 668 of 1. 666 sees 668. 666 spawns. ", battle.Log(game));
        // Starting another turn must not announce the battle again; the log was emptied by the
        // check before.
        battle.Play(new PuzzleBoardActionStartTurn(668, game.PuzzleBoard));
        Assert.Equal("", battle.Log(game));
    }

    [Fact]
    public void StatsAreWhatAllScriptsAddToTheBase()
    {
        // The scripts are asked in two rounds: all additions come first and the doublings
        // afterwards. Were each script finished before the next, the armour would be ((50 + 10) *
        // 2 + 10) * 2 = 260 instead of 280.
        const string Modifier =
            """
            OnQueryStatModifiers = function(_, _, stats) stats.Armor = stats.Armor + 10 return stats end,
            OnPostQueryStatModifiers = function(_, _, stats) stats.Armor = stats.Armor * 2 return stats end
            """;
        scripts["Monster Abilities/Hero.lua"] = Modifier;
        scripts["AI/Hero.lua"] = Modifier;
        scripts.AddStatusEffect("Shell", Modifier);
        var game = Join();
        var hero = game.PlayerCharacter;

        // 50 and twice 10 are doubled twice.
        Assert.Equal((280, 280), (hero.Stats.Armor, hero.Armor.Current));

        // The effect raises the maximum to 370, but the current armour stays at 280, since a
        // higher limit does not fill itself.
        battle.Play(
            new BattleActionCauseStatusEffect(667, "Shell", 3, 667, 1, game, ElementType.None, canCleanse: true));

        // One more 10 is doubled too; in the end the effect doubles the base alone.
        Assert.Equal((80 * 4 + 50, 280), (hero.Stats.Armor, hero.Armor.Current));
        // The modifiers work on the queried stats only. If they were written back into the
        // progress, each query would add them again.
        Assert.Equal(50, hero.CharacterProgress!.CurrentStats!.Armor);
    }

    [Theory]
    [InlineData("return { mana[1] * 2, 0 }", 8, 0)]
    [InlineData("mana[2] = mana[2] + 50 return mana", 4, 9)]
    public void ScriptsDecideWhatManaArrives(string change, params int[] expected)
    {
        scripts["Monster Abilities/Hero.lua"] = $"OnReceiveMana = function(_, _, mana) {change} end";
        var hero = Join(200000, 200002).PlayerCharacter;
        // What the script returns replaces the incoming 4 and 3, whether it is a new table or the
        // changed one. In the second case 3 + 50 = 53 is offered to the second spell, but its pool
        // ends at 9.
        hero.ApplyMana([4, 3]);
        Assert.Equal(expected, hero.SpellManaPools.Select(pool => pool.Current));
    }

    [Fact]
    public void EffectsLastUntilTheOtherCharacterHasHadItsTurns()
    {
        // The script of the effect is empty, so it is the game itself that makes a stunned
        // character miss its turn.
        scripts.AddStatusEffect("Stun", "");
        var game = Join();
        battle.Instance.PopAllActions();
        battle.Play(
            new BattleActionCauseStatusEffect(666, "Stun", 1, 667, 1, game, ElementType.None, canCleanse: true));

        battle.Play(new PuzzleBoardActionEndTurn(667, game.PuzzleBoard));

        // The enemy's turn 1 has passed without being taken, and this one missed turn has used up
        // the duration of 1. Otherwise the enemy would stay stunned in turn 3.
        Assert.Equal((2, 667), (game.TurnCount, game.ActiveCharacterId));
        Assert.Equal(0, game.EnemyCharacter.TurnsTaken);
        Assert.False(game.EnemyCharacter.IsStunned);
    }

    [Fact]
    public void ABoardWithoutMovesCostsBothSidesTheirMana()
    {
        // Both sides need a spell, because mana can only be held in the pool of one. Adding the
        // enemy here keeps Join from adding its own.
        battle.AddEnemy(TestBattle.Enemy(200000));
        var game = Join(200002);
        battle.Instance.PopAllActions();
        game.PlayerCharacter.ApplyManaToAllSpells(5);
        game.EnemyCharacter.ApplyManaToAllSpells(5);

        // The call only queues the new board and one drain for each character. The mana is still
        // there until the actions are played.
        game.OnNoPossibleMatchesRemaining();
        Assert.Equal(
            ["PuzzleBoardActionDestroyGems", "BattleActionManaDrain", "BattleActionManaDrain"], battle.Waiting());
        battle.Instance.PopAllActions();

        Assert.Equal(0, game.PlayerCharacter.SpellManaPools[0].Current);
        Assert.Equal(0, game.EnemyCharacter.SpellManaPools[0].Current);
    }

    [Theory]
    [InlineData("Row", 3, -1, "BattleActionCauseStatusEffect")]
    [InlineData("Column", -1, 3)]
    public void WholeLinesReachTheRulesAndBothCharacters(string hook, int row, int column, params string[] actions)
    {
        scripts["Rules.lua"] = $"OnMatch{hook} = function() log = log .. 'rules ' end";
        scripts["Monster Abilities/Hero.lua"] = $"OnMatch{hook} = function() log = log .. 'hero ' end";
        scripts["Monster Abilities/Enemy.lua"] = $"OnOpponentMatch{hook} = function() log = log .. 'enemy ' end";
        var game = Join();
        battle.Instance.PopAllActions();

        // An index of -1 means that no line of that kind was completed. The hooks run at once, in
        // the order rules, hero, enemy. A row also queues a status effect, while a column queues
        // nothing.
        game.OnMatchMade(1, new MatchData { CompleteRowIndex = row, CompleteColumnIndex = column }, new());

        Assert.Equal("rules hero enemy ", battle.Log(game));
        Assert.Equal(actions, battle.Waiting());
    }

    [Fact]
    public void BothSidesCanRaiseABigGem()
    {
        scripts["Monster Abilities/Hero.lua"] = "OnPrecreateBigGem = function(_, _, _, _, level) return level + 1 end";
        scripts["Monster Abilities/Enemy.lua"] =
            "OnOpponentPrecreateBigGem = function(_, _, _, _, level) return level * 2 end";
        var game = Join();
        // The hero's script comes first: 2 + 1 = 3, which the enemy doubles to 6. In the reverse
        // order the result would be 2 * 2 + 1 = 5.
        Assert.Equal(6, game.OnPrecreateBigGem(0, GemColor.Red, 2));
    }

    [Fact]
    public void TheNextEnemyComesWhenOneIsDead()
    {
        // The hero reacts only to 667, the second enemy. That enemy's script can log the lost gems
        // only if it is already loaded when its entrance is announced.
        scripts["Monster Abilities/Hero.lua"] =
            "OnEnemyEntered = function(_, me, foe) if foe == 667 then DESTROY_GEMS(me, { 1, 2 }, 1) end end";
        scripts["Monster Abilities/Enemy.lua"] =
            "OnOpponentDestroyGems = function(_, me, ids) log = log .. me .. ' loses ' .. #ids .. ' gems' end";
        battle.AddEnemy();
        var next = battle.AddEnemy();
        var game = Join();
        battle.Instance.PopAllActions();

        Kill(game, game.EnemyCharacter);
        battle.Play(new PuzzleBoardActionEndTurn(668, game.PuzzleBoard));
        Assert.Equal((1, 1, 1), (game.EnemyKillCount, game.TurnCount, battle.Instance.GetNumEnemiesRemaining()));
        // The enemy is dead in both checks; what turns the answer from true to false is the -1
        // written into MemberEnemyCharacterIds.
        Assert.True(game.ShouldGameFinish());
        battle.Instance.MemberEnemyCharacterIds[1] = -1;
        Assert.False(game.ShouldGameFinish());

        battle.Instance.QueueAction(new BattleActionQueuePlayerEnemy(next, game, -1));
        battle.Play(new BattleActionSetPlayerEnemy(game));

        Assert.Equal("667 loses 2 gems", battle.Log(game));
        Assert.Equal((667, 668), (game.EnemyCharacter.CharacterId, game.ActiveCharacterId));
        // Both enemies use the same path, and still the script of the first is released when the
        // second takes its place.
        Assert.Contains("Monster Abilities/Enemy.lua", scripts.Unloaded);
        Assert.False(game.ShouldGameFinish());
    }

    [Fact]
    public void ADeadHeroWaitsForARevive()
    {
        var game = Join();
        battle.Instance.PopAllActions();
        Kill(game, game.PlayerCharacter);
        // Starting a turn does nothing while the hero is dead, so the turn count stays at 0.
        battle.Play(new PuzzleBoardActionStartTurn(667, game.PuzzleBoard));
        Assert.Equal((0, 1), (game.TurnCount, game.DeathCount));
        Assert.Equal(
            "No revives available! 0/0 revives used for MemberId: 1",
            Assert.Throws<InvalidOperationException>(() => game.RevivePlayer(useRevive: true)).Message);

        game.AddPlayerRevives(1);
        // Using a revive restores all 1000 life and is counted. Without one the life is set to a
        // quarter, 250, even though the hero is alive by then, and the count does not change.
        game.RevivePlayer(useRevive: true);
        Assert.Equal((1000, 1), (game.PlayerCharacter.LifePoints.Current, game.PlayerRevivesUsed));
        game.RevivePlayer(useRevive: false);
        Assert.Equal((250, 1), (game.PlayerCharacter.LifePoints.Current, game.PlayerRevivesUsed));
    }

    /// <summary>
    /// With equal times one death is not enough but two are, and a second time 4,500 later turns
    /// the answer back to false. The last case has times beyond the range of an int, so the
    /// calculation must be carried out in long.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, false)]
    [InlineData(1, 10000, 10000, false)]
    [InlineData(2, 10000, 10000, true)]
    [InlineData(2, 10000, 14500, false)]
    [InlineData(1000000, 10000, 4999000000, true)]
    public void TheGameIsOverWhenTheNextReviveComesTooLate(int deaths, long lastDeath, long otherDeath, bool expected)
    {
        var game = Join();
        for (var i = 0; i < deaths; i++) game.RegisterPlayerDeath(lastDeath);
        Assert.Equal(expected, game.IsGameOverPending(otherDeath));
    }

    [Fact]
    public void OneAltarChoiceIsOfferedAtATime()
    {
        var game = Join();
        // There has to be an offer before it can be cleared, and it must be cleared before another
        // is made. The null case comes last, when no offer is open, so that its exception cannot
        // be mistaken for the one about a pending choice.
        Assert.Throws<InvalidOperationException>(game.ClearAvailableAltars);
        game.UpdateAvailableAltars([DungeonAltarType.War, DungeonAltarType.Magic]);
        Assert.Throws<InvalidOperationException>(() => game.UpdateAvailableAltars([DungeonAltarType.War]));
        game.ClearAvailableAltars();
        Assert.Null(game.AvaliableAltars);
        Assert.Throws<ArgumentNullException>(() => game.UpdateAvailableAltars(null));
    }

    [Fact]
    public void ABattlePackedInTheMiddleGoesOnTheSameElsewhere()
    {
        // The enemy makes a match and returns false to be asked again, until no more than one
        // action point is left. Then it attacks, sets the hero on fire and ends its turn, so that
        // board, characters and effects all change.
        scripts["AI/Enemy.lua"] =
            """
            OnDoTurn = function(_, me, foe)
              if AP_REMAINING(me) > 1 then DO_MATCH(me) return false end
              DO_WEAPON_ATTACK(me, foe)
              CAUSE_STATUS_EFFECT(foe, 'Burn', 2, me, 1)
              return true
            end
            """;
        scripts["Spells/Ember.lua"] = "IsSpellCastLegal = function() return true end";
        scripts.AddStatusEffect(
            "Burn", "OnStartTurn = function(_, me) DEAL_DAMAGE(me, me, 3, DAMAGE_TYPE_TRUE, ELEMENT_FIRE) end");
        scripts.AddStatusEffect("Stun", "");
        battle.AddEnemy(TestBattle.Enemy(200002));
        var game = Join(200000, 200001);
        game.UpdateAvailableAltars([DungeonAltarType.War]);
        game.AddPlayerRevives(2);
        battle.Instance.PopAllActions();
        PlayTurn(battle);
        // The mirror is built from the running battle after the first round, with altars on offer,
        // revives in stock and a burning hero. Whatever is not packed would be missing from it.
        using var mirror = new TestBattle(battle);

        for (var turn = 0; turn < 10; turn++)
        {
            // Comparing before each round names the first turn at which the two drift apart,
            // instead of only showing a difference at the end.
            Assert.True(battle.Packed().DataEquals(mirror.Packed()), $"They differ before turn {turn}.");
            PlayTurn(battle);
            PlayTurn(mirror);
        }

        var copy = (BattleGame)mirror.Instance.PuzzleGames[0]!;
        // One round before the copy and ten after it, at two turns each, make 22. The lower life
        // and armour confirm that real blows were exchanged and the battles did not merely stay
        // equal by standing still.
        Assert.Equal((22, 2, "Hero 1"), (copy.TurnCount, copy.PlayerRevivesAvailable, copy.PlayerCharacter.Name));
        Assert.Equal([DungeonAltarType.War], copy.AvaliableAltars);
        Assert.True(copy.PlayerCharacter.LifePoints.Current < 1000 && copy.EnemyCharacter.Armor.Current < 50);
        Assert.Equal(ElementType.Fire, copy.BattleModifierElement);
    }

    [Fact]
    public void SlowScriptsHoldTheGameUntilAllHaveArrived()
    {
        // Slow scripts are held back until Deliver is called, so Join returns a game that is not
        // ready. This has to be set before joining, which is when the scripts are requested.
        scripts.IsSlow = true;
        scripts["Monster Abilities/Hero.lua"] =
            "OnQueryStatModifiers = function(_, _, stats) stats.Armor = 70 return stats end";
        var game = Join(200000, 200002);
        Assert.False(game.CharacterLuaLoaded || game.PuzzleBoard.Initialised);

        scripts.Deliver();

        Assert.True(game.CharacterLuaLoaded && game.PuzzleBoard.Initialised);
        // An armour of 70 comes from the hero's script, so the stats were worked out after its
        // arrival and not from the base value alone.
        Assert.Equal(70, game.PlayerCharacter.Armor.Current);
    }

    [Fact]
    public void ScriptsThatArriveAfterTheGameAreDropped()
    {
        scripts.IsSlow = true;
        var game = Join(200000);
        // The game is ended while its scripts are still on their way. Their late arrival must not
        // initialise the board or mark anything as loaded.
        battle.Instance.CleanUpGames();

        scripts.Deliver();

        Assert.False(game.IsLuaLoaded || game.PuzzleBoard.Initialised || game.CharacterLuaLoaded);

        // The hero's next battle asks for them again.
        Assert.Equal("", game.PlayerCharacter.CharacterProgress!.Spells![0].LoadedLuaPath);
    }

    [Fact]
    public void ADisposedGameLetsGoOfItsScripts()
    {
        scripts.AddStatusEffect("Burn", "");
        var game = Join(200000);
        battle.Instance.CleanUpGames();
        // Each path must be released just once, including that of the hero's spell. Sorting makes
        // the check independent of the order in which the game lets go of them.
        Assert.Equal(
            ["AI/Enemy.lua", "AI/Hero.lua", "Monster Abilities/Enemy.lua", "Monster Abilities/Hero.lua", "Rules.lua",
             "Spells/Frost.lua"],
            scripts.Unloaded.Order());
        Assert.Empty(game.LoadedStatusEffectLuaObjects);
    }
}
