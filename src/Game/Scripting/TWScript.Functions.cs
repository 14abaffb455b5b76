/*
 * Builds the tables of functions that scripts can call: InitCommonComponents fills
 * CommonCallbacks, and InitBattleComponents fills BattleCallbacks from several groups. Each entry
 * wraps a lambda that reads the Lua arguments and raises an event, and ToLuaFunction adapts it to
 * the Lua runtime. The overload of Add settles what an unbound event means: with two arguments the
 * call does nothing, with an unbound message it throws. Both Init methods create their dictionary
 * before anything is registered, as the registering helpers assume that it exists.
 */
namespace Ostrevan;

// The functions that scripts see, with the event that each raises.
public partial class TWScript
{
    /// <summary>Answers a script; no answer when nobody has bound the event.</summary>
    delegate LuaValue? LuaQuery(LuaArguments arguments);

    /// <summary>
    /// Starts from an empty dictionary, so calling it again drops earlier entries. Nothing
    /// registered here throws for a missing subscriber: a script gets a default or no result.
    /// </summary>
    void InitCommonComponents()
    {
        CommonCallbacks = [];
        AddCommon("DEBUG_LOG", a => LogMessage(a.Text(0), a.Text(1)));
        AddCommon("DEBUG_LOG_MESSAGE", a => LogMessage(a.Text(0), a.Text(1)));
        AddCommon("DEBUG_LOG_INT", a => LogMessage(a.Text(0), $"{a[1].ToRoundedInt()}"));
        // An unbound event gives DefaultNumber. A drawn 0 is still passed on, since only a null
        // result falls through.
        AddCommon("RANDOM_VALUE", _ => Query_RandomValue?.Invoke() ?? DefaultNumber);
        // Math.Round sends halves to the even neighbour: a draw of 0.125 gives 12.5 and so 12,
        // while 0.375 gives 37.5 and so 38. For draws from 0 to 1 the result is a whole number
        // from 0 to 100, both ends included.
        AddCommon(
            "PERCENTILE_CHANCE",
            _ => Query_RandomValue is { } random ? Math.Round((double)(random() * 100)) : DefaultNumber);
        // AddCommon accepts only a LuaQuery, so the lambda has to return something; null means
        // that the script gets no result.
        AddCommon(
            "PLAY_SOUND", a =>
            {
                Callback_PlaySound?.Invoke(a.Text(0));
                return null;
            });

        // A constant, so that it never disturbs the numbers that both sides of a battle draw.
        AddCommon("PERCENTILE_CHANCE_NO_SYNC", _ => 4);
        AddCommon("ROUND", a => MathUtility.Round(a.Float(0)));
    }

    /// <summary>
    /// The dictionary must be new and in place before the groups run. Entries are set by index, so
    /// a name registered twice keeps the later function without an error.
    /// </summary>
    void InitBattleComponents()
    {
        BattleCallbacks = [];
        AddPresentation();
        AddBattleActions();
        AddBoardChanges();
        AddBoardQueries();
        AddBattleQueries();
        AddStatQueries();
    }

    /// <summary>
    /// Every function here uses the two-argument Add, so a script carries on where nobody plays
    /// animations or effects. The arguments are not even read then.
    /// </summary>
    void AddPresentation()
    {
        Add("PLAY_ANIMATION", a => Callback_PlayAnimation?.Invoke(a.Int(0), a.Text(1)));
        Add("SET_ANIMATION_BOOL", a => Callback_SetAnimationBool?.Invoke(a.Int(0), a.Text(1), a.Bool(2)));
        Add("SET_ANIMATION_TRIGGER", a => Callback_SetAnimationTrigger?.Invoke(a.Int(0), a.Text(1)));
        Add("SET_ANIMATION_INT", a => Callback_SetAnimationInt?.Invoke(a.Int(0), a.Text(1), a.Int(2)));
        Add("PLAY_EFFECT", a => Callback_PlayEffect?.Invoke(a.Int(0), a.Text(1)));
        Add("CHARACTER_PASSIVE_ACTIVATED_ENEMY", a => Callback_CharacterPassiveActivates_Enemy?.Invoke(a.Int(0)));
        Add("CHARACTER_PASSIVE_ACTIVATED_BOARD", a => Callback_CharacterPassiveActivates_Board?.Invoke(a.Int(0)));
        Add("CHARACTER_PASSIVE_ACTIVATED_PLAYER", a => Callback_CharacterPassiveActivates_Player?.Invoke(a.Int(0)));
    }

