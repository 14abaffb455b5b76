using static Ostrevan.ElementAffinityType;
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class BattleTuningTests
{
    static GameVariables Variables => GameVariables.Inst;

    [Theory]
    [InlineData(ElementType.Fire, ElementType.Poison, High)]
    [InlineData(ElementType.Fire, ElementType.Ice, Low)]
    [InlineData(ElementType.Light, ElementType.Dark, High)]
    [InlineData(ElementType.Light, ElementType.Light, Normal)]
    [InlineData(ElementType.None, ElementType.Dark, Normal)]
    [InlineData(ElementType.Dark, ElementType.Count, Normal)]
    [InlineData(ElementType.Count, ElementType.Dark, Normal)]
    public void Affinities(ElementType damage, ElementType target, ElementAffinityType affinity) =>
        Assert.Equal(affinity, GameVariables.GetElementalDamageEffectivenessFromTarget(damage, target));

    [Theory]
    [InlineData("SpellSet3", 2, 50, 0)]
    [InlineData("SpellSet4", 1, 175, 300)]
    [InlineData("SpellSet3", 3, 0, 0)]
    [InlineData("SpellSet3", -1, 0, 0)]
    [InlineData("SpellSet9", 0, 0, 0)]
    public void SpellSetBonuses(string set, int slot, float mana, float damage)
    {
        Variables.GetSpellSetManaAndDamageBonuses(set, slot, out var manaBonus, out var damageBonus);
        Assert.Equal((mana, damage), (manaBonus, damageBonus));
    }

    [Theory]
    [InlineData(0, 1, 1)] // 0.8 rounds down to 0
    [InlineData(0, 50, 40)]
    [InlineData(1, 17, 17)]
    [InlineData(2, 10, 14)]
    [InlineData(3, 10, 55)]
    [InlineData(12, 1, 100)]
    public void EnemyLevels(int difficulty, int heroLevel, int level) =>
        Assert.Equal(level, GameVariables.GetBattleDifficultyLevel(difficulty, heroLevel));

    [Theory]
    [InlineData(1000, 790, 0)]
    [InlineData(1000, 800, 1)]
    [InlineData(100, 80, 1)]
    [InlineData(1000, 1100, 1)]
    [InlineData(1000, 1200, 2)]
    [InlineData(1000, 1499, 2)]
    [InlineData(1000, 1500, 3)]
    [InlineData(0, 5, 3)]
    [InlineData(0, 0, 1)]
    public void ChallengeRatings(int heroScore, int enemyScore, int difficulty) =>
        Assert.Equal(difficulty, GameVariables.GetBattleChallengeDifficulty(heroScore, enemyScore));

    [Theory]
    [InlineData(0, 1, 1, 5)]
    [InlineData(1, 40, 28, 36)]
    [InlineData(1, 12, 10, 25)]
    [InlineData(2, 45, 41, 90)] // 40.5 rounds up
    public void ChallengeLevels(int slot, int heroLevel, int min, int max)
    {
        GameVariables.GetChallengeBattleLevelRange(slot, heroLevel, out var minLevel, out var maxLevel);
        Assert.Equal((min, max), (minLevel, maxLevel));
    }

    [Fact]
    public void RulesRefuseWhatTheyDoNotKnow()
    {
        AssertError("Difficulty must be greater or equal to 0", () => GameVariables.GetBattleDifficultyLevel(-1, 1));
        AssertError("Invalid Challenge Slot: 3",
            () => GameVariables.GetChallengeBattleLevelRange(3, 1, out _, out _));
        AssertError("Unhandled Altar boost None",
            () => GameVariables.GetDungeonAltarBoostAmount(DungeonAltarType.None, 1));
        AssertError("Unsupported gameplay type Count",
            () => Variables.GetDefaultGameplayBoardData(GameplayType.Count));
    }

    [Fact]
    public void GearScores()
    {
        Assert.Equal(84, Variables.GetItemGearScore(30, 2, 20, GearGroupType.Weapon), 4);
        Assert.Equal(30 * 3 * 1.4f, Variables.GetItemGearScore(30, 2, 50, GearGroupType.Weapon));
        Assert.Equal(10 * 1.8f, Variables.GetItemGearScore(10, 0, 50, GearGroupType.Accessory));
        Assert.Equal(10, Variables.GetItemGearScore(10, 0, 50, GearGroupType.Count));
        Assert.Equal(0, Variables.GetSpellGearScore(10, 5, 50, true));
        Assert.Equal(40, Variables.GetSpellGearScore(10, 5, 50, false));
    }

    [Theory]
    [InlineData(DungeonAltarType.War, 10, 20)]
    [InlineData(DungeonAltarType.Protection, 10, 40)]
    [InlineData(DungeonAltarType.Healing, 10, 120)]
    [InlineData(DungeonAltarType.Wealth, 10, 225)]
    [InlineData(DungeonAltarType.Wealth, 11, 230)] // 229.5 rounds up
    [InlineData(DungeonAltarType.Magic, 99, 50)]
    [InlineData(DungeonAltarType.War, 34, 153)] // 9 × 0.5 × 0.5 = 2.25
    [InlineData(DungeonAltarType.War, 60, 720)]
    public void Altars(DungeonAltarType altar, int level, int boost) =>
        Assert.Equal(boost, GameVariables.GetDungeonAltarBoostAmount(altar, level));

    [Theory]
    [InlineData(100050, 100051, false, 1, 3, 1, 1)]
    [InlineData(0, 100051, false, 1, 2, 1, 1)]
    [InlineData(100050, 0, false, 1, 2, -1, 1)]
    [InlineData(0, 0, false, 1, 1, -1, 1)]
    [InlineData(100050, 100051, true, 4, 6, 3, 4)]
    public void DungeonLineUps(
        int boss, int miniBoss, bool isCoop, int players, int enemies, int miniBossIndex, int randomEnemies)
    {
        var battle = new BattleData { BossId = boss, MiniBossId = miniBoss };
        var count = Variables.GetDungeonEnemyCount(battle, out var index, out var randomCount, isCoop, players);
        Assert.Equal((enemies, miniBossIndex, randomEnemies), (count, index, randomCount));
    }

    [Fact]
    public void AutoPlayIsBlockedByModeAndInCoOp()
    {
        Assert.False(Variables.BattleAI.CanEnableAutoPlay(BattleData.Type.PvP, false));
        Assert.False(Variables.BattleAI.CanEnableAutoPlay(BattleData.Type.Regular, true));
        Assert.True(Variables.BattleAI.CanEnableAutoPlay(BattleData.Type.Regular, false));
    }

    [Fact]
    public void AISettingsGoByName()
    {
        var ai = GameVariables.Read("""
            { "BattleAI": { "CustomAISettings": { "PlayerAIDefault": {}, "Wild": { "Type": "Wild" } } } }
            """).BattleAI;
        var given = new AISettings();
        Assert.Same(ai.PlayerAISettings, ai.GetAISettingsFromType("PlayerAIDefault", given));
        Assert.Same(ai.BenchmarkAISettings, ai.GetAISettingsFromType("BenchmarkAIDefault", given));
        Assert.Equal("Wild", ai.GetAISettingsFromType("Wild", given).Type);
        Assert.Same(given, ai.GetAISettingsFromType("Other", given));
        Assert.NotSame(ai.GetAISettingsFromType("Other"), ai.GetAISettingsFromType("Other"));
    }

    [Fact]
    public void SpecialGemsAddToAMatch()
    {
        var ai = GameVariables.Read("""{ "BattleAI": { "WeightingCustomGem": { "3": 9, "8": 0.5 } } }""").BattleAI;
        Assert.Equal((0, 0.06f, 0.5f),
            (ai.GetCustomGemWeighting(3), ai.GetCustomGemWeighting(7), ai.GetCustomGemWeighting(8)));
    }
}
