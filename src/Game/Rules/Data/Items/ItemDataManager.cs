namespace Ostrevan;

public class ItemDataManager : DataManager<ItemData>
{
    Dictionary<string, List<int>> _gearSets = [];
    Dictionary<GearType, List<int>> _gearByType = [];

    public override int BASE_ID => ItemData.BASE_ITEM_ID;

    public static Dictionary<string, List<int>> GearSets => ((ItemDataManager)Instance)._gearSets;
    public static Dictionary<GearType, List<int>> GearByType => ((ItemDataManager)Instance)._gearByType;

    public static void AddItems(string? itemDataJson, string dataHash) => Instance.AddData(itemDataJson, dataHash);

    public static int GetReleasedCount(long date) => Instance.AllData?.Count(item => item.IsReleased(date)) ?? 0;

    public override void AddData(string? dataJson, string dataHash)
    {
        _ = Instance;
        if (string.IsNullOrEmpty(dataJson))
            return;
        lock (LockObject)
        {
            ItemData[] items = JsonUtility.DeserializeObject<WeaponData[]>(dataJson)
                ?? throw new FormatException("The file of ItemData holds no records.");
            var unknown = Array.IndexOf(items, null);
            if (unknown >= 0)
                throw new FormatException($"Unknown data when attempting to deserialize ItemData at index {unknown}");
            AllData = items;
            DataHash = dataHash;
            _gearSets = IdsBy(items.Where(item => !string.IsNullOrEmpty(item.GearSet)), item => item.GearSet!);
            _gearByType = IdsBy(items, item => item.Type);
        }
    }

    static Dictionary<TKey, List<int>> IdsBy<TKey>(IEnumerable<ItemData> items, Func<ItemData, TKey> keyOf)
        where TKey : notnull =>
        items.GroupBy(keyOf, item => item.Id).ToDictionary(group => group.Key, group => group.ToList());
}
