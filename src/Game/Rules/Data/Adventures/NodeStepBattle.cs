namespace Ostrevan.Adventure;

public class NodeStepBattle : NodeStep, IEnvironmentStep
{
    /// <summary>The battle's own rules, where it names no battle record.</summary>
    public BattleRuleSetData? RuleSetData;
    public int BattleId = -1;

    public int GetMainEnemyId() => throw new NotImplementedException();

    public List<int> GetAllEnemies() => throw new NotImplementedException();

    public int GetEnvironmentId() => throw new NotImplementedException();

    public BattleData? GetBattleData() =>
        BattleId < 0 ? RuleSetData!.CreateBattleData() : DataManager<BattleData>.Get(BattleId);
}
