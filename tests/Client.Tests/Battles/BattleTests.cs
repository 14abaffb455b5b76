/*
 * Checks that battles run deterministically and keep their turn rules, using the content the
 * fixture supplies. Recorded battles are replayed from text and compared with what the rules give
 * now, while other battles are played by an AutoPlayer with a fixed seed, so a failure can be
 * repeated. Some tests compare the host with a mirror after each move; others subscribe to the
 * battle's executed actions before playing on and judge what they saw. The recordings lie beside
 * the source, where an explicit test can write them again.
 */
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public class BattleTests(ServerContentFixture fixture)
{
    static readonly string recordings = Path.Combine(SourceFolder(), "Recordings");

    /// <summary>
    /// Only file names become test cases, so their names do not depend on the machine's folders.
    /// They are sorted because GetFiles promises no order.
    /// </summary>
    public static TheoryData<string> Recorded => [.. Directory.GetFiles(recordings).Select(file => Path.GetFileName(file)!).Order()];

    [Theory, MemberData(nameof(Recorded))]
    public void ARecordedBattleGoesTheSameWayAgain(string file)
    {
        var difference = BattleRecording.Replay(File.ReadAllText(Path.Combine(recordings, file)), fixture.Content);
        Assert.True(difference == null, difference);
    }

    [Fact]
    public void AReplayNamesTheFirstActionAndValueThatDiffer()
    {
        var lines = BattleRecording.Record(new BattleSetup(400000, 1, 3, 5), fixture.Content).Split('\n');
        // Takes the first such action. Without one the index would be -1 and the next line would
        // throw.
        var line = Array.FindIndex(lines, text => text.StartsWith("  BattleActionDealDamage;", StringComparison.Ordinal));
        var value = lines[line].Split("; ").Last();
        // Appending a zero makes the recorded value differ: 7 becomes 70, and the replay must
        // report recorded "70", now "7".
        lines[line] = lines[line].Replace(value, value + "0", StringComparison.Ordinal);

        var difference = BattleRecording.Replay(string.Join('\n', lines), fixture.Content);

        Assert.Equal($"Line {line + 1}, BattleActionDealDamage: recorded \"{value}0\", now \"{value}\"", difference);
    }

    [Theory]
    [InlineData(400002, 0, 3)]
    [InlineData(400011, 4, 8)]
    [InlineData(400020, 8, 12)]
    [InlineData(400023, 5, 15)]
    [InlineData(400026, 7, 16)]
    [InlineData(400032, 2, 19)]
    [InlineData(400035, 3, 24)]
    public void ABattlePackedInTheMiddleGoesOnTheSameElsewhere(int battleId, int heroId, int level)
    {
        using var battle = new PlayedBattle(new BattleSetup(battleId, heroId, level, 11), fixture.Content);
        using var mirror = new MirroredBattle(battle.Host, fixture.Content);
        var player = new AutoPlayer(battle.Game, 11);
        // The mirror joins again before moves 10, 30, 50 and so on, then has to follow the moves
        // after that from the packed state.
        for (var move = 0; battle.IsVictory == null; move++)
        {
            // Whoever joins late knows only the packed battle.
            if (move % 20 == 10) mirror.JoinAgain();
            battle.Play(player.NextMove()!);
            mirror.Follow();
            // Except lists what the host has and the mirror lacks, which makes a failure readable.
            // It ignores order, repeats and extras in the mirror, so the packed data is compared
            // as well.
            Assert.Empty(BattleState.Of(battle.Instance).Except(BattleState.Of(mirror.Instance)));
            Assert.True(battle.Instance.Packed().DataEquals(mirror.Instance.Packed()), $"They differ after move {move}.");
        }
        Assert.True(mirror.Instance.Complete);
    }

    /// <summary>An enemy whose sign has gone strikes as ever and shows a new one; else it does what the sign says.</summary>
    [Fact]
    public void AnAnswerEndsWhatAnEnemyPlans()
    {
        // Both outcomes are counted over all seeds, because the check in the handler proves
        // nothing about a case that never came up.
        var answered = 0;
        var done = 0;
        for (var seed = 1u; seed <= 5; seed++)
        {
            using var battle = new PlayedBattle(new BattleSetup(400003, 1, 2, seed), fixture.Content);
            var hadSign = false;
            var hasMatched = false;
            battle.Instance.OnClientActionExecute += action =>
            {
                var enemy = battle.Game.EnemyCharacter;
                var isHeroTurn = battle.Game.ActiveCharacter == battle.Game.PlayerCharacter;
                // The hero's turn start notes whether the sign is there and forgets earlier
                // matches. Any blue match in that turn then counts as the answer, and the enemy's
                // next turn start is where the sign must be gone or still there.
                if (action is PuzzleBoardActionStartTurn && isHeroTurn) (hadSign, hasMatched) = (enemy.HasStatusEffect("Pawing"), false);
                if (action is PuzzleBoardActionDestroyMatches matches && isHeroTurn)
                    hasMatched |= matches.MatchesToDestroy.Any(match => match.MatchColor == GemColor.Blue);
                // Who has fallen could not answer any more.
                if (action is not PuzzleBoardActionStartTurn || isHeroTurn || !hadSign || battle.Game.PlayerCharacter.IsDead) return;
                Assert.Equal(!hasMatched, enemy.HasStatusEffect("Pawing"));
                (answered, done) = hasMatched ? (answered + 1, done) : (answered, done + 1);
            };
            battle.PlayToEnd(new AutoPlayer(battle.Game, seed, thinks: seed % 2 == 0));
        }
        Assert.True(answered > 0 && done > 0);
    }

    /// <summary>The number of the battle's turn does not begin again with the next enemy.</summary>
    [Theory]
    [InlineData("Dimmed", false, new[] { 2 })]
    [InlineData("Guarded", true, new[] { 3, 5, 7 })]
    public void WhatComesWithCertainTurnsGoesByTheirOwners(string effect, bool isOfHero, int[] expected)
    {
        using var battle = new PlayedBattle(new BattleSetup(400024, 1, 14, 3), fixture.Content);
        // The hero's first turn has begun.
        var turns = new Dictionary<int, int> { [battle.Game.PlayerCharacter.CharacterId] = 1 };
        var seen = new List<(int Owner, int Turn)>();
        battle.Instance.OnClientActionExecute += action =>
        {
            // Turns are counted per character id. An enemy not seen before starts from 0, so its
            // first turn is 1 however long the battle has run.
            if (action is PuzzleBoardActionStartTurn start) turns[start.CharacterId] = turns.GetValueOrDefault(start.CharacterId) + 1;
            if (action is BattleActionCauseStatusEffect cause && cause.StatusEffectId == effect)
                seen.Add((battle.Game.ActiveCharacter.CharacterId, turns[battle.Game.ActiveCharacter.CharacterId]));
        };
        battle.PlayToEnd(new AutoPlayer(battle.Game, 3));

        // Keeps the hero or the enemies, as isOfHero says, and only those who reached the last
        // expected turn; an enemy that fell in its first turn could not show an effect due in its
        // second.
        var owners = turns.Where(owner =>
            owner.Key == battle.Game.PlayerCharacter.CharacterId == isOfHero && owner.Value >= expected[^1]).ToArray();
        Assert.Equal(isOfHero ? 1 : 2, owners.Length);
        // An effect caused twice in one turn counts once, and later turns are ignored: 3, 3, 5, 7,
        // 9 gives 3, 5, 7.
        foreach (var (owner, _) in owners)
            Assert.Equal(expected, seen.Where(cause => cause.Owner == owner).Select(cause => cause.Turn).Distinct().Take(expected.Length));
    }

    /// <summary>For rules that have changed on purpose. Whoever runs all long tests must not lose the recordings.</summary>
    [Fact(Explicit = true)]
    public void RecordAnew()
    {
        // Has to come before the loop, which overwrites the recordings.
        Assert.SkipUnless(Environment.GetEnvironmentVariable("RECORD_BATTLES") == "true", "RECORD_BATTLES=true records the battles anew.");
        foreach (var (battle, hero, level) in new[] { (400003, 2, 3), (400011, 1, 8), (400023, 6, 14), (400035, 8, 23) })
            File.WriteAllText(
                Path.Combine(recordings, $"{battle}.txt"),
                BattleRecording.Record(new BattleSetup(battle, hero, level, (uint)battle), fixture.Content));
    }

    /// <summary>
    /// The compiler fills in this file's path when the argument is left out, so call it without
    /// one. The path is fixed at build time, so the sources must still be there when the tests run.
    /// </summary>
    static string SourceFolder([System.Runtime.CompilerServices.CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
