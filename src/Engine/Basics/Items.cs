using System.Collections;

namespace Tabletop;

/// <summary>A list to look at: walking it allocates nothing and goes on when the list changes on the way.</summary>
public readonly struct Items<T>(List<T> list) : IReadOnlyList<T>
{
    public int Count => list.Count;
    public T this[int index] => list[index];
    public Walk GetEnumerator() => new(list);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Walk(List<T> list) : IEnumerator<T>
    {
        int at = -1;
        public readonly T Current => list[at];
        readonly object? IEnumerator.Current => Current;
        public bool MoveNext() => ++at < list.Count;
        public void Reset() => at = -1;
        public readonly void Dispose() { }
    }
}
