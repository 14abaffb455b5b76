namespace Ostrevan;

public class BattleDataManager : DataManager<BattleData>
{
    public override int BASE_ID => BattleData.BASE_BATTLE_ID;

    public static void AddBattles(string? battleDataJson, string dataHash) =>
        Instance.AddData(battleDataJson, dataHash);
}
