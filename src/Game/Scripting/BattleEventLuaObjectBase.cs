/*
 * Passes battle events to the functions of a Lua script and brings their answers back as C#
 * values. Each Invoke method takes its hook property and either calls it, directly or through a
 * private helper shared by hooks of the same shape, or falls back to a neutral answer when the
 * property is null. Events without an answer go through CallEventHook, those with one through
 * CallHook and a conversion. HookNames drives a reflection table, keyed by name hash, with which
 * HasHook looks a function up and ClearLuaReferences empties the slots.
 */
using System.Collections.Frozen;
using System.Reflection;
using System.Text;

namespace Ostrevan;

/// <summary>A script object that may react to the events of a battle. Without a function in its script,
/// a hook does nothing and answers what it was given.</summary>
public abstract partial class BattleEventLuaObjectBase : LuaObjectBase
{
    /// <summary>
    /// Both indexes are -1 unless a subclass overrides them, as GearSetBonusLuaObject does with the
    /// values of its set.
    /// </summary>
    public virtual int LuaRarityIndex => -1;
    public virtual int LuaElementIndex => -1;

    /// <summary>Whether the loaded script has a function for the hook of this name hash.</summary>
    public virtual bool HasHook(int hookHash) =>
        HookProperties.TryGetValue(hookHash, out var property) && property.GetValue(this) != null;

    /// <summary>
    /// Each entry must equal the name of a hook property exactly, since the table below finds the
    /// property by it. A new hook needs a property, an entry here, a hash field and an Invoke
    /// method.
    /// </summary>
    public static readonly string[] HookNames =
    [
        "OnQueryStatModifiers", "OnPostQueryStatModifiers", "OnStartBattle", "OnEndBattle", "OnEnemyEntered",
        "OnCastSpell", "OnEnemyCastSpell", "OnTakeDamage", "OnPostTakeDamage", "OnDealDamage", "OnStartTurn",
        "OnPrecreateBigGem", "OnOpponentPrecreateBigGem", "OnCreateBigGem", "OnOpponentCreateBigGem",
        "OnMatchBigGem", "OnOpponentMatchBigGem", "OnMatchGems", "OnOpponentMatchGems", "OnDestroyGems",
        "OnOpponentDestroyGems", "OnMatchColumn", "OnOpponentMatchColumn", "OnMatchRow", "OnOpponentMatchRow",
        "OnReceiveMana", "OnDoHeal", "OnReceiveHeal", "OnPreApplyStatusEffect", "OnInflictStatusEffect",
        "CanBeInstantKilled", "CanBeManaDrained", "GetStartManaCap", "OnPostDealDamage",
    ];

    /// <summary>
    /// Static initializers run in the order of the text, so this table must stay below HookNames,
    /// or it would be built from null. The "!" hides a failed lookup: a misspelled name would store
    /// a null property, on which HasHook and ClearLuaReferences would then throw.
    /// </summary>
    static readonly FrozenDictionary<int, PropertyInfo> HookProperties = HookNames.ToFrozenDictionary(
        Crypto.DumbHash,
        name => typeof(BattleEventLuaObjectBase).GetProperty(name, BindingFlags.Instance | BindingFlags.NonPublic)!);

