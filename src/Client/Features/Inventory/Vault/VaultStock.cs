namespace Ostrevan.Client;

/// <summary>All that a player owns of one kind, and what of it a vault shows, in order.</summary>
sealed class VaultStock<T> where T : class, ICollectable
{
    readonly Dictionary<long, int> indices = [];
    List<T> all = [];
    List<int> shown = [];

    public IReadOnlyList<T> All => all;
    public int ShownCount => shown.Count;
    public IEnumerable<T> Shown => shown.Select(index => all[index]);

    public void Fill(IEnumerable<T> owned)
    {
        all = [.. owned];
        indices.Clear();
        for (var i = 0; i < all.Count; i++) indices[all[i].ResourceId] = i;
    }

    public void Show(Predicate<T> isShown, VaultFilter order)
    {
        shown = [.. Enumerable.Range(0, all.Count).Where(index => isShown(all[index]))];
        order.SortData(ref shown, all);
    }

    public T? Find(long resourceId) => indices.TryGetValue(resourceId, out var index) ? all[index] : null;

    /// <summary>None behind the end: the last row may have empty places.</summary>
    public T? GetShown(int place) => place >= 0 && place < shown.Count ? all[shown[place]] : null;

    /// <summary>−1 for one that is not shown.</summary>
    public int FindPlace(long resourceId) => indices.TryGetValue(resourceId, out var index) ? shown.IndexOf(index) : -1;
}
