using static Ostrevan.Client.ShopItemListPanel;

namespace Ostrevan.Client;

/// <summary>Compartments side by side. Each keeps a cell of every kind that it was used for.</summary>
public sealed class ShopRowCellView : VyrnScrollListCellView
{
    public const float Spacing = 12;

    readonly Action<ShopItemCellViewMetro> initialise;
    readonly Dictionary<DisplayPrefabType, ShopItemCellViewMetro>[] compartments;
    readonly SceneObject[] places;

    /// <param name="initialise">Is given every new cell.</param>
    public ShopRowCellView(int columns, Action<ShopItemCellViewMetro> initialise)
    {
        this.initialise = initialise;
        compartments = [.. Enumerable.Range(0, columns).Select(_ => new Dictionary<DisplayPrefabType, ShopItemCellViewMetro>())];
        places = [.. compartments.Select(_ => Kit.Box("Place").Sized(1).Growing())];
        _ = new SceneObject("Row", new RectTransform { SizeDelta = new(0, ShopItemUILayout.CompartmentHeight) })
        {
            this, new HorizontalGroup { Spacing = Spacing, FillsLine = true }, places,
        };
    }

    public int Columns => places.Length;

    /// <param name="first">Of the entries, the one that the row begins with.</param>
    public void SetData(IReadOnlyList<ShopItemCellViewData> entries, int first)
    {
        for (var i = 0; i < places.Length; i++) Show(i, first + i < entries.Count ? entries[first + i] : null);
    }

    void Show(int place, ShopItemCellViewData? entry)
    {
        var cells = compartments[place];
        var kind = (DisplayPrefabType?)entry?.DisplayPrefabType;
        foreach (var (other, cell) in cells) cell.Object.SetActive(other == kind);
        if (kind is not { } shown) return;
        if (!cells.TryGetValue(shown, out var wanted))
        {
            cells[shown] = wanted = ShopItemCells.Create(shown);
            places[place].Add(wanted.Object.Awaken());
            wanted.Rectangle!.Stretch();
            initialise(wanted);
        }
        wanted.SetData(entry!);
    }
}
