namespace Ostrevan;

public partial class ItemDataProgress
{
    /// <summary>Orders by item id; what is absent comes last.</summary>
    public static class Comparers
    {
        public static int CompareIds(ItemData? x, ItemData? y) => Compare(x?.Id, y?.Id);
        public static int CompareIds(ItemData? x, ItemDataProgress? y) => Compare(x?.Id, y?.ItemId);
        public static int CompareIds(ItemDataProgress? x, ItemData? y) => Compare(x?.ItemId, y?.Id);
        public static int CompareIds(ItemDataProgress? x, ItemDataProgress? y) => Compare(x?.ItemId, y?.ItemId);

        static int Compare(int? x, int? y) => (x ?? int.MaxValue).CompareTo(y ?? int.MaxValue);
    }
}
