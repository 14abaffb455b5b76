/*
 * Builds ConstantCallbacks, the named values that scripts get besides the battle and common
 * functions. The static constructor first extends the literal entries of Constants with names
 * generated from three enumerations, once per process. InitConstantComponents then copies
 * everything into a new dictionary and adds two callable entries. Constants is static, so an entry
 * must be in it before that copy is made.
 */
namespace Ostrevan;

// The numbers that scripts know by name. They are those of the game's enumerations.
public partial class TWScript
{
    /// <summary>
    /// Damage kinds and gem filters are bit flags, so a combined entry must change with its parts:
    /// DAMAGE_TYPE_PHYSICAL_MELEE is 1 + 4 = 5, and TARGET_ALL_GEMS is 63 for blue to power plus
    /// 1024 for ULTIMATE_GEMS, 1087. ALL_BUT filters take one colour off that, 1087 - 4 = 1083 for
    /// red. NOT filters are the complement of one bit, ~4 = -5, and so leave all the others set,
    /// the highlight bits too.
    /// </summary>
    static readonly Dictionary<string, int> Constants = new()
    {
        // Gem colours.
        ["GEM_NONE"] = -1,
        ["GEM_BLUE"] = 0,
        ["GEM_GREEN"] = 1,
        ["GEM_RED"] = 2,
        ["GEM_YELLOW"] = 3,
        ["GEM_PURPLE"] = 4,
        ["GEM_POWER"] = 5,
        ["GEM_BASE"] = 6,

        // Elements.
        ["ELEMENT_NONE"] = -1,
        ["ELEMENT_ICE"] = 0,
        ["ELEMENT_POISON"] = 1,
        ["ELEMENT_FIRE"] = 2,
        ["ELEMENT_LIGHT"] = 3,
        ["ELEMENT_DARK"] = 4,
        ["ELEMENT_COUNT"] = 5,

        // Kinds of damage.
        ["DAMAGE_TYPE_PHYSICAL"] = 1,
        ["DAMAGE_TYPE_ELEMENTAL"] = 2,
        ["DAMAGE_TYPE_MELEE"] = 4,
        ["DAMAGE_TYPE_MISSILE"] = 8,
        ["DAMAGE_TYPE_ELITE"] = 16,
        ["DAMAGE_TYPE_TRUE"] = 32,
        ["DAMAGE_TYPE_PHYSICAL_MELEE"] = 5,
        ["DAMAGE_TYPE_PHYSICAL_MISSILE"] = 9,

        // Sources of mana.
        ["MANASOURCE_BLUE"] = 0,
        ["MANASOURCE_GREEN"] = 1,
        ["MANASOURCE_RED"] = 2,
        ["MANASOURCE_YELLOW"] = 3,
        ["MANASOURCE_PURPLE"] = 4,
        ["MANASOURCE_COMBO"] = 6,

        // Filters of gems.
        ["TARGET_NONE"] = 0,
        ["TARGET_BLUE_GEMS"] = 1,
        ["TARGET_GREEN_GEMS"] = 2,
        ["TARGET_RED_GEMS"] = 4,
        ["TARGET_YELLOW_GEMS"] = 8,
        ["TARGET_PURPLE_GEMS"] = 16,
        ["TARGET_POWER_GEMS"] = 32,
        ["TARGET_NOT_BLUE_GEMS"] = -2,
        ["TARGET_NOT_GREEN_GEMS"] = -3,
        ["TARGET_NOT_RED_GEMS"] = -5,
        ["TARGET_NOT_YELLOW_GEMS"] = -9,
        ["TARGET_NOT_PURPLE_GEMS"] = -17,
        ["TARGET_NOT_POWER_GEMS"] = -33,
        ["TARGET_NOT_ULTIMATE_GEMS"] = -1025,
        ["TARGET_ALL_BUT_BLUE"] = 1086,
        ["TARGET_ALL_BUT_GREEN"] = 1085,
        ["TARGET_ALL_BUT_RED"] = 1083,
        ["TARGET_ALL_BUT_YELLOW"] = 1079,
        ["TARGET_ALL_BUT_PURPLE"] = 1071,
        ["TARGET_ALL_BUT_POWER"] = 1055,
        ["LOCKED_GEMS"] = 64,
        ["ULTIMATE_GEMS"] = 1024,
        ["ONLY_BIG_GEMS"] = 128,
        ["ONLY_SMALL_GEMS"] = 256,
        ["TARGET_ALL_GEMS"] = 1087,
        ["TARGET_ALL_GEMS_EXCLUDING_ULTIMATE"] = 63,
        ["TARGET_ALL_GEMS_INCLUDING_NO_COLOR"] = 66623,
        ["TARGET_ALL_BIG_GEMS"] = 191,
        ["TARGET_ALL_SMALL_GEMS"] = 319,
        ["TARGET_HIGHLIGHT_ROW"] = 2048,
        ["TARGET_HIGHLIGHT_COLUMN"] = 4096,
        ["TARGET_HIGHLIGHT_ROWCOLUMN"] = 6144,
        ["TARGET_HIGHLIGHT_BLOCK"] = 8192,
        ["TARGET_HIGHLIGHT_CROSS"] = 16384,
        ["TARGET_HIGHLIGHT_SURROUNDING"] = 32768,

        // How status effects stack.
        ["STACK_BEHAVIOUR_ADD"] = 0,
        ["STACK_BEHAVIOUR_RESET_DURATION"] = 1,
        ["STACK_BEHAVIOUR_ADD_DURATION"] = 2,
        ["STACK_BEHAVIOUR_IGNORE"] = 3,
        ["STACK_BEHAVIOUR_ADD_STACK_NO_DURATION"] = 4,

        // Sources of damage.
        ["DAMAGE_SOURCE_MATCH"] = 0,
        ["DAMAGE_SOURCE_SPELL"] = 1,
        ["DAMAGE_SOURCE_ITEM"] = 2,
        ["DAMAGE_SOURCE_WEAPONATTACK"] = 3,
        ["DAMAGE_SOURCE_STATUSEFFECT"] = 4,

        // Groups of gear.
        ["GEAR_GROUP_WEAPON"] = 0,
        ["GEAR_GROUP_ARMOR"] = 1,
        ["GEAR_GROUP_ACCESSORY"] = 2,
    };

