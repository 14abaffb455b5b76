using System.Globalization;

namespace Ostrevan.Server.Battles;

/// <summary>How hard the story is for real accounts: each begins anew, with the next of the heroes, and plays all of it on a server of
/// its own. Some think, some take any match.</summary>
public static class StoryReport
{
    const string Columns = "{0,-8} {1,5} {2,5}  {3,7} {4,7}  {5,6} {6,6}  {7,9} {8,6} {9,6}  {10,-8} {11,-11}  {12,-16}  {13}";
    const string HeroColumns = "{0,-12} {1,7} {2,7}  {3,6} {4,6}";

    /// <summary>So many of the first fights tell whether a hero begins well.</summary>
    const int FirstFights = 6;

    public static void Write(TextWriter output, ServerContent content, int accounts)
    {
        PlayedFight[] thought = [.. Play(content, accounts).SelectMany(fights => fights)],
            any = [.. Play(content, accounts, think: false).SelectMany(fights => fights)];
        WriteBattles(output, thought.OrderBy(fight => fight.Step), any);
        output.WriteLine("\nSeasons and live events, for heroes of their level:\n");
        WriteBattles(output, OtherBattles.Play(content, accounts), OtherBattles.Play(content, accounts, think: false));
        output.WriteLine("\nHow well each hero begins:\n");
        WriteHeroes(output, thought, any);
    }

    static void WriteBattles(TextWriter output, IEnumerable<PlayedFight> thought, PlayedFight[] any)
    {
        output.WriteLine(
            Columns, "battle", "level", "hero", "thinks", "any", "turns", "any", "life left", "gear", "theirs", "called", "hardest for",
            "longest for", "against");
        foreach (var fights in thought.GroupBy(fight => (fight.BattleId, fight.Level)))
        {
            var careless = any.Where(fight => (fight.BattleId, fight.Level) == fights.Key).ToArray();
            var first = fights.First();
            var gearScore = (int)fights.Average(fight => fight.HeroGearScore);
            output.WriteLine(
                Columns, first.BattleId, first.Level, Number(fights.Average(fight => fight.HeroLevel)),
                FirstTries(fights), FirstTries(careless),
                Turns(fights), Turns(careless), Percent(fights.Average(fight => fight.LifeLeft)), gearScore, first.EnemyGearScore,
                (BattleChallengeDifficulty)GameVariables.GetBattleChallengeDifficulty(gearScore, first.EnemyGearScore),
                FindHardPressed(fights), FindSlowest(fights),
                string.Join(", ", first.Enemies.Select(NameOf)));
        }
    }

    static void WriteHeroes(TextWriter output, PlayedFight[] thought, PlayedFight[] any)
    {
        output.WriteLine(HeroColumns, $"first {FirstFights}", "thinks", "any", "turns", "any");
        foreach (var own in thought.Where(IsEarly).GroupBy(fight => fight.HeroId))
        {
            var careless = any.Where(fight => fight.HeroId == own.Key && IsEarly(fight)).ToArray();
            output.WriteLine(HeroColumns, DataManager<CharacterData>.Get(own.Key)!.Profession, FirstTries(own), FirstTries(careless),
                Turns(own), Turns(careless));
        }

        static bool IsEarly(PlayedFight fight) => fight.Step < FirstFights;
    }

    /// <summary>The fights of so many accounts.</summary>
    /// <param name="think">See <see cref="AutoPlayer"/>.</param>
    /// <param name="last">No battle with a higher id follows.</param>
    public static PlayedFight[][] Play(ServerContent content, int accounts, bool think = true, int last = int.MaxValue) =>
        [.. Enumerable.Range(1, accounts).AsParallel().AsOrdered()
            .Select(seed => PlayAsync(content, (uint)seed, think, last).GetAwaiter().GetResult())];

    static async Task<PlayedFight[]> PlayAsync(ServerContent content, uint seed, bool think, int last)
    {
        var folder = Directory.CreateTempSubdirectory("story");
        try
        {
            await using var server = await GameServer.StartAsync(content, GameDatabase.TryOpen(folder.FullName)!).ConfigureAwait(false);
            var player = new StoryPlayer(server, seed, heroId: (int)(seed % (uint)ProfessionType.NumProfession), think);
            return [.. player.Play().TakeWhile(fight => fight.BattleId <= last)];
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The profession that loses most often.</summary>
    static string FindHardPressed(IEnumerable<PlayedFight> fights) =>
        fights.GroupBy(fight => fight.HeroId).Select(own => (own.Key, Losses: own.Average(fight => fight.IsVictory ? 0 : 1))).MaxBy(own =>
            own.Losses) is (var hero, > 0)
            ? DataManager<CharacterData>.Get(hero)!.Profession.ToString() : "";

    /// <summary>The profession that needs most turns, and how many.</summary>
    static string FindSlowest(IEnumerable<PlayedFight> fights)
    {
        var (hero, turns) = fights.GroupBy(fight => fight.HeroId).Select(own => (own.Key, own.Average(fight => fight.Turns)))
            .MaxBy(own => own.Item2);
        return string.Create(CultureInfo.InvariantCulture, $"{DataManager<CharacterData>.Get(hero)!.Profession} {turns:0}");
    }

    static string FirstTries(IEnumerable<PlayedFight> fights) =>
        Percent(fights.Where(fight => fight.IsFirstTry).Select(fight => fight.IsVictory ? 1 : 0).DefaultIfEmpty().Average());

    static string Turns(IEnumerable<PlayedFight> fights) => Number(fights.Select(fight => fight.Turns).DefaultIfEmpty().Average());

    static string Number(double value) => value.ToString("0.0", CultureInfo.InvariantCulture);

    static string Percent(double share) => share.ToString("0 %", CultureInfo.InvariantCulture);

    static string NameOf(int characterId) => DataManager<CharacterData>.Get(characterId)!.FileBase!;
}
