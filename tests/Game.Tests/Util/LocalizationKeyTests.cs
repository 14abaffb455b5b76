using System.Globalization;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Util;

public class LocalizationKeyTests
{
    public static TheoryData<string, string?> Keys => new()
    {
        { "[RARITY_04_HEADER]", GetRarityName(RarityType.Legendary, true) },
        { "[GEM_003_BIG_NAME]", GetGemName(3, isBigGem: true) },
        { "[GEMS_003_NAME]", GetGemName(3, isBigGem: true, isPlural: true) },
        { "[BIG_GEM_003_DESC]", GetGemDescription(3, true) },
        { "[CHARACTER_000001]", GetCharacterName(1) },
        { "[SPELL_000012_04_DESC]", SpellDescription(12, 4) },
        { "[PROFESSION_002_HEADER]", GetProfessionName(2, true) },
        { "[REMOVED_GEM_02]", GetRemovedGems(1, 2) },
        { "[REMOVED_N_GEMS]", GetRemovedGems(3, -1) },
        { "[REMOVED_N_GEMS_04]", GetRemovedGems(0, 4) },
        { "[PLUS_N_BIG_GEM_LEVEL]", GetBigGemLevelsChanged(true, 1) },
        { "[MINUS_N_BIG_GEM_LEVELS]", GetBigGemLevelsChanged(false, 2) },
        { "[STAT_POWER:_N_HEADER]", GetCharacterStatNameColonValue("Power", true) },
        { "[STATUS_POISON_NAME]", GetStatusEffectName("poison") },
        { "[STATUS_POISON_02_NAME]", GetStatusEffectName("poison", 2) },
        { "[GEAR_TYPE_00_04_HEADER]", GetGearName(GearType.Weapon, RarityType.Legendary, true) },
        { "[GEAR_TYPE_00_HEADER]", GetGearName(GearType.Weapon, header: true) },
        { "[GEAR_TYPE_00]", GetGearName(GearType.Weapon, RarityType.Legendary) },
        { "[GEARSET_ROYAL_02_03_DESC]", GetGearSetEffectDescription("Royal", 2, 3) },
        { "[STATUS_TARGET_BOTH_DEBUFF:]", GetStatusEffectTargetRecives(BattleData.BattleMod.TargetType.Both, true) },
        { "DAMAGE_PHYSICAL", DamageType.Physical.LocalizeCodeBase() },
        { "[QUEST_700000_01_NAME]", QuestChapterPartName(700000, 0) },
        { "[CITADEL_TITLE_LOCKED]", CitadelTitle("Guard", locked: true, header: true) },
        { "[CITADEL_FOLLOWER_NAME_GUARD_LOCKED_LIST_HEADER]", CitadelFollowerName("Guard", true, true, true) },
        { "[OPENTOURNEY_NAME_HEADER]", TourneyName(PvPTourneyData.TourneyType.Open, true) },
        { "[SHOP_STARTER_PACK_LONG_DESC]", GetShopProductDescription("starter_pack", true) },
        { "[KINGDOM_RANK_FEMALE_02]", GetKingdomRankName(2, "Female") },
        { "[LOOT_GEM_NAME]", LiveEventLootReward("gem") },
        { "[LOOT_GEM_03_NAME]", LiveEventLootReward("gem", 3) },
        { "[ADVENTURE_BOOSTER_TITLE]", AdventureBoosterTitle("") },
        { "[ADVENTURE_BOOSTER_FROST_SUBTITLE]", AdventureBoosterSubtitle("FROST") },
        { "[PHOBIA_TYPE_00_NAME_HEADER]", GetPhobiaTypeName(PhobiaType.Arachnophobia, true) },
        { "", GetPhobiaTitle(PhobiaType.Count) },
        { "[SEASON_frost_NAME]", SeasonName("frost") },
        { "[MATERIAL_FINDER_LOCATION_SHOP_COIN_DESC]", GetMaterialFinderLocationDescription("Coin", "Shop") },
        { "[COIN_NAME]", GetResourceName("coin") },
        { "[N_COIN_NAME_PLURAL]", GetResourceName("coin", amount: 5, plural: true) },
        { "[COIN_NAME_MULTILINE_HEADER]", GetResourceName("coin", multiLine: true, header: true) },
        { "[COIN_NAME_NORANDOM_PLURAL]", GetResourceName("coin", plural: true, noRandom: true) },
        { "[N_COIN_03_NAME_HEADER]", GetResourceName("coin", 3, 2, true, noRandom: true, header: true) },
        { "[XP_NAME]", GetResourceName(ResourceCache.TypeHash["Experience"]) },
        { "[CROWN_NAME]", GetResourceName(ResourceCache.TypeHash["CrownApple"]) },
        { "[N_GOLDTOKEN_NAME]", GetEnergyName("Gold", 1) },
        { "[SEASONCURRENCY_ANCIENT_DESC]", GetResourceDescription(new ChangeIntAddSeasonCurrency("Ancient", 1)) },
        { "[SKINSOWNED_ASSASSIN_MALE_02_NAME]", SkinName("Assassin_Male", 2) },
        { "[SKINSOWNED_ASSASSIN_NAME]", SkinName("Assassin_Male", -1) },
        { "[QUEST_700001_DUNGEON_NAME]", GetChestTypeTextTag(ChestType.Dungeon, 700001) },
        { "[DUNGEON]", GetChestTypeTextTag(ChestType.Dungeon, 0) },
        { null!, GetChestTypeTextTag(ChestType.Regular, 0) },
        { "[EMOJIPACKSOWNED_04_NAME]", GetEmojiPackName(4) },
        { "[COIN_NAME]", GetResourceName(new ChangeIntAdd("Coin", 1), true) },
        { "[COIN_NAME_PLURAL]", GetResourceName(new ChangeIntAdd("Coin", 0), true) },
        { "[COIN_NAME]", GetResourceName(new ChangeIntRemove("Coin", -5), true) },
        { "[COIN_NAME_NORANDOM_PLURAL]", GetResourceName(new ChangeIntAddWithChoice("Coin", 3, 1, []), true) },
        { "[ACCOUNTFLAGS_07_NAME]", GetResourceName(new ChangeBitArrayFlagAdd("AccountFlags", 7)) },
    };