    /// <summary>
    /// Field initialisers run before this body, so Constants already holds its literal entries. An
    /// exception in here would make TWScript unusable with a TypeInitializationException.
    /// </summary>
    static TWScript()
    {
        // Count is an exclusive limit, so it gets no script name itself, and a member inserted
        // before it is picked up without a change here.
        AddNames<GearType>("GEAR_", (int)GearType.Count);
        AddNames<EquipSlotType>("EQUIPSLOT_", (int)EquipSlotType.Count);
        AddNames<BattleActionHeal.HealType>("HEALTYPE_", (int)BattleActionHeal.HealType.Count);
    }

    void InitConstantComponents()
    {
        // Room for the two functions added below; it is only a starting capacity, so further
        // entries would still fit.
        ConstantCallbacks = new Dictionary<string, LuaValue>(Constants.Count + 2);
        foreach (var (name, value) in Constants) ConstantCallbacks[name] = value;

        // Called, it makes one for the script to fill.
        ConstantCallbacks[nameof(GemDestroyedData)] = ToLuaFunction(
            nameof(GemDestroyedData), _ => new GemDestroyedData().ToLuaObject());
        ConstantCallbacks[nameof(IsWildcard)] = ToLuaFunction(nameof(IsWildcard), a => IsWildcard(a.Int(0)));
    }

    /// <summary>No gem matches every colour.</summary>
    static bool IsWildcard(int gemTypeIndex) => false;

    /// <summary>
    /// Each value from 0 to count - 1 needs a named member, since GetName gives null for a gap and
    /// ToUpperInvariant then fails. The cast through object unboxes an int, which works only for
    /// enumerations whose underlying type is int.
    /// </summary>
    static void AddNames<T>(string prefix, int count) where T : struct, Enum
    {
        for (var i = 0; i < count; i++)
            Constants[prefix + Enum.GetName((T)(object)i)!.ToUpperInvariant()] = i;
    }
}
