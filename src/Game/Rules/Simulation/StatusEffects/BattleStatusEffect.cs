namespace Ostrevan;

/// <summary>A kind of buff or debuff. Its script says all that it does.</summary>
public partial class BattleStatusEffect : BattleEventLuaObjectBase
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
}