    [Theory]
    [MemberData(nameof(Keys))]
    public void KeysAreBuiltToTheLetter(string? expected, string? key) => Assert.Equal(expected, key);

    [Theory]
    [InlineData("tr-TR")]
    [InlineData("sv-SE")]
    public void KeysDoNotDependOnTheCultureOfTheDevice(string culture)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        try
        {
            Assert.Equal("[ENEMYTAG_MINIBOSS_NAME]", EnemyTag("MiniBoss"));
            Assert.Equal("[REMOVED_GEM_-01]", GetRemovedGems(1, -1));
            Assert.Equal("[STATUS_POISON_-02_NAME]", GetStatusEffectName("poison", -2));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Theory]
    [InlineData(1, false, "[DIFFICULTY_01_NAME]", null)]
    [InlineData(1, true, "[DIFFICULTY:_N]", "[DIFFICULTY_01_NAME]")]
    [InlineData(3, false, "[DIFFICULTY_N]", "I")]
    [InlineData(4, true, "[DIFFICULTY_N]", "II")]
    public void DifficultiesPastTheBaseOnesAreNumbered(int index, bool prefix, string expected, string? parameter)
    {
        Assert.Equal(expected, GetDifficulty(index, out var actual, prefix));
        Assert.Equal(parameter, actual);
    }

    [Theory]
    [InlineData(true, 1, "[TOURNEY_RULES_DESC_ELEMENT_WEAPON_LEVEL]")]
    [InlineData(false, 1, "[TOURNEY_RULES_DESC_WEAPON_LEVEL]")]
    public void TourneyRulesNameTheirRestrictions(bool includeElement, int minHeroLevel, string expected)
    {
        var tourney = new PvPTourneyData
        {
            TourneyElement = ElementType.Fire, TourneyWeapon = "Bow", LevelRequirement = 10,
        };
        Assert.Equal(expected, TourneyRules(tourney, minHeroLevel, includeElement));
    }
}