    /// <summary>
    /// These hashes come from the same function as the keys of HookProperties, so each can be given
    /// to HasHook without hashing the name again. The Invoke methods don't use them; they test the
    /// property itself.
    /// </summary>
    public static readonly int HashOnQueryStatModifiers = Crypto.DumbHash("OnQueryStatModifiers");
    public static readonly int HashOnPostQueryStatModifiers = Crypto.DumbHash("OnPostQueryStatModifiers");
    public static readonly int HashOnStartBattle = Crypto.DumbHash("OnStartBattle");
    public static readonly int HashOnEndBattle = Crypto.DumbHash("OnEndBattle");
    public static readonly int HashOnEnemyEntered = Crypto.DumbHash("OnEnemyEntered");
    public static readonly int HashOnCastSpell = Crypto.DumbHash("OnCastSpell");
    public static readonly int HashOnEnemyCastSpell = Crypto.DumbHash("OnEnemyCastSpell");
    public static readonly int HashOnTakeDamage = Crypto.DumbHash("OnTakeDamage");
    public static readonly int HashOnPostTakeDamage = Crypto.DumbHash("OnPostTakeDamage");
    public static readonly int HashOnDealDamage = Crypto.DumbHash("OnDealDamage");
    public static readonly int HashOnStartTurn = Crypto.DumbHash("OnStartTurn");
    public static readonly int HashOnPrecreateBigGem = Crypto.DumbHash("OnPrecreateBigGem");
    public static readonly int HashOnOpponentPrecreateBigGem = Crypto.DumbHash("OnOpponentPrecreateBigGem");
    public static readonly int HashOnCreateBigGem = Crypto.DumbHash("OnCreateBigGem");
    public static readonly int HashOnOpponentCreateBigGem = Crypto.DumbHash("OnOpponentCreateBigGem");
    public static readonly int HashOnMatchBigGem = Crypto.DumbHash("OnMatchBigGem");
    public static readonly int HashOnOpponentMatchBigGem = Crypto.DumbHash("OnOpponentMatchBigGem");
    public static readonly int HashOnMatchGems = Crypto.DumbHash("OnMatchGems");
    public static readonly int HashOnOpponentMatchGems = Crypto.DumbHash("OnOpponentMatchGems");
    public static readonly int HashOnDestroyGems = Crypto.DumbHash("OnDestroyGems");
    public static readonly int HashOnOpponentDestroyGems = Crypto.DumbHash("OnOpponentDestroyGems");
    public static readonly int HashOnMatchColumn = Crypto.DumbHash("OnMatchColumn");
    public static readonly int HashOnOpponentMatchColumn = Crypto.DumbHash("OnOpponentMatchColumn");
    public static readonly int HashOnMatchRow = Crypto.DumbHash("OnMatchRow");
    public static readonly int HashOnOpponentMatchRow = Crypto.DumbHash("OnOpponentMatchRow");
    public static readonly int HashOnReceiveMana = Crypto.DumbHash("OnReceiveMana");
    public static readonly int HashOnDoHeal = Crypto.DumbHash("OnDoHeal");
    public static readonly int HashOnReceiveHeal = Crypto.DumbHash("OnReceiveHeal");
    public static readonly int HashOnPreApplyStatusEffect = Crypto.DumbHash("OnPreApplyStatusEffect");
    public static readonly int HashOnInflictStatusEffect = Crypto.DumbHash("OnInflictStatusEffect");
    public static readonly int HashCanBeInstantKilled = Crypto.DumbHash("CanBeInstantKilled");
    public static readonly int HashCanBeManaDrained = Crypto.DumbHash("CanBeManaDrained");
    public static readonly int HashGetStartManaCap = Crypto.DumbHash("GetStartManaCap");
    public static readonly int HashOnPostDealDamage = Crypto.DumbHash("OnPostDealDamage");

    /// <summary>
    /// Gives only the change that the script makes, or null when it has no such function, so a
    /// caller must handle null apart from a change of zero. The name without "On" is handed to
    /// ToStats with the result.
    /// </summary>
    public virtual CharacterStats? InvokeOnQueryStatModifiers(
        int ownerId, CharacterStats characterStats, int itemRarity, int itemElement) =>
        QueryStats(OnQueryStatModifiers, "QueryStatModifiers", ownerId, characterStats, itemRarity, itemElement);

    /// <summary>
    /// Works as the query above, through the same helper, but with the slot and name of the later
    /// query.
    /// </summary>
    public virtual CharacterStats? InvokeOnPostQueryStatModifiers(
        int ownerId, CharacterStats characterStats, int itemRarity, int itemElement) =>
        QueryStats(
            OnPostQueryStatModifiers, "PostQueryStatModifiers", ownerId, characterStats, itemRarity, itemElement);

    /// <summary>
    /// A pure notice: what the script returns is not used. The arguments reach the script by
    /// position, so their order is part of the contract with the script files.
    /// </summary>
    public virtual void InvokeOnStartBattle(
        long ownerId, int newEnemyId, int enemyCount, bool isFinalBattle, int itemRarity, int itemElement)
    {
        if (OnStartBattle != null)
            CallEventHook(OnStartBattle, ownerId, newEnemyId, enemyCount, isFinalBattle, itemRarity, itemElement);
    }

