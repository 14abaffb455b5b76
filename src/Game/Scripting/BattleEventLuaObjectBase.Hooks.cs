/*
 * Declares the slots for a script's battle functions. The Invoke methods of the class read them
 * directly, while HasHook and ClearLuaReferences reach them by reflection through the names in
 * HookNames. A property's name and its non-public instance visibility are therefore part of the
 * contract: a slot renamed here alone is no longer found, and one left out of HookNames is neither
 * reported nor cleared.
 */
namespace Ostrevan;

// The functions that the script has for the events of a battle; none where it has no such function.
public abstract partial class BattleEventLuaObjectBase
{
    /// <summary>
    /// The function returns whole stats, not a difference; QueryStats does the subtraction.
    /// </summary>
    protected LuaFunction? OnQueryStatModifiers { get; set; }
    protected LuaFunction? OnPostQueryStatModifiers { get; set; }
    protected LuaFunction? OnStartBattle { get; set; }
    protected LuaFunction? OnEndBattle { get; set; }
    protected LuaFunction? OnEnemyEntered { get; set; }
    protected LuaFunction? OnCastSpell { get; set; }
    protected LuaFunction? OnEnemyCastSpell { get; set; }
    protected LuaFunction? OnTakeDamage { get; set; }
    protected LuaFunction? OnPostTakeDamage { get; set; }
    protected LuaFunction? OnDealDamage { get; set; }
    protected LuaFunction? OnStartTurn { get; set; }
    /// <summary>
    /// The returned number replaces the level of the big gem.
    /// </summary>
    protected LuaFunction? OnPrecreateBigGem { get; set; }
    protected LuaFunction? OnOpponentPrecreateBigGem { get; set; }
    protected LuaFunction? OnCreateBigGem { get; set; }
    protected LuaFunction? OnOpponentCreateBigGem { get; set; }
    protected LuaFunction? OnMatchBigGem { get; set; }
    protected LuaFunction? OnOpponentMatchBigGem { get; set; }
    protected LuaFunction? OnMatchGems { get; set; }
    protected LuaFunction? OnOpponentMatchGems { get; set; }
    protected LuaFunction? OnDestroyGems { get; set; }
    protected LuaFunction? OnOpponentDestroyGems { get; set; }
    protected LuaFunction? OnMatchColumn { get; set; }
    protected LuaFunction? OnOpponentMatchColumn { get; set; }
    protected LuaFunction? OnMatchRow { get; set; }
    protected LuaFunction? OnOpponentMatchRow { get; set; }
    protected LuaFunction? OnReceiveMana { get; set; }
    protected LuaFunction? OnDoHeal { get; set; }
    protected LuaFunction? OnReceiveHeal { get; set; }
    protected LuaFunction? OnPreApplyStatusEffect { get; set; }
    protected LuaFunction? OnInflictStatusEffect { get; set; }
    /// <summary>
    /// An empty slot here means yes, not no.
    /// </summary>
    protected LuaFunction? CanBeInstantKilled { get; set; }
    protected LuaFunction? CanBeManaDrained { get; set; }
    /// <summary>
    /// An empty slot makes InvokeGetStartManaCap answer -1.
    /// </summary>
    protected LuaFunction? GetStartManaCap { get; set; }
    protected LuaFunction? OnPostDealDamage { get; set; }
}