    void AddBattleActions()
    {
        // The eighth argument is optional. If it is a Lua function, it is wrapped so that the
        // subscriber can call it with a number; anything else, or nothing, becomes null. When and
        // how often the script is called back is up to the subscriber.
        Add(
            "DEAL_DAMAGE",
            a => Callback_DealDamage?.Invoke(
                a.Int(0), a.Int(1), a.Int(2), (DamageType)a.Int(3), (ElementType)a.Int(4), a.Bool(5),
                (BattleActionDealDamage.SourceType)a.Int(6),
                a[7].TryRead<LuaFunction>(out var hear) ? taken => Call(hear, taken) : null));
        Add("DO_WEAPON_ATTACK", a => Callback_DoWeaponAttack?.Invoke(a.Int(0), a.Int(1)));
        Add("HEAL", a => Callback_HealLife?.Invoke(a.Int(0), a.Int(1), a.Int(2)));
        Add("HEAL_ARMOR", a => Callback_HealArmor?.Invoke(a.Int(0), a.Int(1), a.Int(2)));
        Add("HEAL_RESISTANCE", a => Callback_HealResistance?.Invoke(a.Int(0), a.Int(1), a.Int(2)));
        Add("KILL", a => Callback_Kill?.Invoke(a.Int(0), a.Int(1)));
        // Shares its event with EXPLODE_GEMS; the null in last place is what tells the two apart
        // when the script gives that one an array.
        Add("DESTROY_GEMS", a => Callback_DestroyGems?.Invoke(a.Int(0), a[1].ToIntArray(), a[2].ToFloat(), null));
        Add(
            "EXPLODE_GEMS",
            a => Callback_DestroyGems?.Invoke(a.Int(0), a[1].ToIntArray(), a[2].ToFloat(), a[3].ToIntArray()));
        Add("GIVE_MANA", a => Callback_GiveMana?.Invoke(a.Int(0), (ManaSourceType)a.Int(1), a.Int(2)));
        Add(
            "GIVE_MANA_PER_SPELL",
            a => Callback_GiveManaPerSpell?.Invoke(a.Int(0), a[1].ToIntArray(), a[2].ToIntArray()));
        Add("ADJUST_MANA_BY_PERCENTAGE", a => Callback_AdjustManaByPercentage?.Invoke(a.Int(0), a[1].ToFloat()));
        Add("MANA_DRAIN", a => Callback_ManaDrain?.Invoke(a.Int(0)));
        Add("MANA_DRAIN_BY_PERCENTAGE", a => Callback_ManaDrainByPercentage?.Invoke(a.Int(0), a[1].ToFloat()));
        // Both variants read the same five script arguments; only the flag differs.
        Add("CAUSE_STATUS_EFFECT", a => CauseStatusEffect(a, canCleanse: true));
        Add("CAUSE_STATUS_EFFECT_NO_CLEANSE", a => CauseStatusEffect(a, canCleanse: false));
        Add("REMOVE_STATUS_EFFECT", a => Callback_RemoveStatusEffect?.Invoke(a.Int(0), a.Text(1)));
        Add("DISPEL_STATUS_EFFECT", a => Callback_DispelStatusEffect?.Invoke(a.Int(0), a.Text(1)));
        Add("REDUCE_STATUS_EFFECT", a => Callback_ReduceStatusEffect?.Invoke(a.Int(0), a.Text(1), a.Int(2)));
        Add(
            "ADD_TO_STATUS_EFFECT_BUFF_MODIFIER",
            a => Callback_AddToStatusEffectBuffModifier?.Invoke(a.Int(0), a[1].ToFloat()));
        Add(
            "ADD_TO_STATUS_EFFECT_DEBUFF_MODIFIER",
            a => Callback_AddToStatusEffectDebuffModifier?.Invoke(a.Int(0), a[1].ToFloat()));
        Add(
            "ADD_TO_STATUS_EFFECT_MODIFIER",
            a => Callback_AddToStatusEffectModifier?.Invoke(a.Int(0), a.Text(1), a[2].ToFloat()));
        Add("CLEANSE", a => Callback_Cleanse?.Invoke(a.Int(0), a.Int(1)));
        Add("DISPEL", a => Callback_Dispel?.Invoke(a.Int(0), a.Int(1), a.Int(2)));
        Add("CAST_SPELL", a => Callback_CastSpell?.Invoke(a.Int(0), a.Int(1), a.Int(2), a[3].ToIntArray()));
        // Registered directly because neither Add fits: the two-argument one discards the answer,
        // and the one with a message throws when unbound. Here a missing subscriber means false,
        // so the script can treat the spell as not cast.
        BattleCallbacks!["TRY_CAST_SPELL"] = ToLuaFunction(
            "TRY_CAST_SPELL",
            a => Callback_TryCastSpell?.Invoke(a.Int(0), a.Int(1), a.Int(2), a[3].ToIntArray()) ?? false);
        Add("ADD_EXTRA_MOVES", a => Callback_AddExtraMoves?.Invoke(a.Int(0), a.Int(1)));
    }

