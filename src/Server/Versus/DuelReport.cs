using System.Globalization;

namespace Ostrevan.Server.Versus;

/// <summary>How fair duels are between the professions: sample heroes of equal gear meet, each pair from both sides of the table.</summary>
public static class DuelReport
{
    const string Columns = "{0,-12} {1,6} {2,10} {3,9} {4,6}";

    /// <summary>Where duels open, where the story ends, and the last one.</summary>
    static readonly int[] levels = [10, 20, 30, 40, 50];

    readonly record struct Duel(int Challenger, int Rival, int Level, bool IsWon);

    /// <param name="duels">Rounded up, so that each pair meets as often.</param>
    public static void Write(TextWriter output, ServerContent content, int duels)
    {
        var played = Play(content, duels);
        output.WriteLine(Columns, "", "duels", "challenging", "defending", "wins");
        foreach (var hero in Enumerable.Range(0, (int)ProfessionType.NumProfession))
        {
            var challenging = Array.FindAll(played, duel => duel.Challenger == hero);
            var defending = Array.FindAll(played, duel => duel.Rival == hero);
            WriteLine($"{(ProfessionType)hero}", challenging, defending);
        }
        var byLevel = played.GroupBy(duel => duel.Level).Select(own => $"{Percent(Share([.. own], wins: true))} at level {own.Key}");
        output.WriteLine(
            $"\nOf {played.Length} duels the challengers win {Percent(Share(played, wins: true))}: {string.Join(", ", byLevel)}.");

        void WriteLine(string name, Duel[] challenging, Duel[] defending) => output.WriteLine(
            Columns, name, challenging.Length + defending.Length, Percent(Share(challenging, wins: true)),
            Percent(Share(defending, wins: false)), Percent(GetWins(challenging, defending)));
    }

    /// <summary>The share of duels that each profession wins, and the challengers of each level.</summary>
    public static (double[] ByProfession, double[] ByLevel) FindShares(ServerContent content, int duels)
    {
        var played = Play(content, duels);
        return (
            [.. Enumerable.Range(0, (int)ProfessionType.NumProfession).Select(hero =>
                GetWins(Array.FindAll(played, duel => duel.Challenger == hero), Array.FindAll(played, duel => duel.Rival == hero)))],
            [.. played.GroupBy(duel => duel.Level).Select(own => Share([.. own], wins: true))]);
    }

    static Duel[] Play(ServerContent content, int duels)
    {
        var heroes = Enumerable.Range(0, (int)ProfessionType.NumProfession).ToArray();
        var pairs = heroes.SelectMany(own => heroes.Where(other => other != own).Select(other => (own, other))).ToArray();
        return [.. Enumerable.Range(0, (duels + pairs.Length - 1) / pairs.Length).SelectMany(round => pairs.Select(pair => (pair, round)))
            .AsParallel().AsOrdered().Select(next => Play(content, next.pair.own, next.pair.other, next.round))];
    }

    static Duel Play(ServerContent content, int heroId, int rivalId, int round)
    {
        var level = levels[round % levels.Length];
        var hero = SampleHeroes.Create(heroId, level);
        var other = SampleHeroes.Create(rivalId, level);
        // Each level has to meet all kinds of minions and gear.
        var luck = Crypto.DumbHash($"{round}:{heroId}:{rivalId}") & int.MaxValue;
        var armed = SampleHeroes.Create(heroId, level);
        var minions = RivalHero.Arm(armed, Rival.QuickDuel, luck);
        hero.Items = armed.Items;
        hero.CalculateStats(addSpellSetBonuses: true);
        hero.CurrentStats = HeroResource.AddDuelBonus(hero.CurrentStats!, minions);
        RivalHero.Arm(other, Rival.QuickDuel, luck);
        var seed = (uint)(round * 100 + heroId * 10 + rivalId + 1);
        using var host = DuelTable.Prepare(new Opponent { HeroDataProgress = other, MemberName = "Rival" }, content, seed);
        var game = host.Join(memberId: 1, "Hero", hero, GameplayType.ActionPoints);
        for (var player = new AutoPlayer(game, seed); host.IsVictory == null; host.Advance(game))
            host.Do(player.NextMove() ?? throw new InvalidOperationException($"Nobody can move: {game.GetGameDebugInfo()}"));
        return new Duel(heroId, rivalId, level, host.IsVictory == true);
    }

    static double Share(Duel[] duels, bool wins) => duels.Count(duel => duel.IsWon == wins) / (double)duels.Length;

    static double GetWins(Duel[] challenging, Duel[] defending) =>
        (challenging.Count(duel => duel.IsWon) + defending.Count(duel => !duel.IsWon)) / (double)(challenging.Length + defending.Length);

    static string Percent(double share) => share.ToString("0 %", CultureInfo.InvariantCulture);
}
