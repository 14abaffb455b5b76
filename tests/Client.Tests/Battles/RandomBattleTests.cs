using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Whatever heroes carry and do, and whoever stands before them: both sides see the same battle, and its rules hold.</summary>
public sealed class RandomBattleTests(ServerContentFixture fixture)
{
    /// <summary>Whoever only heals can draw out a fight without end.</summary>
    const int MostMoves = 1_500;

    [Fact]
    public void TheRulesHold() => RandomBattles.Repeat(first: 1, count: 60, Play);

    [Fact(Explicit = true)]
    public void TheRulesHoldInThousandsOfBattles() => RandomBattles.Repeat(first: 1_000, count: 5_000, Play);

    void Play(Random random, LaterClock clock)
    {
        using var host = RandomBattles.Begin(random, fixture.Content);
        host.Renew();
        using var mirror = new MirroredBattle(host, fixture.Content);
        Watch(host);
        for (var moves = 0; host.IsVictory == null && moves < MostMoves; moves++)
        {
            if (random.Next(100) == 0)
            {
                host.Renew();
                mirror.JoinAgain();
                Watch(host);
            }
            clock.Lead += TimeSpan.FromMilliseconds(random.Next(500));
            GoOn(random, host);
            mirror.Follow();
            Assert.Equal([], BattleState.Of(host.Instance).Except(BattleState.Of(mirror.Instance)));
        }
    }

    static BattleGame GameOf(BattleHost host) => (BattleGame)host.Instance.GetPuzzleGameByMemberId(1)!;

    static void GoOn(Random random, BattleHost host)
    {
        var game = GameOf(host);
        if (game.QueuedEnemyCharacters.Count > 0) Do(new BattleActionSetPlayerEnemy(game));
        else if (game.PlayerCharacter.IsDead && random.Next(4) == 0) host.End(isVictory: false);
        else if (game.PlayerCharacter.IsDead) host.Revive(game);
        else if (game.AvaliableAltars is { } altars) host.ChooseAltar(game, altars[random.Next(altars.Length)]);
        else if (host.Notes.IsResting) host.EndRest(game, [.. Enumerable.Range(0, random.Next(4)).Select(_ => random.Next(6))]);
        else Do(RandomBattles.DrawMove(random, game));

        void Do(PuzzleInstanceAction action)
        {
            host.Do(action);
            host.Advance(game);
        }
    }

    static void Watch(BattleHost host) => host.Instance.OnClientActionExecute = action =>
    {
        var game = GameOf(host);
        if (action is BattleActionCharacterDied died) Assert.False(game.GetCharacter(died.CharacterId)!.HasStatusEffect("GetsUpOnce"));
        if (action is not PuzzleBoardActionDoTurn) return;
        var matched = game.PuzzleBoard.FindAllMatches(false).SelectMany(match => match.Gems!).Select(gem => gem.Id).ToHashSet();
        Assert.All(game.PuzzleBoard.BoardGems.Cast<PuzzleGemData>(), gem => Assert.True(!gem.IsLockedForMatch || matched.Contains(gem.Id)));
        foreach (var fighter in new[] { game.PlayerCharacter, game.EnemyCharacter }.Where(fighter => !fighter.IsDead))
            Assert.DoesNotContain(fighter.CurrentStatusEffects, effect => effect.Value.Exists(dose => dose.Duration == 0));
    };
}
