using System.Globalization;

namespace Ostrevan.Server.Battles;

/// <summary>What a battle needs to go the same way again, besides the moves of its player.</summary>
/// <param name="HeroLevel">0 for the level that the battle is made for.</param>
public sealed record BattleSetup(int BattleId, int HeroId, int HeroLevel, uint Seed)
{
    public static BattleSetup Parse(string text)
    {
        var words = text.Split(' ');
        return words is ["battle", var battle, "hero", var hero, "level", var level, "seed", var seed]
            ? new BattleSetup(Number(battle), Number(hero), Number(level), (uint)long.Parse(seed, CultureInfo.InvariantCulture))
            : throw new FormatException($"\"{text}\" does not describe a battle.");

        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    }

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture, $"battle {BattleId} hero {HeroId} level {HeroLevel} seed {Seed}");
}