    /// <summary>
    /// Has the same shape as the start event, but the second argument is the enemy that was
    /// defeated, not the new one.
    /// </summary>
    public virtual void InvokeOnEndBattle(
        long ownerId, int defeatedEnemyId, int enemyCount, bool isFinalBattle, int itemRarity, int itemElement)
    {
        if (OnEndBattle != null)
            CallEventHook(OnEndBattle, ownerId, defeatedEnemyId, enemyCount, isFinalBattle, itemRarity, itemElement);
    }

    public virtual void InvokeOnEnemyEntered(
        long ownerId, int newEnemyId, int enemyCount, bool isFinalBattle, int itemRarity, int itemElement)
    {
        if (OnEnemyEntered != null)
            CallEventHook(OnEnemyEntered, ownerId, newEnemyId, enemyCount, isFinalBattle, itemRarity, itemElement);
    }

    /// <summary>
    /// The colour is cast to int because the script gets the number of the enum value; reordering
    /// ManaSourceType would change what scripts see. The charges come last, after rarity and
    /// element, unlike in most hooks.
    /// </summary>
    public virtual void InvokeOnCastSpell(
        long ownerId, int spellId, int spellIndex, ManaSourceType spellColor, int itemRarity, int itemElement,
        int spellCharges)
    {
        if (OnCastSpell != null)
            CallEventHook(
                OnCastSpell, ownerId, spellId, spellIndex, (int)spellColor, itemRarity, itemElement, spellCharges);
    }

    /// <summary>
    /// Takes the id of the caster in addition to the owner's, and passes no colour or spell index.
    /// </summary>
    public virtual void InvokeOnEnemyCastSpell(
        long ownerId, int casterId, int spellId, int itemRarity, int itemElement, int spellCharges)
    {
        if (OnEnemyCastSpell != null)
            CallEventHook(OnEnemyCastSpell, ownerId, casterId, spellId, itemRarity, itemElement, spellCharges);
    }

    /// <summary>
    /// The answer replaces the damage data as a whole. Without a function the caller gets back the
    /// very instance it passed in, so it can't count on a fresh object.
    /// </summary>
    public virtual PuzzleBattleDamageData InvokeOnTakeDamage(
        long characterId, int attackingCharacterId, PuzzleBattleDamageData damageData, int itemRarity,
        int itemElement) =>
        ChangeDamage(OnTakeDamage, characterId, attackingCharacterId, damageData, itemRarity, itemElement);

    /// <summary>
    /// Comes with both the attempted and the applied total and can't change either, as no result is
    /// read. The hits are converted to a Lua object only when there is a function to receive them.
    /// </summary>
    public virtual void InvokeOnPostTakeDamage(
        long characterId, int attackingCharacterId, int totalAttemptedDamage, int totalAppliedDamage,
        PuzzleBattleDamageData[] damageData, int itemRarity, int itemElement)
    {
        if (OnPostTakeDamage != null)
            CallEventHook(
                OnPostTakeDamage, characterId, attackingCharacterId, totalAttemptedDamage, totalAppliedDamage,
                damageData.ToLuaObject(), itemRarity, itemElement);
    }

    /// <summary>
    /// Mirrors InvokeOnTakeDamage from the dealing side: the first id is the one who deals the
    /// damage, the second the target.
    /// </summary>
    public virtual PuzzleBattleDamageData InvokeOnDealDamage(
        long characterId, int targetCharacterId, PuzzleBattleDamageData damageData, int itemRarity,
        int itemElement) =>
        ChangeDamage(OnDealDamage, characterId, targetCharacterId, damageData, itemRarity, itemElement);

    /// <summary>The hits are what everything has left of them.</summary>
    public virtual void InvokeOnPostDealDamage(
        long characterId, int targetCharacterId, PuzzleBattleDamageData[] damageData, int itemRarity, int itemElement)
    {
        if (OnPostDealDamage != null)
            CallEventHook(OnPostDealDamage, characterId, targetCharacterId, damageData.ToLuaObject(), itemRarity, itemElement);
    }

    public virtual void InvokeOnStartTurn(long ownerId, int turnCount, int itemRarity, int itemElement)
    {
        if (OnStartTurn != null) CallEventHook(OnStartTurn, ownerId, turnCount, itemRarity, itemElement);
    }

    /// <summary>
    /// Answers with the level the gem shall have, not with an amount to add: given level 2, a
    /// script that wants one more must return 3. Without a function the level passes through
    /// unchanged.
    /// </summary>
    public virtual int InvokeOnPrecreateBigGem(
        long ownerId, int locationGemId, GemColor color, int bigGemLevel, int itemRarity, int itemElement) =>
        ChangeBigGem(OnPrecreateBigGem, ownerId, locationGemId, color, bigGemLevel, itemRarity, itemElement);

