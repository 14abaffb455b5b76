namespace Ostrevan.Client;

public partial class VaultRowCellView
{
    public const string CompactAddress = "Inventory/PF_VaultRow", DetailedAddress = "Inventory/PF_VaultRowDetailed";

    internal const float TileHeight = 150, RowHeight = 128;
    const int Tiles = 5, Rows = 2;

    [Template(CompactAddress)]
    static SceneObject BuildCompact() => Build(Tiles, TileHeight, VaultCollectableCellView.CreateTile);

    [Template(DetailedAddress)]
    static SceneObject BuildDetailed() => Build(Rows, RowHeight, VaultCollectableCellView.CreateRow);

    /// <summary>A row of any cells, which share its width.</summary>
    public static SceneObject Build(int cells, float height, Func<VaultCollectableCellView> create)
    {
        var row = new VaultRowCellView { Cells = [.. Enumerable.Range(0, cells).Select(_ => create())] };
        return new SceneObject("Collectables", new RectTransform { SizeDelta = new(0, height) })
        {
            row, new HorizontalGroup { Spacing = 8 }, row.Cells.Select(cell => cell.Object.Sized(1).Growing()),
        };
    }
}
