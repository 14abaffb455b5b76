namespace Ostrevan;

/// <summary>A kind of buff or debuff. Its script says all that it does.</summary>
public class BattleStatusEffect : BattleEventLuaObjectBase
{
    StatusEffectBehaviourType _statusStackBehaviour { get; set; } = StatusEffectBehaviourType.Count;

    public BattleStatusEffect()
    {
    }

    public BattleStatusEffect(string luaScriptText, string id, LuaManager luaManager, int luaVmid) =>
        Init(luaScriptText, id, luaManager, luaVmid);

    public string Id { get; private set; } = "";

    /// <summary>How a new application combines with what is there. The script is asked once.</summary>
    public StatusEffectBehaviourType StatusStackBehaviour
    {
        get
        {
            if (_statusStackBehaviour == StatusEffectBehaviourType.Count)
                _statusStackBehaviour = InvokeGetStackBehaviour();
            return _statusStackBehaviour;
        }
    }

    public void Init(string luaScriptText, string id, LuaManager luaManager, int luaVmid)
    {
        Id = id;
        LoadLuaScript(luaScriptText, id, luaManager, luaVmid, onComplete: null);
    }

    public void BeginInit(
        string luaFileBaseAddress, string id, LuaManager luaManager, int luaVmid, ITextAssets assets,
        Action<ILuaObject?>? onComplete)
    {
        Id = id;
        BeginLoadLuaFile(luaFileBaseAddress, luaManager, luaVmid, assets, onComplete);
    }

    protected LuaFunction? OnApplyStatusEffect { get; set; }
    protected LuaFunction? ClientOnApplyStatusEffect { get; set; }
    protected LuaFunction? OnRemoveStatusEffect { get; set; }
    protected LuaFunction? ClientOnRemoveStatusEffect { get; set; }
    protected LuaFunction? GetStackBehaviour { get; set; }
    protected LuaFunction? GetDisplayValueForStatusEffectStacks { get; set; }
    protected LuaFunction? GetColors { get; set; }
    protected LuaFunction? IsDebuff { get; set; }
    protected LuaFunction? UseElementIcon { get; set; }
    protected LuaFunction? IconFileBase { get; set; }
    protected LuaFunction? HideStackCount { get; set; }
    protected LuaFunction? ShowIconInBattle { get; set; }

    public StatusEffectBehaviourType InvokeGetStackBehaviour() =>
        GetStackBehaviour == null
            ? StatusEffectBehaviourType.Add
            : (StatusEffectBehaviourType)CallHook(GetStackBehaviour).ToRoundedInt();

    public void InvokeOnApplyStatusEffect(
        int characterId, int newStacksAdded, int currentStackCount, int element, bool isNewApplication)
    {
        if (OnApplyStatusEffect != null)
            CallEventHook(
                OnApplyStatusEffect, characterId, newStacksAdded, currentStackCount, element, isNewApplication);
    }

    public void InvokeOnRemoveStatusEffect(
        int characterId, int stacksRemoved, int currentStackCount, int element,
        BattleActionRemoveStatusEffect.RemovalType removalMethod)
    {
        if (OnRemoveStatusEffect != null)
            CallEventHook(
                OnRemoveStatusEffect, characterId, stacksRemoved, currentStackCount, element, (int)removalMethod);
    }

    public void InvokeClientOnApplyStatusEffect(int characterId, int currentStackCount)
    {
        if (ClientOnApplyStatusEffect != null)
            CallEventHook(ClientOnApplyStatusEffect, characterId, currentStackCount);
    }

    public void InvokeClientOnRemoveStatusEffect(int characterId, int currentStackCount)
    {
        if (ClientOnRemoveStatusEffect != null)
            CallEventHook(ClientOnRemoveStatusEffect, characterId, currentStackCount);
    }

    public string?[] InvokeGetDisplayValueForStatusEffectStacks(int stackCount) =>
        GetDisplayValueForStatusEffectStacks == null
            ? []
            : CallHook(GetDisplayValueForStatusEffectStacks, stackCount).ToStringArray() ?? [];

    /// <summary>The colours of gems that count for it now.</summary>
    public int[] InvokeGetColors(int stackCount) =>
        GetColors == null ? [] : CallHook(GetColors, stackCount).ToIntArray() ?? [];

    public bool InvokeIsDebuff() => IsTrue(IsDebuff);

    public bool InvokeUseElementIcon() => IsTrue(UseElementIcon);

    /// <summary>None when the script's answer is not a text.</summary>
    public string? InvokeIconFileBase() => IconFileBase == null ? Id : CallHook(IconFileBase).ToText();

    public bool InvokeHideStackCount() => IsTrue(HideStackCount);

    public bool InvokeShowIconInBattle() => IsTrue(ShowIconInBattle);

    /// <summary>What the effect adds to the stats.</summary>
    public CharacterStats? InvokeQueryStatModifiers(
        int characterId, CharacterStats characterStats, int stackCount, float statusEffectBuffModifier,
        float statusEffectDebuffModifier, int element) =>
        QueryStats(
            OnQueryStatModifiers, characterId, characterStats, stackCount, statusEffectBuffModifier,
            statusEffectDebuffModifier, element);

    /// <summary>What the effect adds to the stats in view of all other modifiers.</summary>
    public CharacterStats? InvokePostQueryStatModifiers(
        int characterId, CharacterStats characterStats, int stackCount, float statusEffectBuffModifier,
        float statusEffectDebuffModifier, int element) =>
        QueryStats(
            OnPostQueryStatModifiers, characterId, characterStats, stackCount, statusEffectBuffModifier,
            statusEffectDebuffModifier, element);

    public PuzzleBattleDamageData InvokeOnDealDamage(
        int characterId, int attackingCharacterId, int stackCount, PuzzleBattleDamageData damageData, int element) =>
        ChangeDamage(OnDealDamage, characterId, attackingCharacterId, stackCount, damageData, element);

    public PuzzleBattleDamageData InvokeOnTakeDamage(
        int characterId, int attackingCharacterId, int stackCount, PuzzleBattleDamageData damageData, int element) =>
        ChangeDamage(OnTakeDamage, characterId, attackingCharacterId, stackCount, damageData, element);

    public void InvokeOnPostTakeDamage(
        int characterId, int attackingCharacterId, int stackCount, int totalAttemptedDamage, int totalAppliedDamage,
        PuzzleBattleDamageData[] damageData, int itemElement)
    {
        if (OnPostTakeDamage != null)
            CallEventHook(
                OnPostTakeDamage, characterId, attackingCharacterId, stackCount, totalAttemptedDamage,
                totalAppliedDamage, damageData.ToLuaObject(), itemElement);
    }

    bool IsTrue(LuaFunction? question) => question != null && CallHook(question).ToBoolean();

    CharacterStats? QueryStats(
        LuaFunction? hook, int characterId, CharacterStats characterStats, int stackCount, float buffModifier,
        float debuffModifier, int element)
    {
        if (hook == null) return null;
        var copy = new CharacterStats(characterStats);
        var answer = CallHook(
            hook, characterId, copy.ToLuaObject(), stackCount, buffModifier, debuffModifier, element);
        return answer.ToStats("QueryStatModifiers") - characterStats;
    }

    PuzzleBattleDamageData ChangeDamage(
        LuaFunction? hook, int characterId, int otherCharacterId, int stackCount, PuzzleBattleDamageData damageData,
        int element) =>
        hook == null
            ? damageData
            : CallHook(hook, characterId, otherCharacterId, stackCount, damageData.ToLuaObject(), element)
                .ToDamageData();
}