    public virtual int InvokeOnOpponentPrecreateBigGem(
        long ownerId, int locationGemId, GemColor color, int bigGemLevel, int itemRarity, int itemElement) =>
        ChangeBigGem(OnOpponentPrecreateBigGem, ownerId, locationGemId, color, bigGemLevel, itemRarity, itemElement);

    /// <summary>
    /// Unlike the precreate hook, this one can't alter the level, since TellOfBigGem reads no
    /// result.
    /// </summary>
    public virtual void InvokeOnCreateBigGem(
        long ownerId, int locationGemId, GemColor color, int bigGemLevel, int itemRarity, int itemElement) =>
        TellOfBigGem(OnCreateBigGem, ownerId, locationGemId, color, bigGemLevel, itemRarity, itemElement);

    public virtual void InvokeOnOpponentCreateBigGem(
        long ownerId, int locationGemId, GemColor color, int bigGemLevel, int itemRarity, int itemElement) =>
        TellOfBigGem(OnOpponentCreateBigGem, ownerId, locationGemId, color, bigGemLevel, itemRarity, itemElement);

    public virtual void InvokeOnMatchBigGem(
        long ownerId, int locationGemId, GemColor color, int bigGemLevel, int itemRarity, int itemElement) =>
        TellOfBigGem(OnMatchBigGem, ownerId, locationGemId, color, bigGemLevel, itemRarity, itemElement);

    public virtual void InvokeOnOpponentMatchBigGem(
        long ownerId, int locationGemId, GemColor color, int bigGemLevel, int itemRarity, int itemElement) =>
        TellOfBigGem(OnOpponentMatchBigGem, ownerId, locationGemId, color, bigGemLevel, itemRarity, itemElement);

    /// <summary>
    /// The log is not passed to the script; TellOfMatch writes its own lines to it around the call.
    /// </summary>
    public virtual void InvokeOnMatchGems(
        long ownerId, int matchNumber, GemColor color, int matchSize, StringBuilder deepLog, int itemRarity,
        int itemElement) =>
        TellOfMatch(OnMatchGems, ownerId, matchNumber, color, matchSize, deepLog, itemRarity, itemElement);

    public virtual void InvokeOnOpponentMatchGems(
        long ownerId, int matchNumber, GemColor color, int matchSize, StringBuilder deepLog, int itemRarity,
        int itemElement) =>
        TellOfMatch(OnOpponentMatchGems, ownerId, matchNumber, color, matchSize, deepLog, itemRarity, itemElement);

    /// <summary>
    /// The ids and the colours go to the script as two separate tables. Either array may be null
    /// and is handed to ToLuaTable as it is.
    /// </summary>
    public virtual void InvokeOnDestroyGems(
        long ownerId, int[]? destroyedGemIds, int[]? colors, int itemRarity, int itemElement) =>
        TellOfDestroyedGems(OnDestroyGems, ownerId, destroyedGemIds, colors, itemRarity, itemElement);

    public virtual void InvokeOnOpponentDestroyGems(
        long ownerId, int[]? destroyedGemIds, int[]? colors, int itemRarity, int itemElement) =>
        TellOfDestroyedGems(OnOpponentDestroyGems, ownerId, destroyedGemIds, colors, itemRarity, itemElement);

    /// <summary>
    /// Column and row hooks share one helper and the same arguments, so only the slot tells the
    /// script which kind of line was matched.
    /// </summary>
    public virtual void InvokeOnMatchColumn(
        long ownerId, MatchData matchData, int itemRarity, int itemElement) =>
        TellOfLine(OnMatchColumn, ownerId, matchData, itemRarity, itemElement);

    public virtual void InvokeOnOpponentMatchColumn(
        long ownerId, MatchData matchData, int itemRarity, int itemElement) =>
        TellOfLine(OnOpponentMatchColumn, ownerId, matchData, itemRarity, itemElement);

    public virtual void InvokeOnMatchRow(
        long ownerId, MatchData matchData, int itemRarity, int itemElement) =>
        TellOfLine(OnMatchRow, ownerId, matchData, itemRarity, itemElement);

