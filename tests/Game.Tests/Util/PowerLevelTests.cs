namespace Ostrevan.Game.Tests.Util;

public class PowerLevelTests
{
    static CharacterStats Stats(float damageBoost = 0) => new()
    {
        Power = 100, Vitality = 50, Armor = 40, Resistance = 40, Damage = 80, Speed = 100, DamageBoost = damageBoost,
    };

    static Dictionary<string, float> NoWeights() =>
        GameVariables.Inst.CharacterStats.PowerLevelStatWeights.Keys.ToDictionary(name => name, _ => 0f);

    static CharacterDataProgress Character(CharacterStats stats, params GearSetBonusLuaObject[] bonuses) =>
        new() { CurrentStats = stats, Items = null, GearSetBonuses = bonuses };

    [Fact]
    public void FractionalStatsScaleTheWholeOnes() =>
        Assert.Equal(924, BattleGameUtility.CalculatePowerLevel(Character(Stats()), false));

    [Fact]
    public void SetBonusesAreWeighedByTheirPieces()
    {
        var mythicPair = new GearSetBonusLuaObject("Royal", 2, (int)RarityType.Mythic, -1);
        Assert.Equal(1724, BattleGameUtility.CalculatePowerLevel(Character(Stats(), mythicPair), false));
        var spellSet = new GearSetBonusLuaObject("SpellSet", 2, 0, 1);
        Assert.Equal(924, BattleGameUtility.CalculatePowerLevel(Character(Stats(), spellSet), false));
    }

    [Fact]
    public void DamageBoostsCountEvenWhereNothingElseDoes()
    {
        var weights = NoWeights();
        Assert.Equal(0, BattleGameUtility.CalculatePowerLevel(Character(Stats(10)), false, weights));
        weights["Damage"] = 1;
        Assert.Equal(88, BattleGameUtility.CalculatePowerLevel(Character(Stats(10)), false, weights));
    }

    [Fact]
    public void CappedStatsCountUpToTheirCap()
    {
        var onlySpeed = NoWeights();
        onlySpeed["Speed"] = 2;
        var fast = Character(new CharacterStats { Speed = 5000 });
        Assert.Equal(1200, BattleGameUtility.CalculatePowerLevel(fast, false, onlySpeed));
    }

    [Fact]
    public void VersusIgnoresWhatHelpsAgainstElites()
    {
        var stats = Stats();
        stats.EliteDamageBonus = 100;
        Assert.Equal(924, BattleGameUtility.CalculatePowerLevelForVersus(Character(stats), false));
        Assert.True(BattleGameUtility.CalculatePowerLevel(Character(stats), false) > 924);
        Assert.Equal(0, BattleGameUtility.CalculatePowerLevel(null, true));
    }
}
