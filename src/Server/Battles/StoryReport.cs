using System.Globalization;

namespace Ostrevan.Server.Battles;

/// <summary>How hard the story is for real accounts: each begins anew, with the next of the heroes, and plays all of it on a server of its own.</summary>
public static class StoryReport
{
    const string Columns = "{0,-8} {1,5} {2,5} {3,7} {4,7} {5,9} {6,6} {7,6}  {8,-8} {9,-11}  {10,-16}  {11}";

    public static void Write(TextWriter output, ServerContent content, int accounts)
    {
        Write(output, Play(content, accounts).SelectMany(fights => fights).OrderBy(fight => fight.Step).GroupBy(fight => fight.BattleId));
        output.WriteLine("\nSeasons and live events, for heroes of their level:\n");
        Write(output, OtherBattles.Play(content, accounts).GroupBy(fight => (fight.BattleId, fight.Level)));
    }

    static void Write<T>(TextWriter output, IEnumerable<IGrouping<T, PlayedFight>> battles)
    {
        output.WriteLine(Columns, "battle", "level", "hero", "won", "turns", "life left", "gear", "theirs", "called", "hardest for", "longest for", "against");
        foreach (var fights in battles)
        {
            var (first, gearScore) = (fights.First(), (int)fights.Average(fight => fight.HeroGearScore));
            output.WriteLine(string.Format(
                CultureInfo.InvariantCulture, Columns, first.BattleId, first.Level, fights.Average(fight => fight.HeroLevel).ToString("0.0", CultureInfo.InvariantCulture),
                Percent(fights.Average(fight => fight.IsVictory ? 1 : 0)), fights.Average(fight => fight.Turns).ToString("0.0", CultureInfo.InvariantCulture),
                Percent(fights.Average(fight => fight.LifeLeft)), gearScore, first.EnemyGearScore,
                (BattleChallengeDifficulty)GameVariables.GetBattleChallengeDifficulty(gearScore, first.EnemyGearScore), FindHardPressed(fights), FindSlowest(fights),
                string.Join(", ", DataManager<BattleData>.Get(first.BattleId)!.GetAllEnemyIds().Select(NameOf))));
        }
    }

    /// <summary>The fights of so many accounts.</summary>
    public static PlayedFight[][] Play(ServerContent content, int accounts) =>
        [.. Enumerable.Range(1, accounts).AsParallel().AsOrdered().Select(seed => PlayAsync(content, (uint)seed).GetAwaiter().GetResult())];

    static async Task<PlayedFight[]> PlayAsync(ServerContent content, uint seed)
    {
        var folder = Directory.CreateTempSubdirectory("story");
        try
        {
            await using var server = await GameServer.StartAsync(content, GameDatabase.TryOpen(folder.FullName)!).ConfigureAwait(false);
            return [.. new StoryPlayer(server, seed, heroId: (int)(seed % (uint)ProfessionType.NumProfession)).Play()];
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The profession that loses most often.</summary>
    static string FindHardPressed(IEnumerable<PlayedFight> fights) =>
        fights.GroupBy(fight => fight.HeroId).Select(own => (own.Key, Losses: own.Average(fight => fight.IsVictory ? 0 : 1))).MaxBy(own => own.Losses) is (var hero, > 0)
            ? DataManager<CharacterData>.Get(hero)!.Profession.ToString() : "";

    /// <summary>The profession that needs most turns, and how many.</summary>
    static string FindSlowest(IEnumerable<PlayedFight> fights)
    {
        var (hero, turns) = fights.GroupBy(fight => fight.HeroId).Select(own => (own.Key, own.Average(fight => fight.Turns))).MaxBy(own => own.Item2);
        return string.Create(CultureInfo.InvariantCulture, $"{DataManager<CharacterData>.Get(hero)!.Profession} {turns:0}");
    }

    static string Percent(double share) => share.ToString("0 %", CultureInfo.InvariantCulture);

    static string NameOf(int characterId) => DataManager<CharacterData>.Get(characterId)!.FileBase!;
}
