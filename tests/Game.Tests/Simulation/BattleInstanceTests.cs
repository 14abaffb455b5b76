/*
 * Checks how a battle shared by several members hands out its enemies, keeps the members' copies
 * of an enemy in step with the shared one, and packs itself for a mirror. Enemies are added before
 * members join, since a battle without enemies refuses a join. Character ids count up from 666 in
 * the order of adding and joining, and the expected ids rest on that order. Actions run through
 * battle.Play, and results are read from Instance or from the games that Join returned.
 */
namespace Ostrevan.Game.Tests.Simulation;

public sealed class BattleInstanceTests : IDisposable
{
    readonly TestBattle battle = new();

    public void Dispose() => battle.Dispose();

    BattleInstance Instance => battle.Instance;

    /// <summary>
    /// With two enemies, 666 and 667, the third member finds none free and shares 666 with the
    /// first. The players' ids carry on from the enemies', 668 to 670.
    /// </summary>
    [Fact]
    public void MembersTakeTheEnemiesInTurn()
    {
        battle.AddEnemy();
        battle.AddEnemy();

        BattleGame[] games = [battle.Join(1), battle.Join(2), battle.Join(3)];

        Assert.Equal([666, 667, 666], games.Select(game => game.EnemyCharacter.CharacterId));
        Assert.Equal([668, 669, 670], games.Select(game => game.PlayerCharacter.CharacterId));
        Assert.Equal([666, 667, 666], Instance.MemberEnemyCharacterIds.Values);
        Assert.Same(games[1].PlayerCharacter, Instance.GetCharacter(669));
        // An enemy's id leads to the shared character in PuzzleCharacters, not to the copy that a
        // member fights.
        Assert.Same(Instance.PuzzleCharacters[0], Instance.GetCharacter(666));
        Assert.Equal("Unknown character id: 9", MessageOf(() => Instance.GetCharacter(9)));
        Assert.Equal("already in game?", MessageOf(() => battle.Join(2)));
    }

    [Fact]
    public void ABattleWithoutEnemiesCannotBeJoined() =>
        Assert.Throws<InvalidOperationException>(() => battle.Join());

    [Fact]
    public void EachMemberFightsACopyOfTheEnemy()
    {
        var shared = battle.AddEnemy();
        var first = battle.Join(1);
        var second = battle.Join(2);
        first.EnemyCharacter.LifePoints.Current = 0;
        Assert.Equal((1000, 1000), (shared.LifePoints.Current, second.EnemyCharacter.LifePoints.Current));

        // The last argument names the game that is passed over: the shared enemy and the second
        // member's copy go to 300 life, while the first member's copy stays at 0.
        battle.Play(new BattleInstanceAction_ReinitialiseInstanceCharacter(666, 300, 0, 20, first.PuzzleGameId));

        Assert.Equal((300, 0, 20), (shared.LifePoints.Current, shared.Armor.Current, shared.Resistance.Current));
        Assert.Equal((300, 0), (second.EnemyCharacter.LifePoints.Current, first.EnemyCharacter.LifePoints.Current));
    }

