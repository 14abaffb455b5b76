namespace Ostrevan;

// Gear, gear sets, status effects, spells and minions.
public static partial class LocalizationCodesUtility
{
    public static string GetItemName(string fileBase) => CollectableUtility.GetCollectableName(fileBase);

    /// <param name="rarity">Shown only by headers; <see cref="RarityType.Count"/> for none.</param>
    public static string GetGearName(GearType gear, RarityType rarity = RarityType.Count, bool header = false)
    {
        if (!header) return Key($"[GEAR_TYPE_{(int)gear:00}]");
        return rarity == RarityType.Count
            ? Key($"[GEAR_TYPE_{(int)gear:00}_HEADER]")
            : Key($"[GEAR_TYPE_{(int)gear:00}_{(int)rarity:00}_HEADER]");
    }

    public static string GetTaskGearName(GearType gear) => Key($"[TASK_GEAR_TYPE_{(int)gear:00}]");

    public static string GetGearSetName(string gearSetBase, bool header = false) =>
        $"[GEARSET_{Upper(gearSetBase)}_NAME{Header(header)}]";

    public static string GetGearSetEffectDescription(string gearSet, int rarity, int elementIndex = -1) =>
        Key($"[GEARSET_{Upper(gearSet)}_{rarity:00}{Suffix(elementIndex)}_DESC]");

    public static string GetStatusEffectName(string statBase, int elementIndex = -1) =>
        $"[STATUS_{Upper(statBase)}{ElementSuffix(elementIndex)}_NAME]";

    public static string GetStatusEffectDescription(string statBase, int elementIndex = -1) =>
        $"[STATUS_{Upper(statBase)}{ElementSuffix(elementIndex)}_DESCRIPTION]";

    public static string GetStatusEffectTargetRecives(BattleData.BattleMod.TargetType target, bool debuff) =>
        $"[STATUS_TARGET_{Upper(target)}_{(debuff ? "DEBUFF" : "BUFF")}:]";

    public static string GetMonsterPassiveName(string fileBase) => $"[MONSTERABILITY_{Upper(fileBase)}_NAME]";

    public static string SpellName(int spellId) => Key($"[SPELL_{spellId:000000}_NAME]");

    public static string SpellDescription(int spellId) => Key($"[SPELL_{spellId:000000}_DESC]");

    public static string SpellDescription(int spellId, int rarityIndex) =>
        Key($"[SPELL_{spellId:000000}_{rarityIndex:00}_DESC]");

    /// <summary>What the rarity has of its own, or else what all share.</summary>
    public static string SpellDescription(int spellId, int rarityIndex, Func<string, bool> exists) =>
        SpellDescription(spellId, rarityIndex) is var own && exists(own) ? own : SpellDescription(spellId);

    /// <summary>For the one whom an enemy casts it on. Spells that say the same to both have no such text.</summary>
    public static string EnemySpellDescription(int spellId) => Key($"[SPELL_{spellId:000000}_ENEMY_DESC]");

    public static string SpellSetBonus(int elementIndex) => Key($"[SPELLSET_MASTERY_BONUS_{elementIndex:00}]");

    public static string SpellSetBonusSpellItem(int elementIndex) => Key($"[SPELLSET_BONUS_{elementIndex:00}_DETAILS]");

    public static string MinionName(int minionId) => Key($"[MINION_{minionId:000000}_NAME]");

    public static string MinionDescription(int minionId) => Key($"[MINION_{minionId:000000}_DESC]");

    public static string MinionDescription(int minionId, int rarityIndex) =>
        Key($"[MINION_{minionId:000000}_{rarityIndex:00}_DESC]");

    /// <inheritdoc cref="SpellDescription(int, int, Func{string, bool})"/>
    public static string MinionDescription(int minionId, int rarityIndex, Func<string, bool> exists) =>
        MinionDescription(minionId, rarityIndex) is var own && exists(own) ? own : MinionDescription(minionId);

    /// <summary>Nothing for −1 alone: another negative element keeps its number.</summary>
    static string ElementSuffix(int elementIndex) => elementIndex == -1 ? "" : Key($"_{elementIndex:00}");
}
