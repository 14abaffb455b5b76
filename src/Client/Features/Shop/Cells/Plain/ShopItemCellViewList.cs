namespace Ostrevan.Client;

/// <summary>Several cells in one, a product each. Those that are not needed now are kept.</summary>
public sealed class ShopItemCellViewList : ShopItemCellView
{
    readonly Func<ShopItemCellView> createEntry;
    readonly List<ShopItemCellView> entries = [];

    public ShopItemCellViewList(Func<ShopItemCellView> createEntry)
    {
        this.createEntry = createEntry;
        Kit.Column(10).Add(this);
    }

    public IReadOnlyList<ShopItemCellView> Entries => entries;

    public override void SetData(ShopItemCellViewData entry)
    {
        var products = entry.ShopItemDataArray ?? [];
        while (entries.Count < products.Length) AddEntry();
        for (var i = 0; i < entries.Count; i++)
        {
            entries[i].Object.SetActive(i < products.Length);
            if (i < products.Length) entries[i].SetData(products[i]);
        }
        base.SetData(entry);
    }

    void AddEntry()
    {
        var cell = createEntry();
        Object.Add(cell.Object.Awaken());
        cell.Initialise(Member, OnConfirmPurchase);
        entries.Add(cell);
    }
}
