namespace Ostrevan.Utility;

public static class ComparerUtility
{
    /// <summary>Orders keys from the greatest to the least.</summary>
    public class DecendingComparer<TKey> : IComparer<TKey> where TKey : IComparable<TKey>
    {
        public int Compare(TKey? x, TKey? y) => Comparer<TKey>.Default.Compare(y, x);
    }
}
