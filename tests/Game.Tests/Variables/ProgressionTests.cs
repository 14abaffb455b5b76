using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class ProgressionTests
{
    static GameVariables Variables => GameVariables.Inst;

    [Theory]
    [InlineData(-5, 1)]
    [InlineData(0, 1)]
    [InlineData(60, 1)]
    [InlineData(61, 2)]
    [InlineData(150, 2)]
    [InlineData(151, 3)]
    [InlineData(38220, 49)]
    public void HeroLevels(long experience, int level) => Assert.Equal(level, Variables.GetLevelFromHeroXP(experience));

    [Fact]
    public void AnyHeroExperienceHasALevel() => Assert.True(Variables.GetLevelFromHeroXP(long.MaxValue) > 10000);

    [Fact]
    public void HeroExperience()
    {
        Assert.Equal((0, 60, 150, 38220), (Variables.GetTotalHeroXPToLevel(1), Variables.GetTotalHeroXPToLevel(2),
            Variables.GetTotalHeroXPToLevel(3), Variables.MaxHeroExperience));
        Assert.Equal(
            Variables.GetTotalHeroXPToLevel(7), Variables.GetTotalHeroXPToLevel(6) + Variables.HeroXPtoLevel(7));
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1080, 0)]
    [InlineData(1081, 1)]
    [InlineData(2183, 1)]
    [InlineData(2184, 2)] // 1081 + 1103: 1102.824 is rounded
    public void CitadelLevels(long experience, int level) =>
        Assert.Equal(level, Variables.GetLevelFromCitadelXP(experience));

    [Fact]
    public void ACitadelTotalReachesItsLevel()
    {
        Assert.Equal(0, Variables.GetTotalCitadelXPToLevel(0));
        Assert.Equal(99, Variables.GetLevelFromCitadelXP(Variables.GetTotalCitadelXPToLevel(99)));
        Assert.Equal(98, Variables.GetLevelFromCitadelXP(Variables.GetTotalCitadelXPToLevel(99) - 1));
        Assert.True(Variables.GetLevelFromCitadelXP(long.MaxValue) > 1000);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, -1)]
    [InlineData(4, 2)]
    [InlineData(5, 3)]
    public void SpellSlotsOpenAtLevels(int level, int slot)
    {
        Assert.Equal(slot >= 0, Variables.IsSpellSlotUnlockedAtLevel(level, out var opened));
        Assert.Equal(slot, opened);
    }

    [Theory]
    [InlineData(2, 3, false)]
    [InlineData(2, 4, true)]
    [InlineData(4, 0, true)]
    [InlineData(5, 50, false)]
    [InlineData(-1, 50, false)]
    public void SpellSlotsStayOpen(int slot, int level, bool isOpen) =>
        Assert.Equal(isOpen, Variables.IsSpellSlotIndexUnlockedAtOrAboveLevel(slot, level));

    [Theory]
    [InlineData(1, 1)]
    [InlineData(14, 1)]
    [InlineData(15, 2)]
    [InlineData(24, 2)]
    [InlineData(25, 3)]
    [InlineData(30, 4)]
    [InlineData(60, 10)]
    public void AttributePoints(int level, int points) =>
        Assert.Equal(points, Variables.CharacterAttributes.GetAttributeValueForLevel(level));

    [Theory]
    [InlineData("Power", 3, 2, 30)]
    [InlineData("Speed", 5, 0, 0)]
    [InlineData("Power", 1, 9, 25)]
    public void AttributeEffects(string attribute, int points, int rarity, float effect) =>
        Assert.Equal(effect, Variables.CharacterAttributes.ToEffectValue(attribute, points, rarity));

    [Fact]
    public void HalfEffectsGoToTheEvenNumber()
    {
        Assert.Equal((2, 4), (Variables.CharacterAttributes.ToEffectValue(0.5f, 5),
            Variables.CharacterAttributes.ToEffectValue(0.5f, 7)));
        AssertError("Attribute \"Luck\" is not in our AttributeUnitValues dictionary!",
            () => Variables.CharacterAttributes.ToEffectValue("Luck", 1, 1));
    }

    [Theory]
    [InlineData("ElementalDamageProtection_03", true, 80, true)]
    [InlineData("Power", false, 0, false)]
    [InlineData("Speed", true, 600, false)]
    [InlineData("Armor", false, 0, false)]
    [InlineData("Masteries_02", false, 0, false)]
    [InlineData("Masteries_05", false, 0, true)]
    public void AttributeKinds(string attribute, bool isCapped, float cap, bool isPercent) =>
        Assert.Equal((isCapped, cap, isPercent), (Variables.CharacterStats.IsCappedAttribute(attribute, out var found),
            found, Variables.CharacterStats.IsPercentAttribute(attribute)));

    [Fact]
    public void AnEndlessSpeedCapIsTheSmallestNumber()
    {
        var variables = GameVariables.Read("""{ "CharacterStats": { "StatCaps": { "Speed": "Infinity" } } }""");
        Assert.Equal(int.MinValue, variables.CharacterStats.SpeedCap);
    }
}
