namespace Ostrevan.Adventure;

public class NodeStepBattle : NodeStep, IEnvironmentStep
{
    /// <summary>The battle's own rules, where it names no battle record.</summary>
    public BattleRuleSetData? RuleSetData;
    public int BattleId = -1;

    public int GetMainEnemyId() => FindBattle()?.GetMainEnemyId() ?? -1;

    /// <summary>The enemies of the step's own rules, the strongest first.</summary>
    public List<int> GetAllEnemies()
    {
        if (RuleSetData == null)
            return [];
        int[] bosses = [RuleSetData.BossId, RuleSetData.MiniBossId];
        return [.. bosses.Where(id => id > 0), .. RuleSetData.Enemies ?? []];
    }

    public int GetEnvironmentId() => FindBattle()?.EnvironmentId ?? -1;

    public BattleData? GetBattleData() =>
        BattleId < 0 ? RuleSetData!.CreateBattleData() : DataManager<BattleData>.Get(BattleId);

    /// <summary>The step's own, or those of the battle that it names, of whom everybody comes.</summary>
    public BattleRuleSetData GetRules()
    {
        if (RuleSetData != null) return RuleSetData;
        var rules = BattleRuleSetData.CreateFromBattleData(GetBattleData()!);
        rules.BaseEnemyCount = rules.Enemies?.Length ?? 0;
        return rules;
    }

    /// <summary>The step's own rules come before the battle that it names.</summary>
    BattleData? FindBattle() => RuleSetData?.CreateBattleData() ?? DataManager<BattleData>.Get(BattleId);
}
