namespace Ostrevan.Client;

/// <summary>Buffs and debuffs outside of battles. Each is built from its script when it is first asked for.</summary>
/// <param name="luaVmId">The machine that their scripts run on, of which no one else may make use.</param>
public sealed class StatusEffectBook(int luaVmId)
{
    readonly Dictionary<string, BattleStatusEffect> built = [];
    Dictionary<string, string>? scripts;

    /// <summary>A screen that is opened alone has no game around it.</summary>
    LuaManager Lua => field ??= GameManager.LuaManager ?? new LuaManager();

    public bool IsLoaded => scripts != null;

    /// <param name="owner">Once it is gone, nothing is loaded any more.</param>
    public void BeginLoad(Component owner, Action? onLoaded = null) =>
        ClientAssetManager.Inst.BeginLoadTextAsset(AssetAddressConstants.LuaStatusEffectDictionaryAddress, text =>
        {
            ClientAssetManager.Inst.UnloadLoadedAsset(AssetAddressConstants.LuaStatusEffectDictionaryAddress);
            if (!owner.Exists()) return;
            scripts = JsonUtility.DeserializeObject<Dictionary<string, string>>(text) ?? [];
            onLoaded?.Invoke();
        });

    /// <summary>Null for what the scripts do not know.</summary>
    public BattleStatusEffect? Find(string? id)
    {
        if (id == null || scripts?.TryGetValue(id, out var script) != true) return null;
        if (!built.TryGetValue(id, out var effect))
            built[id] = effect = new BattleStatusEffect(script!, id, Lua, luaVmId);
        return effect;
    }

    public void Unload()
    {
        foreach (var effect in built.Values) effect.UnloadLuaFile();
        if (built.Count == 0) return;
        built.Clear();
        Lua.DestroyVM(luaVmId);
        if (Lua != GameManager.LuaManager) Lua.CleanUp();
    }
}