    /// <summary>
    /// Unlike the battle actions, these throw when unbound, so a board change cannot go missing
    /// silently.
    /// </summary>
    void AddBoardChanges()
    {
        // The event is passed as a lambda so that it is read on each call. Delegates are
        // immutable: passing Callback_TransformGems itself would freeze the subscribers of this
        // moment, usually null, and later ones would not be heard.
        Add(
            "TRANSFORM_GEMS", () => Callback_TransformGems,
            (raise, a) => raise(a[0].ToIntArray(), a.Int(1), a.Bool(2), a.Int(3)),
            "Callback_TransformGems not implemented");
        Add(
            "CREATE_GEMS", () => Callback_CreateGems,
            (raise, a) => raise(a.Int(0), a.Int(1), (TargetGemType)a.Int(2), a.Int(3)),
            "Callback_CreateGems not implemented");
        Add(
            "SHUFFLE_BOARD", () => Callback_ShuffleBoard, (raise, _) => raise(),
            "Callback_ShuffleBoard not implemented");
        Add(
            "MODIFY_BIG_GEM_LEVELS", () => Callback_ModifyBigGemLevels,
            (raise, a) => raise(a[0].ToFloat(), ToFilter(a[1])), "Callback_ModifyBigGemLevels not implemented");
        Add(
            "ADD_BIG_GEM_LEVELS", () => Callback_AddBigGemLevels, (raise, a) => raise(a.Int(0), ToFilter(a[1])),
            "Callback_AddBigGemLevels not implemented");
        Add(
            "MODIFY_GEM_DAMAGE_MULTIPLIER_IN_FILTER", () => Callback_ModifyGemDamageMultipliersInFilter,
            (raise, a) => raise(a[0].ToFloat(), ToFilter(a[1])),
            "Callback_ModifyGemDamageMultipliersInFilter not implemented");
        // The amount is read as a byte here and in the SET functions, while MODIFY reads a float,
        // matching the parameter types of their events.
        Add(
            "ADD_TO_GEM_DAMAGE_MULTIPLIER_IN_FILTER", () => Callback_AddToGemDamageMultiplierInFilter,
            (raise, a) => raise(a.Byte(0), ToFilter(a[1])),
            "Callback_AddToGemDamageMultiplierInFilter not implemented");
        Add(
            "SET_GEM_DAMAGE_MULTIPLIER_IN_FILTER", () => Callback_SetGemDamageMultiplierInFilter,
            (raise, a) => raise(a.Byte(0), ToFilter(a[1])),
            "Callback_SetGemDamageMultiplierInFilter not implemented");
        Add(
            "MODIFY_GEM_DAMAGE_MULTIPLIER", () => Callback_ModifyGemDamageMultiplier,
            (raise, a) => raise(a[0].ToIntArray(), a[1].ToFloat()),
            "Callback_ModifyGemDamageMultiplier not implemented");
        Add(
            "ADD_TO_GEM_DAMAGE_MULTIPLIER", () => Callback_AddToGemDamageMultiplier,
            (raise, a) => raise(a[0].ToIntArray(), a.Byte(1)),
            "Callback_AddToGemDamageMultiplier not implemented");
        Add(
            "SET_GEM_DAMAGE_MULTIPLIER", () => Callback_SetGemDamageMultiplier,
            (raise, a) => raise(a[0].ToIntArray(), a.Byte(1)), "Callback_SetGemDamageMultiplier not implemented");
        Add("DO_MATCH", () => Callback_DoMatch, (raise, a) => raise(a.Int(0)), "Callback_DoMatch not implemented");
        Add(
            "USE_AP", () => Callback_UseAP, (raise, a) => raise(a.Int(0), a.Int(1)),
            "Callback_UseAP not implemented");
    }