    public virtual void InvokeOnOpponentMatchRow(
        long ownerId, MatchData matchData, int itemRarity, int itemElement) =>
        TellOfLine(OnOpponentMatchRow, ownerId, matchData, itemRarity, itemElement);

    /// <summary>
    /// The script's table replaces the whole array, so it must return every source, also those it
    /// leaves alone. Without a function the same array instance, or null, comes back.
    /// </summary>
    public virtual int[]? InvokeOnReceiveMana(
        long ownerId, int[]? manaGainedPerSource, int itemRarity, int itemElement) =>
        OnReceiveMana == null
            ? manaGainedPerSource
            : CallHook(OnReceiveMana, ownerId, manaGainedPerSource.ToLuaTable(), itemRarity, itemElement).ToIntArray();

    /// <summary>
    /// The returned number replaces the total healing, with its fraction cut off: 12.9 becomes 12.
    /// </summary>
    public virtual int InvokeOnDoHeal(
        long ownerId, int targetCharacterId, int totalHealing, BattleActionHeal.HealType healType,
        int itemRarity, int itemElement) =>
        OnDoHeal == null
            ? totalHealing
            : ToTruncatedInt(
                CallHook(
                    OnDoHeal, ownerId, targetCharacterId, totalHealing, (int)healType, itemRarity, itemElement));

    /// <summary>Returns the bonus.</summary>
    public virtual int InvokeOnReceiveHeal(
        long ownerId, int totalHealing, int bonusHealing, BattleActionHeal.HealType healType, int itemRarity,
        int itemElement) =>
        OnReceiveHeal == null
            ? bonusHealing
            : ToTruncatedInt(
                CallHook(
                    OnReceiveHeal, ownerId, totalHealing, bonusHealing, (int)healType, itemRarity, itemElement));

    /// <summary>Returns the duration.</summary>
    public virtual int InvokeOnPreApplyStatusEffect(
        long ownerId, string statusEffectId, int duration, int stackCount, bool canCleanse, bool isDebuff,
        int itemRarity, int itemElement) =>
        OnPreApplyStatusEffect == null
            ? duration
            : ToTruncatedInt(
                CallHook(
                    OnPreApplyStatusEffect, ownerId, statusEffectId, duration, stackCount, canCleanse, isDebuff,
                    itemRarity, itemElement));

    /// <summary>
    /// Sends the values of a status effect for information only; a script that wants another
    /// duration has to use OnPreApplyStatusEffect, whose answer is read.
    /// </summary>
    public virtual void InvokeOnInflictStatusEffect(
        long ownerId, int targetCharacterId, string statusEffectId, int duration, int stackCount,
        bool canCleanse, bool isDebuff, int itemRarity, int itemElement)
    {
        if (OnInflictStatusEffect != null)
            CallEventHook(
                OnInflictStatusEffect, ownerId, targetCharacterId, statusEffectId, duration, stackCount, canCleanse,
                isDebuff, itemRarity, itemElement);
    }

    /// <summary>
    /// The default is true, so a script forbids the instant kill only by having the function and
    /// returning something that ToBoolean makes false.
    /// </summary>
    public virtual bool InvokeCanBeInstantKilled(long ownerId, int itemRarity, int itemElement) =>
        CanBeInstantKilled == null || CallHook(CanBeInstantKilled, ownerId, itemRarity, itemElement).ToBoolean();

    /// <summary>
    /// Follows the same rule as the instant kill: allowed unless the script's function says
    /// otherwise.
    /// </summary>
    public virtual bool InvokeCanBeManaDrained(long ownerId, int itemRarity, int itemElement) =>
        CanBeManaDrained == null || CallHook(CanBeManaDrained, ownerId, itemRarity, itemElement).ToBoolean();

    /// <summary>
    /// The -1 marks that the script sets no cap, so a caller must test for it before using the
    /// value as an amount. Unlike the other numeric hooks, this one keeps the fraction.
    /// </summary>
    public virtual float InvokeGetStartManaCap(long ownerId, int itemRarity, int itemElement) =>
        GetStartManaCap == null
            ? -1
            : (float)ToNumber(CallHook(GetStartManaCap, ownerId, itemRarity, itemElement));

    /// <summary>
    /// Empties every slot named in HookNames after the base class has dropped its own references.
    /// If a slot kept its function, HasHook would go on reporting it and the Invoke methods would
    /// go on calling it.
    /// </summary>
    protected override void ClearLuaReferences()
    {
        base.ClearLuaReferences();
        foreach (var property in HookProperties.Values) property.SetValue(this, null);
    }