    /// <summary>
    /// Life must be above 0, but armor and resistance may be 0. Each row breaks one of these rules,
    /// and the 1000 life checked at the end shows that a refused action leaves the enemy's life
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, "Life is set to less than 0 (0)!")]
    [InlineData(1, -1, 0, "Armor is set to less than 0 (-1)!")]
    [InlineData(1, 0, -2, "Resistance is set to less than 0 (-2)!")]
    public void ValuesOfTheDeadAreRefused(int life, int armor, int resistance, string message)
    {
        battle.AddEnemy();
        var action = new BattleInstanceAction_ReinitialiseInstanceCharacter(666, life, armor, resistance, 0);
        Assert.Equal(message, MessageOf(() => battle.Play(action)));
        Assert.Equal(1000, Instance.PuzzleCharacters[0].LifePoints.Current);
    }

    /// <summary>Enemies by number from 0: a boss is 2. The first member fights 0, the second 1.</summary>
    [Theory]
    [InlineData(new int[0], 2)]
    [InlineData(new[] { 2 }, 3)]
    [InlineData(new[] { 2, 3 }, 0)]
    [InlineData(new[] { 0, 2, 3 }, 1)]
    public void ABossComesBeforeAFreeEnemyAndThatBeforeASharedOne(int[] dead, int expected)
    {
        for (var i = 0; i < 4; i++)
        {
            var enemy = TestBattle.Enemy();
            if (i == 2) enemy.TypeTags = ["Boss"];
            battle.AddEnemy(enemy);
        }
        // The assignments are written directly, without joining. The -1 is a member who has no
        // enemy yet; the entry itself must exist, or the lookup throws as it does for member 4
        // below.
        Instance.MemberEnemyCharacterIds = new() { [1] = 666, [2] = 667, [3] = -1 };
        foreach (var i in dead) Instance.PuzzleCharacters[i].LifePoints.Current = 0;

        // Member 3 gets the boss 668 while it lives. With 2 dead it gets 669, which nobody fights;
        // with 2 and 3 dead it shares 666; with 0 dead as well only 667 is left.
        Assert.Equal(666 + expected, Instance.GetEnemyCharacterIdForMember(3));

        // Enemy 667 lives in each row, so member 2 keeps it even where the boss is still alive.
        Assert.Equal(667, Instance.GetEnemyCharacterIdForMember(2));
        Assert.Equal((4, 4 - dead.Length), (Instance.GetNumEnemies(), Instance.GetNumEnemiesRemaining()));
        Assert.Equal(
            "MemberId 4 is not set in PlayerEnemyIds!", MessageOf(() => Instance.GetEnemyCharacterIdForMember(4)));
        foreach (var enemy in Instance.PuzzleCharacters) enemy.LifePoints.Current = 0;
        Assert.Throws<InvalidOperationException>(() => Instance.GetNewEnemyCharacterIdForMember(3));
    }

    /// <summary>
    /// The enemy is 666 and the player 667. "Both" yields one action for each of them, the player's
    /// first, and "Enemy" yields one for 666 alone.
    /// </summary>
    [Fact]
    public void TheBattleImposesItsEffects()
    {
        battle.AddEnemy();
        battle.Join(1, null, new("Haste", "Both", 2), new("Slow", "Enemy", 1));

        var effects = Instance.GetActionQueue(out _).OfType<BattleActionCauseStatusEffect>();

        Assert.Equal(
            [("Haste", 667, 2), ("Haste", 666, 2), ("Slow", 666, 1)],
            effects.Select(effect => (effect.StatusEffectId, effect.TargetCharacterId, effect.StackCount)));
        // The start of the turn is queued behind the effects, so they are in force before it
        // begins.
        Assert.Equal("PuzzleBoardActionStartTurn", battle.Waiting().Last());
    }

    [Fact]
    public void AMemberWhoLeavesFreesTheEnemy()
    {
        battle.AddEnemy();
        var first = battle.Join(1);
        var second = battle.Join(2);
        // The action is built while the first game still exists, and it can still tell the member,
        // character and name once that game is gone.
        var leave = new BattleInstanceAction_DestroyBattleGame(Instance, first.PuzzleGameId);
        // Empties the queue of what joining left there, so that the leave action is played on its
        // own.
        Instance.PopAllActions();

        battle.Play(leave);

        Assert.Equal([second], Instance.PuzzleGames);
        Assert.Equal([2L], Instance.MemberEnemyCharacterIds.Keys);
        Assert.Equal((1L, 667, "Member 1"), (leave.PlayerMemberId, leave.PlayerCharacterId, leave.PlayerName));
        Assert.Equal(
            "already destroyed game?",
            MessageOf(() => battle.Play(new BattleInstanceAction_DestroyBattleGame(Instance, first.PuzzleGameId))));
    }

    /// <summary>
    /// The second argument is the member who is left out of the question. With two members, the
    /// answer for member 1 turns on the second game alone and the answer for member 2 on the first.
    /// </summary>
    [Fact]
    public void TheGameIsOverForPlayersWhenItIsForEachOther()
    {
        battle.AddEnemy();
        var first = battle.Join(1);
        var second = battle.Join(2);
        Assert.False(Instance.IsGameOverForPlayers(10000, 1));
        second.RegisterPlayerDeath(10000);
        second.RegisterPlayerDeath(10000);
        Assert.True(Instance.IsGameOverForPlayers(10000, 1));
        Assert.False(Instance.IsGameOverForPlayers(10000, 2));
        first.RegisterPlayerDeath(20000);
        Assert.True(Instance.IsGameOverForPlayers(10000, 2));
    }

    [Theory]
    [InlineData(BattleData.Type.LiveEvent, 9L)]
    [InlineData(BattleData.Type.Regular, null)]
    public void OnlyLiveEventsTravelWithTheBattle(BattleData.Type type, long? expected)
    {
        using var origin = new TestBattle(type: type);
        origin.Instance.LiveEventData = new LiveEventData { EventId = 9 };
        origin.AddEnemy();
        // The mirror takes over the state of origin as it is here, so the event and the enemy have
        // to be set before.
        using var mirror = new TestBattle(origin);

        Assert.Equal(expected, mirror.Instance.LiveEventData?.EventId);
        Assert.Equal((5, 666), (mirror.Instance.GetBattleLevel(), mirror.Instance.LastCharacterId));
        Assert.Equal("Foe", Assert.Single(mirror.Instance.PuzzleCharacters).Name);
        // Holds for a regular battle too: origin still has its event there, but the event is not
        // packed.
        Assert.True(origin.Packed().DataEquals(mirror.Packed()));
    }

    /// <summary>
    /// Accepts an exception of any type, so callers check the text alone; an action that throws
    /// nothing fails the test.
    /// </summary>
    static string MessageOf(Action action) => Assert.ThrowsAny<Exception>(action).Message;
}
