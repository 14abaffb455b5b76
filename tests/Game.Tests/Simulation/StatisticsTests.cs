namespace Ostrevan.Game.Tests.Simulation;

public class StatisticsTests
{
    static PuzzleBoardActionSwapGems Swap(PuzzleGame game, int characterId)
    {
        var move = game.PuzzleBoard.GetPossibleMatches(false)[0];
        return new PuzzleBoardActionSwapGems(
            characterId, game.PuzzleBoard, move.ToMatchGemLocation, move.OriginBoardLocation);
    }

    [Fact]
    public void ABattleIsSummedUpForOneMember()
    {
        using var duel = new Duel(enemyStats: Duel.Stats(stats => stats.Vitality = 100));
        var hero = duel.Hero.CharacterId;
        var game = duel.Game;
        duel.Hero.FillAllManaPools();
        foreach (var spell in new[] { 0, 3 })
            duel.Run(new BattleActionCastSpell(game, hero, spell, duel.Enemy.CharacterId, null));
        duel.Afflict(duel.Enemy, "Stun", duration: 1);
        var swap = duel.Run(Swap(game, hero));
        duel.Run(new PuzzleBoardActionEndTurn(hero, game.PuzzleBoard, null, true, 2, playerSkipped: true));

        var record = new BattleGameCompleteData(duel.Instance, game);

        Assert.Equal(29, record.Count);
        Assert.Equal(("totalGemsLinked", "spellsCastPerManaSource"), (record.Keys.First(), record.Keys.Last()));
        Assert.Equal([1, 0, 0, 0, 0, 0, 1], record.SpellsCastPerManaSource);
        Assert.Equal(record["totalGemsLinked"], swap.LockedGemIds!.Count);
        Assert.True(record.GemsDestroyedPerColor!.Sum() >= 3);
        Assert.Equal(1000 - duel.Enemy.LifePoints.Current, record["totalDamageDealt"]);
        (string Key, object Value)[] expected =
        [
            ("totalSkillsUsed", 2), ("totalUltimatesUsed", 1), ("totalUltimateChargesUsed", 1), ("totalStuns", 1),
            ("totalPlayerTurns", 2), ("totalTurnsSkipped", 1), ("totalAPUsed", 1), ("battleSpeed", 2f),
            ("autoBattleEnabled", true), ("averageFramerate", 0f), ("totalDamageTaken", 0),
        ];
        Assert.All(expected, entry => Assert.Equal(entry.Value, record[entry.Key]));
    }

    [Fact]
    public void AMinigameStartsTurnAfterTurn()
    {
        var luaManager = new LuaManager();
        var instance = new MinigameInstance(
            new MinigameData(), luaManager, new TestScripts(), "Lockpick.lua",
            PuzzleInstance.MultiplayerModeType.SinglePlayer, 1);
        var action = new MinigameInstanceAction_CreateMinigameGame(
            instance, 5, 1, "Member", null, GameVariables.Inst.GetDefaultGameplayBoardData(GameplayType.ActionPoints),
            new PlayerSocialData("Member", 0));
        instance.QueueAction(action);
        instance.PopAllActions();
        var game = action.MinigameGame!;

        for (var turn = 1; turn <= 3; turn++)
        {
            instance.QueueAction(Swap(game, game.ActiveCharacterId));
            instance.QueueAction(new PuzzleBoardActionEndTurn(game.ActiveCharacterId, game.PuzzleBoard));
            instance.PopAllActions();
            Assert.Equal(turn, game.TurnCount);
        }

        var record = new MinigameGameCompleteData(instance, game);
        Assert.Equal((23, 4, 3), (record.Count, record["totalPlayerTurns"], record["totalAPUsed"]));
        Assert.True((int)record["totalGemMatches"] >= 3);
        instance.CleanUpGames();
        luaManager.CleanUp();
    }
}