    /// <summary>What a hook adds to the stats.</summary>
    CharacterStats? QueryStats(
        LuaFunction? hook, string name, int ownerId, CharacterStats characterStats, int itemRarity, int itemElement)
    {
        // Null means that no script was asked; no conversion or copy is made in that case.
        if (hook == null) return null;
        // The script works on a copy, so that characterStats still holds the starting values when
        // it is subtracted below.
        var copy = new CharacterStats(characterStats);
        // The script returns complete stats, and taking away the starting ones leaves its share: a
        // stat that goes in as 100 and comes back as 130 gives 30. A script that returned just the
        // bonus of 30 would give -70.
        return CallHook(hook, ownerId, copy.ToLuaObject(), itemRarity, itemElement).ToStats(name) - characterStats;
    }

    /// <summary>
    /// Serves both damage hooks. When a function exists its return value is always converted, so a
    /// script that changes nothing must still return the damage data.
    /// </summary>
    PuzzleBattleDamageData ChangeDamage(
        LuaFunction? hook, long characterId, int otherCharacterId, PuzzleBattleDamageData damageData, int itemRarity,
        int itemElement) =>
        hook == null
            ? damageData
            : CallHook(hook, characterId, otherCharacterId, damageData.ToLuaObject(), itemRarity, itemElement)
                .ToDamageData();

    /// <summary>
    /// Serves both precreate hooks; a function that returns no number makes ToNumber throw instead
    /// of keeping the old level.
    /// </summary>
    int ChangeBigGem(
        LuaFunction? hook, long ownerId, int locationGemId, GemColor color, int bigGemLevel, int itemRarity,
        int itemElement) =>
        hook == null
            ? bigGemLevel
            : ToTruncatedInt(
                CallHook(hook, ownerId, locationGemId, (int)color, bigGemLevel, itemRarity, itemElement));

    /// <summary>
    /// Serves the create and match hooks of both sides, with the same argument order as
    /// ChangeBigGem, so a script can treat the two groups alike.
    /// </summary>
    void TellOfBigGem(
        LuaFunction? hook, long ownerId, int locationGemId, GemColor color, int bigGemLevel, int itemRarity,
        int itemElement)
    {
        if (hook != null)
            CallEventHook(hook, ownerId, locationGemId, (int)color, bigGemLevel, itemRarity, itemElement);
    }

    void TellOfMatch(
        LuaFunction? hook, long ownerId, int matchNumber, GemColor color, int matchSize, StringBuilder deepLog,
        int itemRarity, int itemElement)
    {
        // Leaves before the log is touched, so the log shows only matches for which a function was
        // called.
        if (hook == null) return;
        deepLog.Append("\t call\n");
        CallEventHook(hook, ownerId, matchNumber, (int)color, matchSize, itemRarity, itemElement);
        // Written once the call has returned. A first line without this one after it shows that
        // the call ended in an exception.
        deepLog.Append("\t\t result call\n");
    }

    void TellOfDestroyedGems(
        LuaFunction? hook, long ownerId, int[]? destroyedGemIds, int[]? colors, int itemRarity, int itemElement)
    {
        // The tables are built only for an existing function, which spares the conversion for
        // scripts that don't listen.
        if (hook != null)
            CallEventHook(hook, ownerId, destroyedGemIds.ToLuaTable(), colors.ToLuaTable(), itemRarity, itemElement);
    }

    void TellOfLine(LuaFunction? hook, long ownerId, MatchData matchData, int itemRarity, int itemElement)
    {
        if (hook != null) CallEventHook(hook, ownerId, matchData.ToLuaObject(), itemRarity, itemElement);
    }

    /// <summary>
    /// The cast cuts toward zero and doesn't round: 2.9 gives 2 and -2.9 gives -2.
    /// </summary>
    static int ToTruncatedInt(LuaValue value) => (int)ToNumber(value);

    /// <summary>
    /// Lua numbers are read as double. A hook that forgets its return gives nil, which ends here in
    /// an exception that names the type, not in a silent 0.
    /// </summary>
    static double ToNumber(LuaValue value) =>
        value.TryRead<double>(out var number)
            ? number
            : throw new InvalidCastException($"A hook gives a {value.TypeToString()} in place of a number.");
}
