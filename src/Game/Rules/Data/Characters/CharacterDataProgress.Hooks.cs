using System.Text;
using static Ostrevan.BattleEventLuaObjectBase;

namespace Ostrevan;

/// <summary>Items and set bonuses react to the events of a battle. Who is asked in which order, and how the answers
/// combine, is part of the rules: the server plays the same battle.</summary>
public partial class CharacterDataProgress
{
    /// <summary>For each hook the objects whose scripts have it: items by slot, then set bonuses.</summary>
    Dictionary<int, BattleEventLuaObjectBase[]>? ItemCallbacks;

    /// <summary>Not while the scripts still load.</summary>
    public bool KnowsHooks => ItemCallbacks != null;

    BattleEventLuaObjectBase[] HooksOf(int hookHash) =>
        ItemCallbacks?[hookHash] ?? throw new InvalidOperationException("The item scripts are not initialised.");

    /// <summary>To be called when the scripts of the items and set bonuses have loaded.</summary>
    public void InitialiseItemCallbacks(Action? onComplete, bool log)
    {
        if (ItemCallbacks == null)
        {
            BattleEventLuaObjectBase[] objects =
                [.. Items!.OfType<BattleEventLuaObjectBase>(), .. GearSetBonuses!];
            ItemCallbacks = HookNames.Select(Crypto.DumbHash)
                .ToDictionary(hash => hash, hash => Array.FindAll(objects, candidate => candidate.HasHook(hash)));
            if (log)
                LogItemCallbacks();
        }
        onComplete?.Invoke();
    }

    public void ClearItemCallbacks() => ItemCallbacks = null;

    void LogItemCallbacks()
    {
        var text = new StringBuilder("!! Initialising Item Callbacks !!\n");
        foreach (var name in HookNames)
        {
            var hooks = HooksOf(Crypto.DumbHash(name));
            text.Append(name).Append(" items & gearset:\n");
            foreach (var hook in hooks)
                text.Append('\t').Append(Describe(hook)).Append('\n');
            text.Append("\tTotal items: ").Append(hooks.Length).Append('\n');
        }
        Debug.Log(text.ToString());
    }

    static string Describe(BattleEventLuaObjectBase hook) => hook switch
    {
        ItemDataProgress item =>
            $"Lv {item.Level} {(RarityType)item.CurrentRarity} {item.GetName()} - {item.AbilityLuaAddress}",
        GearSetBonusLuaObject bonus => $"Gear Set - {bonus.FileBase}",
        _ => "",
    };

    /// <summary>The sum of what everybody adds to the stats; none where nobody is asked.</summary>
    public CharacterStats? QueryStatModifiers(int characterId, CharacterStats characterStats) =>
        SumModifiers(
            HashOnQueryStatModifiers, characterStats,
            hook => hook.InvokeOnQueryStatModifiers(
                characterId, characterStats, hook.LuaRarityIndex, hook.LuaElementIndex));

    public CharacterStats? PostQueryStatModifiers(int characterId, CharacterStats characterStats) =>
        SumModifiers(
            HashOnPostQueryStatModifiers, characterStats,
            hook => hook.InvokeOnPostQueryStatModifiers(
                characterId, characterStats, hook.LuaRarityIndex, hook.LuaElementIndex));

    CharacterStats? SumModifiers(
        int hookHash, CharacterStats stats, Func<BattleEventLuaObjectBase, CharacterStats?> modifierOf)
    {
        CharacterStats? modified = null;
        foreach (var hook in HooksOf(hookHash))
            modified = (modified ?? stats) + modifierOf(hook);
        return modified == null ? null : modified - stats;
    }
}
