namespace Ostrevan.Client;

/// <summary>A row of things to choose.</summary>
public sealed class CollectablePickerRowCellView : ListCell
{
    public const int CellCount = 5;
    public const float Height = 132;

    public static readonly Template<CollectablePickerRowCellView> Template = new("CollectablePickerRow", Build);

    public required IReadOnlyList<CollectableItemToggle> Cells { get; init; }

    static CollectablePickerRowCellView Build()
    {
        var row = new CollectablePickerRowCellView
        {
            Cells = [.. Enumerable.Range(0, CellCount).Select(_ => CollectableItemToggle.Create(Height))],
        };
        _ = new SceneObject("Row", new RectTransform { SizeDelta = new(0, Height) })
        {
            row, new HorizontalGroup { FillsAcross = false, Spacing = 20, ChildAlignment = Anchor.MiddleCenter },
            row.Cells.Select(cell => cell.Object),
        };
        return row;
    }
}
