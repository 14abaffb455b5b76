namespace Ostrevan.Client;

/// <summary>Buffs and debuffs for menus, which tell of them outside of battles. Each is built when it is first asked for.</summary>
public sealed class MenuStatusEffectLoader : VyrnBehaviour
{
    public const int LUA_VM_ID = 1;

    readonly Dictionary<string, BattleStatusEffect> builtEffects = [];
    Dictionary<string, string> scripts = [];
    bool isLoaded;

    public static MenuStatusEffectLoader? Inst { get; private set; }
    public TWScript? LuaVM { get; private set; }

    /// <summary>Null for an effect that is not known, and while nobody has loaded any.</summary>
    public static BattleStatusEffect? Find(string? statusEffectId) =>
        statusEffectId != null && Inst?.scripts.ContainsKey(statusEffectId) == true ? Inst.GetStatusEffect(statusEffectId) : null;

    public bool IsLoaded() => isLoaded;

    public void Initialize()
    {
        if (Inst != null)
        {
            Debug.LogError("Only 1 MenuStatusEffectsLoader should exist");
            return;
        }
        Inst = this;
        ClientAssetManager.Inst.BeginLoadAsset<TextAsset>(AssetAddressConstants.LuaStatusEffectDictionaryAddress, table =>
        {
            if (table == null) return;
            OnStatusEffectDictionaryLoaded(table.Text);
            ClientAssetManager.ReleaseAsset(table, this);
        }, this);
    }

    public void OnStatusEffectDictionaryLoaded(string statusEffectJson)
    {
        LuaVM = GameManager.LuaManager!.GetVM(LUA_VM_ID);
        scripts = JsonUtility.DeserializeObject<Dictionary<string, string>>(statusEffectJson) ?? [];
        isLoaded = true;
    }

    public BattleStatusEffect GetStatusEffect(string statusEffectId)
    {
        if (builtEffects.TryGetValue(statusEffectId, out var known)) return known;
        if (!scripts.TryGetValue(statusEffectId, out var script))
            throw new KeyNotFoundException($"Could not load status effect lua for {statusEffectId}");
        return builtEffects[statusEffectId] = new BattleStatusEffect(script, statusEffectId, GameManager.LuaManager!, LUA_VM_ID);
    }

    public void Unload()
    {
        if (Inst == this) Inst = null;
        foreach (var effect in builtEffects.Values) effect.UnloadLuaFile();
        builtEffects.Clear();
        if (LuaVM != null) GameManager.LuaManager?.DestroyVM(LUA_VM_ID);
        LuaVM = null;
    }

    protected override void OnDestroyed()
    {
        Unload();
        base.OnDestroyed();
    }
}
