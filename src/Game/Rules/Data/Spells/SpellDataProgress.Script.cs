namespace Ostrevan;

// The functions of the spell's script.
public partial class SpellDataProgress
{
    protected LuaFunction? OnCastSpell { get; set; }
    protected LuaFunction? IsSpellCastLegal { get; set; }
    protected LuaFunction? GetTarget { get; set; }
    protected LuaFunction? GetNumberOfTargets { get; set; }

    LuaValue LevelValues => SpellData!.EvaluateLevelValues(Level).ToLuaTable();
    LuaValue RarityValues => SpellData!.EvaluateRarityValues(CurrentRarity).ToLuaTable();

    /// <summary>The steps of the cast; none without the function.</summary>
    /// <param name="targetBoardIds">A table of gem ids.</param>
    public LuaCoroutine? InvokeOnCastSpell(
        int casterCharacterId, int targetCharacterId, LuaValue targetBoardIds, int spellCharges, int spellEquipIndex)
    {
        if (OnCastSpell == null)
            return null;
        var result = CallHook(
            OnCastSpell, casterCharacterId, targetCharacterId, targetBoardIds, LevelValues, RarityValues,
            SpellData.ToLuaObject(), spellCharges, spellEquipIndex);
        return result.TryRead<LuaFunction>(out var steps)
            ? LuaCoroutine.Create(LuaVM!, steps)
            : throw new InvalidOperationException($"OnCastSpell of {LoadedLuaPath} does not return a function.");
    }

    public bool InvokeIsSpellCastLegal(int casterCharacterId, int targetCharacterId, LuaValue targetBoardIds) =>
        IsSpellCastLegal != null
        && CallHook(
            IsSpellCastLegal, casterCharacterId, targetCharacterId, targetBoardIds, LevelValues, RarityValues,
            SpellData.ToLuaObject()) == true;

    public TargetGemType InvokeGetTarget() =>
        GetTarget == null
            ? TargetGemType.None
            : (TargetGemType)CallHook(GetTarget, LevelValues, RarityValues, SpellData.ToLuaObject()).ToBitFlagEnumInt();

    public int InvokeGetNumberOfTargets()
    {
        if (GetNumberOfTargets == null)
            return 1;
        var count = CallHook(GetNumberOfTargets, LevelValues, RarityValues, SpellData.ToLuaObject());
        return count.Type == LuaValueType.Number ? count.ToRoundedInt() : 1;
    }

    protected override void ClearLuaReferences()
    {
        base.ClearLuaReferences();
        OnCastSpell = IsSpellCastLegal = GetTarget = GetNumberOfTargets = null;
    }
}
