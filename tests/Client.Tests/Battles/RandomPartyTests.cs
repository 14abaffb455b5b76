using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Whatever the heroes of a party do, and whoever leaves and comes back: all see the same battle.</summary>
public sealed class RandomPartyTests(ServerContentFixture fixture)
{
    const int MostRounds = 60_000;

    [Fact]
    public void AllSeeTheSame() => RandomBattles.Repeat(first: 1, count: 12, Play);

    [Fact(Explicit = true)]
    public void AllSeeTheSameInHundredsOfBattles() => RandomBattles.Repeat(first: 1_000, count: 500, Play);

    void Play(Random random, LaterClock clock)
    {
        var party = Begin(random);
        var sides = party.Fighters.Select(fighter => new PartySide(party, fighter, fixture.Content)).ToArray();
        for (var round = 0; party.IsVictory == null; round++)
        {
            Assert.True(round < MostRounds);
            clock.Lead += TimeSpan.FromMilliseconds(random.Next(100));
            foreach (var side in sides)
                if (party.IsVictory == null) side.Step(random);
            if (random.Next(600) == 0) ComeBack(random.Next(sides.Length));
            if (random.Next(3_000) == 0)
            {
                party = Restart(party);
                for (var i = 0; i < sides.Length; i++) ComeBack(i);
            }
            if (random.Next(500) == 0) AssertInStep(party, sides);
        }
        foreach (var side in sides) side.Dispose();
        party.Dispose();

        void ComeBack(int place)
        {
            sides[place].Dispose();
            sides[place] = new PartySide(party, party.Fighters[place], fixture.Content);
        }
    }

    PartyBattle Begin(Random random)
    {
        var battles = DataManager<BattleData>.Inst!.AllData!
            .Where(battle => battle.BattleType is BattleData.Type.Regular or BattleData.Type.Dungeon).ToArray();
        var battle = battles[random.Next(battles.Length)];
        var level = random.Next(1, 51);
        var size = random.Next(2, 5);
        var party = new PartyBattle(
            new BattleData(battle) { PlayerFacingLevel = level }, GearScoreDataManager.GetDataByLevel(level), fixture.Content,
            (uint)random.Next(1, int.MaxValue), size);
        for (var i = 1; i <= size; i++)
        {
            var hero = RandomBattles.CreateHero(random, level);
            var gameplay = RandomBattles.DrawGameplay(random);
            party.Join(i, "Hero", hero, gameplay, new BattlePlan(), isReal: true);
        }
        party.BeginAnew();
        return party;
    }

    /// <summary>As the server does when it has been killed.</summary>
    PartyBattle Restart(PartyBattle party)
    {
        var packed = new Blob();
        party.Pack(packed);
        party.Dispose();
        packed.SetOffset(0);
        return new PartyBattle(packed, fixture.Content);
    }

    static void AssertInStep(PartyBattle party, PartySide[] sides)
    {
        while (party.IsVictory == null && !sides.Any(side => side.IsReset) && sides.Count(side => side.Settle()) > 0)
        {
        }
        if (party.IsVictory != null) return;
        Assert.DoesNotContain(sides, side => side.IsReset);
        var expected = BattleState.Of(party.Instance);
        foreach (var side in sides) Assert.Equal([], BattleState.Of(side.Instance).Except(expected));
    }
}