    /// <summary>
    /// Script arguments 0 to 4 go on in the same order, with canCleanse appended from the
    /// registration, so a script chooses it by the function's name.
    /// </summary>
    void CauseStatusEffect(LuaArguments a, bool canCleanse) =>
        Callback_CauseStatusEffect?.Invoke(a.Int(0), a.Text(1), a.Int(2), a.Int(3), a.Int(4), canCleanse);

    /// <summary>
    /// Flags can be combined, for example 1 + 4 = 5 for blue and red, and the TARGET_NOT filters
    /// are negative, so the number is converted by ToBitFlagEnumInt and not by the plain Int
    /// reader.
    /// </summary>
    static TargetGemType ToFilter(LuaValue value) => (TargetGemType)value.ToBitFlagEnumInt();

    /// <summary>
    /// Writes to the log before raising the event, so the line is there even with no subscriber or
    /// one that throws. It returns null only so that callers can use it as a LuaQuery without a
    /// result.
    /// </summary>
    LuaValue? LogMessage(string source, string text)
    {
        Debug.Log($"{source}: {text}");
        Callback_DebugMessage?.Invoke(source, text);
        return null;
    }

    /// <summary>
    /// Takes no unbound message: a null answer reaches the script as no result at all, not as an
    /// error.
    /// </summary>
    void AddCommon(string name, LuaQuery query) => CommonCallbacks![name] = ToLuaFunction(name, query);

    /// <summary>A function that does nothing when nobody has bound its event.</summary>
    void Add(string name, Action<LuaArguments> act) =>
        BattleCallbacks![name] = ToLuaFunction(
            name, arguments =>
            {
                // Whether an event was raised is not known here; the null that follows gives the
                // script no result either way.
                act(arguments);
                return null;
            });

    /// <summary>A function without a result that fails when nobody has bound its event.</summary>
    void Add<T>(string name, Func<T?> getEvent, Action<T, LuaArguments> raise, string unboundMessage)
        where T : Delegate =>
        Add(name, arguments => raise(getEvent() ?? throw new InvalidOperationException(unboundMessage), arguments));

    /// <summary>A function that fails when nobody has bound its event.</summary>
    void Add(string name, LuaQuery query, string unboundMessage) =>
        BattleCallbacks![name] = ToLuaFunction(
            name, arguments => query(arguments) ?? throw new InvalidOperationException(unboundMessage));

    /// <summary>
    /// Adapts a LuaQuery to the signature that the Lua runtime calls. The work is done
    /// synchronously and the task returned is already complete, carrying the count of results. An
    /// exception from the query leaves the lambda directly.
    /// </summary>
    static LuaFunction ToLuaFunction(string name, LuaQuery query) =>
        new(
            name, (context, _) =>
            {
                var result = query(new LuaArguments(context));
                // Null and LuaValue.Nil differ: null returns zero results, Nil returns one result
                // that is nil, so `select('#', f())` gives 0 for the first and 1 for the second.
                return new ValueTask<int>(result is { } value ? context.Return(value) : context.Return());
            });
}
