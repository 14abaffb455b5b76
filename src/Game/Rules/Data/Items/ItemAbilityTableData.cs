namespace Ostrevan;

/// <summary>The attributes that an item may roll at one position, with their weights.</summary>
public class ItemAbilityTableData : IGameData
{
    public const int BASE_ABILITY_TABLE_ID = 600000;

    public int Id;
    public string? TableReferenceName;
    public WeightedData<string>[]? ItemAbilityTable;

    public int GetId() => Id;

    public string? GetRandomEntryData(RNGoddess RNG) => ItemAbilityTable?.GetRandomEntryData(RNG);

    public string? GetEntry(string statName) => ItemAbilityTable!.FirstOrDefault(entry => entry.Data == statName)?.Data;

    public string? GetEntry(StatValue statValue) => GetEntry(statValue.StatName);
}

public class ItemAbilityTableDataManager : DataManager<ItemAbilityTableData>
{
    public override int BASE_ID => ItemAbilityTableData.BASE_ABILITY_TABLE_ID;

    public static void AddItems(string? itemAbilityTableJson, string dataHash) =>
        Instance.AddData(itemAbilityTableJson, dataHash);
}
