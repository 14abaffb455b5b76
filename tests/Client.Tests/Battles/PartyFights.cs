using Ostrevan.Client.Tests.Server;
using Ostrevan.Server;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Skirmishes and dungeons of parties whom the game plays, in the usual gear. All share the clock, so many go on at a time.
/// </summary>
static class PartyFights
{
    const int AtOnce = 200, MostSeconds = 3_600;

    /// <returns>By battle whether it was won.</returns>
    public static ILookup<int, bool> Play(
        ServerContent content, IEnumerable<BattleData> battles, int difficulty, int heroLevel, int partySize, int times) =>
        battles.SelectMany(battle => Enumerable.Range(1, times).Select(time => (Battle: battle, Time: time))).Chunk(AtOnce)
            .SelectMany(fights => PlayAtOnce([.. fights.AsParallel().Select(
                fight => Begin(content, fight.Battle, difficulty, heroLevel, partySize, fight.Time))]))
            .ToLookup(party => party.BattleId, party => party.IsVictory);

    static IEnumerable<(int BattleId, bool IsVictory)> PlayAtOnce(PartyBattle[] parties)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var open = parties;
        for (var seconds = 0; open.Length > 0 && seconds < MostSeconds; seconds++)
        {
            clock.Lead += TimeSpan.FromSeconds(1);
            Parallel.ForEach(open, party => party.Update());
            open = [.. open.Where(party => party.IsVictory == null)];
        }
        foreach (var party in parties)
        {
            yield return (party.Instance.BattleInformation!.Id, party.IsVictory == true);
            party.Dispose();
        }
    }

    static PartyBattle Begin(ServerContent content, BattleData battle, int difficulty, int heroLevel, int partySize, int time)
    {
        var level = battle.GetGearScoreDataForBattle(difficulty, heroLevel);
        var party = new PartyBattle(
            ChosenFights.Match(battle, level, partySize), level, content, (uint)(battle.Id + time), partySize);
        for (var place = 0; place < partySize; place++)
            party.Join(
                place + 1, "Hero", SampleHeroes.Create((time + place) % (int)ProfessionType.NumProfession, heroLevel),
                GameplayType.ActionPoints, new BattlePlan(), isReal: false);
        party.BeginAnew();
        // They play as long as somebody looks on.
        party.Welcome(party.Fighters[0]);
        party.Fighters[0].Listen(_ => { }, () => { });
        return party;
    }
}
