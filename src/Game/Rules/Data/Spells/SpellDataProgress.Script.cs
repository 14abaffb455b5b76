namespace Ostrevan;

// The functions of the spell's script.
public partial class SpellDataProgress
{
    protected LuaFunction? OnCastSpell { get; set; }
    protected LuaFunction? IsSpellCastLegal { get; set; }
    protected LuaFunction? GetTarget { get; set; }
    protected LuaFunction? GetNumberOfTargets { get; set; }

    /// <summary>The steps of the cast; none without the function.</summary>
    /// <param name="targetBoardIds">A table of gem ids.</param>
    public LuaCoroutine? InvokeOnCastSpell(
        int casterCharacterId, int targetCharacterId, LuaValue targetBoardIds, int spellCharges, int spellEquipIndex) =>
        throw new NotImplementedException();

    public bool InvokeIsSpellCastLegal(int casterCharacterId, int targetCharacterId, LuaValue targetBoardIds) =>
        throw new NotImplementedException();

    public TargetGemType InvokeGetTarget() => throw new NotImplementedException();

    public int InvokeGetNumberOfTargets() => throw new NotImplementedException();

    protected override void ClearLuaReferences()
    {
        base.ClearLuaReferences();
        OnCastSpell = IsSpellCastLegal = GetTarget = GetNumberOfTargets = null;
    }
}
