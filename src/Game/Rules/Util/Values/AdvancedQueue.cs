namespace Ostrevan;

/// <summary>A queue that remembers its newest element while it holds any.</summary>
public class AdvancedQueue<T> : Queue<T>
{
    public T? Last { get; private set; }

    public new void Enqueue(T item)
    {
        base.Enqueue(item);
        Last = item;
    }

    public new T Dequeue()
    {
        var item = base.Dequeue();
        if (Count == 0) Last = default;
        return item;
    }
}
