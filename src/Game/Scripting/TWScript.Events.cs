/*
 * Declares the events that join Lua scripts to the game. A script calls a registered function,
 * whose lambda converts the arguments and raises an event, and what a Query_ event returns travels
 * back as the Lua result. What happens without a subscriber is decided at the registration, not
 * here: the call may do nothing, throw or give a default. When several handlers are bound to a
 * Func event all of them run, but only the last one's answer is kept.
 */
namespace Ostrevan;

// What scripts ask the game to do or to tell. Subscribers find these events by name.
public partial class TWScript
{
    /// <summary>
    /// Gets source and text apart, after LogMessage has already written the joined line to the log.
    /// </summary>
    public event Action<string, string>? Callback_DebugMessage;
    public event Action<string>? Callback_PlaySound;

    public event Action<int, string>? Callback_PlayAnimation;
    public event Action<int, string, bool>? Callback_SetAnimationBool;
    public event Action<int, string>? Callback_SetAnimationTrigger;
    public event Action<int, string, int>? Callback_SetAnimationInt;
    public event Action<int, string>? Callback_PlayEffect;
    public event Action<int>? Callback_CharacterPassiveActivates_Enemy;
    public event Action<int>? Callback_CharacterPassiveActivates_Board;
    public event Action<int>? Callback_CharacterPassiveActivates_Player;

    /// <summary>
    /// The last argument is null unless the script passed a function. Invoking it with a number
    /// calls that Lua function, which is how the script hears back, so a subscriber has to test it
    /// for null first.
    /// </summary>
    public event Action<int, int, int, DamageType, ElementType, bool, BattleActionDealDamage.SourceType, Action<int>?>?
        Callback_DealDamage;
    public event Action<int, int>? Callback_DoWeaponAttack;
    public event Action<int, int, int>? Callback_HealLife;
    public event Action<int, int, int>? Callback_HealArmor;
    public event Action<int, int, int>? Callback_HealResistance;
    public event Action<int, int>? Callback_Kill;
    public event Action<int, ManaSourceType, int>? Callback_GiveMana;
    public event Action<int, int[]?, int[]?>? Callback_GiveManaPerSpell;
    public event Action<int, float>? Callback_AdjustManaByPercentage;
    public event Action<int>? Callback_ManaDrain;
    public event Action<int, float>? Callback_ManaDrainByPercentage;
    /// <summary>
    /// The closing bool is not a script argument: it is true from CAUSE_STATUS_EFFECT and false
    /// from CAUSE_STATUS_EFFECT_NO_CLEANSE.
    /// </summary>
    public event Action<int, string, int, int, int, bool>? Callback_CauseStatusEffect;
    public event Action<int, string>? Callback_RemoveStatusEffect;
    public event Action<int, string>? Callback_DispelStatusEffect;
    public event Action<int, string, int>? Callback_ReduceStatusEffect;
    public event Action<int, float>? Callback_AddToStatusEffectBuffModifier;
    public event Action<int, float>? Callback_AddToStatusEffectDebuffModifier;
    public event Action<int, string, float>? Callback_AddToStatusEffectModifier;
    public event Action<int, int>? Callback_Cleanse;
    public event Action<int, int, int>? Callback_Dispel;
    public event Action<int, int, int, int[]?>? Callback_CastSpell;
    /// <summary>
    /// The one Callback_ event here with an answer. Without a subscriber the script reads false.
    /// </summary>
    public event Func<int, int, int, int[]?, LuaValue>? Callback_TryCastSpell;
    public event Action<int>? Callback_DoMatch;
    public event Action<int, int>? Callback_UseAP;

