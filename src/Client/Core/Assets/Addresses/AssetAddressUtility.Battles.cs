using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// Gems, elements, effects and everything else around a battle.
public static partial class AssetAddressUtility
{
    public static string GemTypeIcon(ElementType element) => GemTypeIcon((int)element);
    public static string GemTypeIcon(int gemType) =>
        LocalAtlasedSpriteAddress(SA_GemTypes, gemType < 0 ? "icon_gemtype_multi" : $"icon_gemtype_{gemType:000}");

    public static string ElementalLevelDiamond(int element) => BattleIcon("level_diamond" + ElementSuffix(element));
    public static string ElementalResistanceIcon(int element) => BattleIcon("icon_resistance" + ElementSuffix(element));
    public static string ElementAffinityInteraction(int element) => BattleIcon($"affinities_{element:00}");
    public static string ElementAffinityInteraction(ElementType element) => ElementAffinityInteraction((int)element);
    public static string GetSpellFrame() => BattleIcon("spellframe");
    public static string GetSpellManaBar(ManaSourceType source) => BattleIcon(ManaBarBackgroundSpriteName((int)source));
    public static string GetSpellReady(ManaSourceType source) => BattleIcon(SpellReadyGemIconSpriteName((int)source));
    public static string GetSpellReadyBackground() => BattleIcon("spellready_pipbase");
    public static string EnemyManaBarBackground(int elementIndex) => BattleIcon(EnemyManaBarBackgroundSpriteName(elementIndex));

    public static void SpellCalloutBackground(int colorIndex, out string background, out string leftEnd, out string rightEnd)
    {
        background = BattleIcon($"spell_box_{colorIndex:00}");
        leftEnd = BattleIcon($"spell_end_{colorIndex:00}a");
        rightEnd = BattleIcon($"spell_end_{colorIndex:00}b");
    }

    public static string StatusEffectIconFrame(bool isDebuff) => BattleIcon(StatusEffectFrameSpriteName(isDebuff));
    public static string StatusEffectIconFrameMask(bool isDebuff) => Mask(StatusEffectFrameSpriteName(isDebuff) + "_mask");
    public static string SpellFrameMask(bool square = true) => Mask(square ? "basic_curved_mask" : "spell_mask");
    public static string PassiveFrameMask() => Mask("passive_frame_mask");

    public static string StatusEffectIcon(string? iconFileBase, int elementIndex = -1) =>
        LocalAtlasedSpriteAddress(SA_StatusEffectIcons, $"icon_{Lower(iconFileBase)}{(elementIndex < 0 ? "" : $"_{elementIndex:00}")}");
    public static string IconAddress(this BattleStatusEffect? effect, int elementIndex = -1) => effect == null
        ? ""
        : StatusEffectIcon(effect.InvokeIconFileBase(), effect.InvokeUseElementIcon() ? elementIndex : -1);
    public static string EffectAddress(this BattleStatusEffect? effect) => effect == null ? "" : StatusEffectEffect(effect.Id);
    public static string StatusEffectEffect(string statusEffectId) => $"SpellStatusEffects/PF_StatusEffect_{statusEffectId}";
    public static string EffectTargetIcon(BattleData.BattleMod.TargetType target) =>
        LocalAtlasedSpriteAddress(SA_StatusEffectIcons, "target_" + Lower(target));

    public static string CharacterStatIcon(string statBase, int elementIndex = -1, bool small = false) =>
        AtlasedSpriteAddress(
            SA_CharacterStatIcons, $"icon_{statBase}{(elementIndex < 0 ? "" : KnownText.Of($"_{elementIndex:00}"))}{Small(small)}");
    public static string MasteryIcon(int element) => CharacterStatIcon("masteries", element);
    public static string MasteryIcon(ElementType element) => MasteryIcon((int)element);
    public static string MasteryIcon(GemColor color) => MasteryIcon((int)color);
    public static string ElementIcon(int element) => CharacterStatIcon("element", element);
    public static string ElementIcon(ElementType element) => ElementIcon((int)element);
    public static string ElementIcon(GemColor color) => ElementIcon((int)color);
    public static string ElementSymbol(int element) => AtlasedSpriteAddress(SA_ElementTypes, $"elementsymbol_{element:00}");
    public static string AttributeIcon(string statBase) => AtlasedSpriteAddress(SA_Attributes, "attr_" + Lower(statBase));
    public static string ElementFontMaterial(int element) => $"Fonts/SDF_OpenSans_BattleText_Element_{element:00}";
    public static string ElementFontMaterial(ElementType element) => ElementFontMaterial((int)element);

    public static string GetPuzzleGoalIcon(PuzzleGoal goal, bool failed) =>
        AtlasedSpriteAddress(SA_PuzzleGoalIcons, $"icon_{Lower(goal)}{(failed ? "_failed" : "")}");
    public static string DungeonAltarImage(DungeonAltarType altar) => AtlasedSpriteAddress(SA_DungeonAltars, "altar_" + Lower(altar));

    public static string DifficultyIcon(int difficulty) => AtlasedSpriteAddress(SA_Difficulty, $"icon_difficulty_{difficulty:00}");
    public static string AdventureDifficultyIcon(int difficulty) =>
        AtlasedSpriteAddress(SA_Difficulty, $"icon_difficulty_adventure_{difficulty:00}");

    /// <summary>Empty for a plain enemy, except on the full badge.</summary>
    public static string EnemyDifficultyBadgeIcon(BadgeDisplayType displayType, int difficulty) =>
        displayType != BadgeDisplayType.Full && difficulty < 1
            ? ""
            : AtlasedSpriteAddress(SA_Difficulty, $"icon_difficulty_enemy_{Lower(displayType)}_{difficulty:00}");

    public static string EnemyDifficultyFrame(int difficulty) =>
        difficulty < 1 ? "" : AtlasedSpriteAddress(SA_Difficulty, $"icon_difficulty_enemy_frame_{difficulty:00}");

    public static string EnemyDifficultyFrame(CharacterData character, int difficulty)
    {
        if (character.IsBoss) return AtlasedSpriteAddress(SA_Difficulty, "icon_difficulty_enemy_frame_boss");
        if (character.IsMiniBoss) return AtlasedSpriteAddress(SA_Difficulty, "icon_difficulty_enemy_frame_miniboss");
        return EnemyDifficultyFrame(difficulty);
    }

    public static string PlayerSpellPrefab(int manaSource, bool charged) => $"PF_PlayerSpell{(charged ? "Charged" : "")}_{manaSource:00}";
    public static string PlayerSpellPrefabLocked() => "PF_PlayerSpell_Locked";
    public static string SpellReadyEffectPrefab(int manaSource) => $"PuzzleBattleEffect/FX_SpellcastReady_{manaSource:00}";
    public static string GemPrefab(int gemType) => $"PF_Gem_{gemType:000}";
    public static string SpellEffectData(int spellId) => $"SO_SpellEffect_{spellId:00}";

    static string BattleIcon(string icon) => LocalAtlasedSpriteAddress(SA_PuzzleBattleUI, icon);
    static string Mask(string icon) => LocalAtlasedSpriteAddress(SA_LocalSoftMasks, icon);
    static string ElementSuffix(int element) => element == -1 ? "" : $"_{element:00}";
}
