namespace Ostrevan.Client;

/// <summary>The help of a battle: a spell, an effect, a gem, what a monster can do, or who it is.</summary>
public sealed partial class GameHelpTooltip : HelpTooltip
{
    const int EquipSlots = 4;

    public required Label ManaCostTitleLabel { get; init; }
    public required Label ManaCostLabel { get; init; }
    public required Label LevelLabel { get; init; }
    public required Label RarityLabel { get; init; }
    /// <summary>Of an enemy, beside its sign.</summary>
    public required Label ElementLabel { get; init; }
    public required TWImage SpellManaSourceIcon { get; init; }
    public required TWImage StatusEffectTargetIcon { get; init; }
    public required TWImage SpellEquipSlotIcon { get; init; }
    public float PassiveAbilityIconSizeIncrease { get; set; } = 20;

    public override void SetTargetIcon(string address) => StatusEffectTargetIcon.SetImageAddress(address);

    /// <param name="ownerProfession">-1 for an enemy, whose spells tell their element.</param>
    /// <param name="equipSlotIndex">0 to 3 for the places of a loadout.</param>
    /// <param name="isShared">Whether other spells live on the same gems.</param>
    /// <param name="description">In place of the usual text.</param>
    public void SetData(SpellDataProgress spell, CharacterStats? ownerStats, int ownerProfession, int equipSlotIndex, bool isShared = false,
        string? description = null)
    {
        var data = spell.SpellData!;
        ShowSpell(
            data, data.Name, description ?? LocalizationUtility.SpellDescription(spell, ownerStats),
            LocalizationUtility.SpellGems(data, isShared));
        ShowHeader(data.ManaSource.ToRarityColorIndex());
        SpellManaSourceIcon.SetImageAddress(
            ownerProfession == -1 && (int)data.ManaSource is >= 0 and < 5 ? AssetAddressUtility.ElementIcon((int)data.ManaSource) : "");
        SpellEquipSlotIcon.SetImageAddress(
            equipSlotIndex is >= 0 and < EquipSlots ? AssetAddressUtility.SpellLoadoutIcon(equipSlotIndex, small: true) : "");
        ShowFacts(
            LocalizationUtility.SpellCostName(data), data.GetManaCostString(null),
            "[LEVEL_N]".Localize(spell.Level.Localize()), TextUtility.GetColouredRarityName(spell.CurrentRarity));
    }

    public void SetSpellHelpData(SpellData spell)
    {
        ShowSpell(spell, "[SPELL_HELP]", spell.HelpTextCode ?? "");
        ShowHeader(ManaSourceType.Count.ToRarityColorIndex());
    }

    public void SetData(
        BattleStatusEffect effect, int stackCount, int elementIndex, BattleData.BattleMod.TargetType target, bool canCleanse)
    {
        var isDebuff = effect.InvokeIsDebuff();
        var text = LocalizationUtility.GetStatusEffectDescription(effect.Id, elementIndex)
            .Localize([.. effect.InvokeGetDisplayValueForStatusEffectStacks(stackCount)]);
        Show(new InitData(effect.TellName(stackCount, elementIndex, target), text, effect.IconAddress(elementIndex))
        {
            BackgroundAddress = AssetAddressUtility.StatusEffectIconFrame(isDebuff),
            IconMaskAddress = AssetAddressUtility.StatusEffectIconFrameMask(isDebuff),
            MessageSubText = canCleanse ? "" : isDebuff ? "[STATUS_CANNOT_BE_CLEANSED]" : "[STATUS_CANNOT_BE_DISPELLED]",
            RarityIndex = isDebuff ? (int)RarityType.Mythic : (int)RarityType.Uncommon,
        });
        SetTargetIcon(target == BattleData.BattleMod.TargetType.None ? "" : AssetAddressUtility.EffectTargetIcon(target));
    }

