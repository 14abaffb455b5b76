namespace Ostrevan.Client;

/// <summary>Tells what a character can do: by itself, by its gem, and by its spells.</summary>
static class CharacterAbilities
{
    public static HelpTooltip.InitData[] Describe(CharacterData character, CharacterPreviewDetailedMenu.DetailedInitData data)
    {
        var stats = data.CharacterStats;
        var spells = data.OverrideSpells;
        if (stats == null)
        {
            var progress = new CharacterDataProgress(character, data.Level, gearScore: 0, ignoreSpells: spells != null);
            progress.CalculateStats(addSpellSetBonuses: false);
            (stats, spells) = (progress.CurrentStats, spells ?? progress.Spells);
        }
        var known = (spells ?? []).Where(spell => spell?.SpellData != null).ToLookup(spell => spell.SpellData!.GetUltimateGemType() >= 0);
        return
        [
            .. string.IsNullOrEmpty(character.MonsterAbilityFileBase)
                ? Array.Empty<HelpTooltip.InitData>() : [DescribeMonster(character, data.Fighter)],
            .. known[true].Select(spell => DescribeGem(spell.SpellData!.GetUltimateGemType())),
            .. known[false].Select(spell => DescribeSpell(
                spell,
                data.Fighter is { } fighter ? LocalizationUtility.SpellDescriptionInBattle(spell, fighter)
                    : LocalizationUtility.SpellDescription(spell, stats, data.IsEnemy),
                isShared: known[false].Count(other => other.SpellData!.ManaSource == spell.SpellData!.ManaSource) > 1)),
        ];
    }

    static HelpTooltip.InitData DescribeMonster(CharacterData character, PuzzleCharacter? fighter) => new(
        character.MonsterAbilityName, fighter?.DescribeAbility() ?? character.MonsterAbilityDescription,
        AssetAddressUtility.PassiveAbilityIcon(character.MonsterAbilityIconFileBase))
    {
        RarityIndex = (int)RarityType.Rare, IsOnlyColored = true,
        BackgroundAddress = AssetAddressUtility.PassiveFrameIcon(), IconMaskAddress = AssetAddressUtility.PassiveFrameMask(),
    };

    static HelpTooltip.InitData DescribeGem(int gemType) => new(
        LocalizationCodesUtility.GetGemName(gemType), LocalizationCodesUtility.GetGemDescription(gemType),
        AssetAddressUtility.GemTypeIcon(gemType))
    {
        RarityIndex = (int)RarityType.Mythic, IsOnlyColored = true,
        IconFrameAddress = AssetAddressUtility.ResourceRarityFrame((int)RarityType.Mythic), SetTextPosition = true,
        BackgroundAddress = AssetAddressUtility.ResourceElementBackground(
            RewardUtility.GetRarityColorIndexToElementColorIndex((int)RarityType.Mythic)),
    };

    static string DescribeCharge(SpellData spell, bool isShared)
    {
        var gems = LocalizationUtility.SpellGems(spell, isShared);
        return LocalizationUtility.SpellHelp(spell) is { Length: > 0 } help ? $"{help}\n{gems}" : gems;
    }

    static HelpTooltip.InitData DescribeSpell(SpellDataProgress spell, string description, bool isShared)
    {
        var data = spell.SpellData!;
        return new HelpTooltip.InitData(data.Name, description, data.IconAddress())
        {
            RarityIndex = spell.CurrentRarity, SetTextPosition = true, MessageSubText = DescribeCharge(data, isShared),
            IconMaskAddress = AssetAddressUtility.SpellFrameMask(), IconMaskFrameAddress = AssetAddressUtility.SpellFrameIcon(),
            BackgroundAddress = AssetAddressUtility.ResourceElementBackground(
                data.ManaSource == ManaSourceType.Combo ? -1 : (int)data.ManaSource),
        };
    }
}
