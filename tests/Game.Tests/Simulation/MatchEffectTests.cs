namespace Ostrevan.Game.Tests.Simulation;

public class MatchEffectTests
{
    static MatchData.GemInfo Gem(int color, byte damageMultiplier = 1) =>
        new() { Color = color, DamageMultiplier = damageMultiplier };

    static MatchData Match(GemColor color, int size, byte damageMultiplier = 1) =>
        new()
        {
            MatchColor = color,
            Gems = [.. Enumerable.Repeat(Gem((int)color, damageMultiplier), size)],
        };

    /// <summary>The damage and the next turn still have to come.</summary>
    static BattleActionDoMatchEffect Resolve(Duel duel, params MatchData[] matches)
    {
        duel.Instance.QueueAction(
            new BattleActionDoMatchEffect(
                duel.Game, matches, matches, duel.Hero.CharacterId, duel.Enemy.CharacterId, 1, true));
        return (BattleActionDoMatchEffect)duel.Instance.PopAction()!;
    }

    /// <summary>The hero has two blue spells, a red and a combo one; a gem gives 10 mana.</summary>
    [Fact]
    public void SpellsOfAColourShareItsGems()
    {
        using var duel = new Duel();

        var effect = Resolve(duel, Match(GemColor.Blue, 5), Match(GemColor.Green, 3));

        Assert.Equal([30, 20, 0, 8], effect.ActiveCharacterManaGained);
        Assert.Equal([30, 8, 0, 5], Array.ConvertAll(duel.Hero.SpellManaPools, pool => pool.Current));
        Assert.Empty(effect.DamageData!);
    }

    /// <summary>Three gems strike with the whole weapon, each further one with a tenth more.</summary>
    [Theory]
    [InlineData(3, 1, 20)]
    [InlineData(5, 1, 24)]
    [InlineData(2, 1, 13)]
    [InlineData(3, 2, 160)]
    public void PowerGemsStrikeOnce(int size, byte damageMultiplier, int damage)
    {
        using var duel = new Duel(heroStats: Duel.Stats(stats => stats.Damage = 20));

        var effect = Resolve(duel, Match(GemColor.Power, size, damageMultiplier));

        Assert.Equal(damage, Assert.Single(effect.DamageData!).TotalDamage);
        duel.Instance.PopAllActions();
        Assert.Equal(Math.Max(0, 100 - damage), duel.Enemy.LifePoints.Current);
    }

    [Fact]
    public void WhereManaStrikesEachSpellOfTheColourDealsItsShare()
    {
        var variables = GameVariables.Read("""{ "BattleDealManaChipDamage": true, "ElementalMatchDamageSizeBaseMultiplier": [0.5, 1] }""");
        using var duel = new Duel(heroStats: Duel.Stats(stats => stats.Power = 100), variables: variables);

        var effect = Resolve(duel, Match(GemColor.Blue, 3));

        Assert.Equal([(2, 20), (1, 10)], effect.DamageData!.Select(hit => (hit.GemsInMatchResolution, hit.TotalDamage)));
    }

    [Fact]
    public void GemsDestroyedOnTheSideCountForTheirOwnColour()
    {
        using var duel = new Duel();
        var match = Match(GemColor.Green, 3);
        match.ExtraDestroyedGemInfo = [Gem((int)GemColor.Red), Gem(-1)];

        Assert.Equal([0, 0, 10, 3], Resolve(duel, match).ActiveCharacterManaGained);
    }
}