    public event Action<int, int>? Callback_AddExtraMoves;
    /// <summary>
    /// Serves two functions: DESTROY_GEMS passes null as the last array, EXPLODE_GEMS passes the
    /// script's fourth argument.
    /// </summary>
    public event Action<int, int[]?, float, int[]?>? Callback_DestroyGems;
    public event Action<int, int, TargetGemType, int>? Callback_CreateGems;
    public event Action? Callback_ShuffleBoard;
    public event Action<int[]?, int, bool, int>? Callback_TransformGems;
    public event Action<float, TargetGemType>? Callback_ModifyBigGemLevels;
    public event Action<int, TargetGemType>? Callback_AddBigGemLevels;
    public event Action<float, TargetGemType>? Callback_ModifyGemDamageMultipliersInFilter;
    /// <summary>
    /// Adding and setting take a byte, a whole number from 0 to 255, where the Modify events take a
    /// float.
    /// </summary>
    public event Action<byte, TargetGemType>? Callback_AddToGemDamageMultiplierInFilter;
    public event Action<byte, TargetGemType>? Callback_SetGemDamageMultiplierInFilter;
    public event Action<int[]?, float>? Callback_ModifyGemDamageMultiplier;
    public event Action<int[]?, byte>? Callback_AddToGemDamageMultiplier;
    public event Action<int[]?, byte>? Callback_SetGemDamageMultiplier;

    /// <summary>
    /// Answers a plain float for both RANDOM_VALUE and PERCENTILE_CHANCE, one draw per script call.
    /// The latter multiplies it by 100, so a range of 0 to 1 becomes 0 to 100.
    /// </summary>
    public event Func<float>? Query_RandomValue;
    public event Func<int, int, LuaValue>? Query_GemId;
    /// <summary>
    /// An array stands for several Lua results, handed out in its order. Returning null is treated
    /// like having no subscriber and throws.
    /// </summary>
    public event Func<int, LuaValue[]>? Query_GemIdToBoardPosition;
    public event Func<int, int, LuaValue>? Query_GemColor;
    public event Func<int, LuaValue>? Query_GemColorById;
    public event Func<int, int, LuaValue>? Query_GemType;
    public event Func<int, LuaValue>? Query_GemTypeById;
    public event Func<int, LuaValue>? Query_GemLockedById;
    public event Func<int, LuaValue>? Query_GemBigLevelById;
    public event Func<GemColor, LuaValue>? Query_CountGemsOfColor;
    public event Func<int, LuaValue>? Query_CountGemsOfType;
    public event Func<TargetGemType, LuaValue>? Query_CountGemsInFilter;
    public event Func<LuaValue[]>? Query_BoardDimensions;
    public event Func<LuaValue>? Query_BoardState;
    public event Func<TargetGemType, LuaValue>? Query_GetAllGemIdsInFilter;
    public event Func<int, TargetGemType, LuaValue>? Query_GetRandomGemIdsInFilter;
    public event Func<int, TargetGemType, int[]?, LuaValue>? Query_GetRandomGemIdsInFilterExcluding;
    /// <summary>
    /// The colour has passed ColorOf with a lower bound of 0, so "no colour" does not arrive here,
    /// nor in the OfColor event.
    /// </summary>
    public event Func<int, GemColor, bool, bool, LuaValue>? Query_GetRandomGemIdsNotOfColor;
    public event Func<int, GemColor, bool, bool, LuaValue>? Query_GetRandomGemIdsOfColor;
    public event Func<int, int, bool, bool, LuaValue>? Query_GetRandomGemIdsOfType;
    public event Func<int, LuaValue>? Query_GetColumnGemIdsById;
    public event Func<int, LuaValue>? Query_GetRowGemIdsById;
    public event Func<int, LuaValue>? Query_GetSurroundingGemIdsById;
    /// <summary>
    /// Takes the gem id, then the x and y step, each -1, 0 or 1 as AddDirection registers them.
    /// </summary>
    public event Func<int, int, int, LuaValue>? Query_GetGemIdsDirectionalById;
    public event Func<int, GemColor, int, LuaValue[]>? Query_GetRandomMatchOpening;
    public event Func<GemColor, LuaValue>? Query_HasMatchMove;
    /// <summary>
    /// Returns game data, not a LuaValue; NEW_GEM_DATA converts it for the script.
    /// </summary>
    public event Func<GemColor, int, int, int, int, byte, PuzzleGemData>? Query_NewGem;
    public event Func<LuaValue>? Query_CascadeCount;
    public event Func<string, LuaValue>? Query_GameVariablesInt;
    public event Func<string, LuaValue>? Query_GameVariablesFloat;
    public event Func<string, LuaValue>? Query_GameVariablesBool;
}