    /// <param name="color">-1 for a gem without one.</param>
    /// <param name="level">Above 0 for a big gem.</param>
    /// <param name="canBeActivated">Whether a press sets such gems off in this battle.</param>
    /// <param name="showActivateHelp">Whether it is picked, so that the next press does.</param>
    public void SetData(int color, int gemType, int level, bool canBeActivated, bool showActivateHelp)
    {
        var text = LocalizationUtility.GetLocalizedPuzzleGemHelp(
            color, gemType, level, out var activateExists, canBeActivated: canBeActivated);
        if (text == "") text = LocalizationCodesUtility.GetGemDescription(gemType, level > 0).Localize();
        var help = showActivateHelp ? "[ACTIVATE_GEM_HELP]" : "[GENERAL_ACTIVATE_GEM_HELP]";
        if (activateExists) text += $"\n<align=center>{help.Localize()}</align>";
        Show(new InitData(LocalizationCodesUtility.GetGemName(gemType, level > 0), text, AssetAddressUtility.GemTypeIcon(gemType))
        {
            RarityIndex = ((GemColor)color).ToRarityColorIndex(),
        });
        SpellManaSourceIcon.SetImageAddress(color switch
        {
            -1 => "",
            (int)GemColor.Power => AssetAddressUtility.CharacterStatIcon("offense"),
            _ => AssetAddressUtility.ElementIcon(color),
        });
    }

    /// <summary>What a monster can do by itself.</summary>
    /// <param name="description">In place of the usual text.</param>
    public void SetAbilityData(CharacterData character, string? description = null)
    {
        if (string.IsNullOrEmpty(character.MonsterAbilityFileBase)) return;
        Show(new InitData(
            character.MonsterAbilityName, description ?? character.MonsterAbilityDescription,
            AssetAddressUtility.PassiveAbilityIcon(character.MonsterAbilityIconFileBase))
        {
            BackgroundAddress = AssetAddressUtility.PassiveFrameIcon(), IconMaskAddress = AssetAddressUtility.PassiveFrameMask(),
            RarityIndex = (int)RarityType.Rare,
        });
        EnlargeIcon(PassiveAbilityIconSizeIncrease);
    }

    public void SetCharacterData(CharacterData? character)
    {
        if (character == null) return;
        Show(new InitData(
            LocalizationCodesUtility.GetCharacterName(character.Id), LocalizationCodesUtility.GetCharacterDescription(character.Id),
            AssetAddressUtility.EnemyPortrait(character.GetFileBase()))
        {
            RarityIndex = (int)RarityType.Mythic,
        });
        if (character.ElementAffinity != ElementType.None)
        {
            SpellManaSourceIcon.SetImageAddress(AssetAddressUtility.ElementAffinityInteraction(character.ElementAffinity));
            ShowFact(ElementLabel, character.ElementAffinity.Localize());
        }
        EnlargeIcon(PassiveAbilityIconSizeIncrease);
    }

    /// <summary>Here the colour tells an element, or who is helped. The pips of a rarity would say something else.</summary>
    protected override string GetHeaderAddress(int rarityIndex) => AssetAddressUtility.HelpHeaderBackground(rarityIndex);

    void ShowSpell(SpellData spell, string title, string text, string note = "") => Show(new InitData(title, text, spell.IconAddress())
    {
        MessageSubText = note,
        BackgroundAddress = AssetAddressUtility.SpellFrameIcon(),
        IconMaskAddress = AssetAddressUtility.SpellFrameMask(), SetTextPosition = true,
    });

    /// <summary>Everything that only some subjects have goes first.</summary>
    void Show(InitData data)
    {
        ResetIconSize();
        foreach (var icon in new[] { SpellManaSourceIcon, StatusEffectTargetIcon, SpellEquipSlotIcon }) icon.ClearImage();
        ShowFacts("", "", "", "");
        ShowFact(ElementLabel, "");
        Init(data);
    }

    void ShowFacts(string costTitle, string cost, string level, string rarity)
    {
        ShowFact(ManaCostTitleLabel, costTitle);
        ShowFact(ManaCostLabel, cost);
        ShowFact(LevelLabel, level);
        ShowFact(RarityLabel, rarity);
    }

    static void ShowFact(Label label, string text)
    {
        label.SetLocalizedText(text);
        label.Object.SetActive(text.Length > 0);
    }
}
