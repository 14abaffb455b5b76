namespace Tabletop;

/// <summary>Fills a list with things of one kind.</summary>
public sealed class ItemList<T> : Component, IListSource
{
    readonly Template<ItemRow<T>> rows;
    readonly float rowLength;

    /// <param name="createRow">Makes a row with its object. All rows have the size of the first.</param>
    public ItemList(ListView view, Func<ItemRow<T>> createRow)
    {
        (View, rows) = (view, new Template<ItemRow<T>>(typeof(T).Name, createRow));
        var size = rows.PrototypeComponent.Rectangle!.SizeDelta;
        rowLength = view.Horizontal ? size.X : size.Y;
        view.KeepsPosition = true;
    }

    public ListView View { get; }

    /// <summary>For lists whose rows differ in length.</summary>
    public Func<T, float>? GetRowLength { get; set; }

    /// <summary>Setting them shows them anew, where the list stands.</summary>
    public IReadOnlyList<T> Items
    {
        get;
        set
        {
            field = value;
            View.Source = this;
        }
    } = [];

    public int GetNumberOfCells(ListView list) => Items.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => GetRowLength?.Invoke(Items[dataIndex]) ?? rowLength;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(rows);
        row.Item = Items[dataIndex];
        row.Show(row.Item);
        return row;
    }
}

/// <summary>A row of an <see cref="ItemList{T}"/>. It shows one item after another.</summary>
public abstract class ItemRow<T> : ListCell
{
    public T Item { get; internal set; } = default!;
    public override object? Subject => Item;

    public override void RefreshCellView() => Show(Item);

    protected internal abstract void Show(T item);
}
