namespace Ostrevan.Client;

/// <summary>A list with rows of several kinds. A row is filled whenever it becomes visible.</summary>
public abstract class EnhancedScrollerListArray<T> : ScrollerList<T> where T : IScrollerListData
{
    public required AssetReference[] EntryAssetReferences { get; init; }
    public Template?[] EntryPrefabs { get; private set; } = [];

    public void RefreshVisibleCells()
    {
        foreach (var cell in Scroller.ActiveCells) SetCellViewData(cell);
    }

    public override ListCell? GetCellView(ListView list, int dataIndex, int cellIndex) => list.TakeCell(GetTemplate(dataIndex));

    /// <summary>Shows the data at the cell's index.</summary>
    protected abstract void SetCellViewData(ListCell cell);

    protected override Template GetTemplate(int dataIndex) => EntryPrefabs[Data![dataIndex].PrefabIndex]!;

    protected override void BeginLoadTemplates()
    {
        EntryPrefabs = new Template?[EntryAssetReferences.Length];
        var left = EntryPrefabs.Length;
        for (var i = 0; i < EntryPrefabs.Length; i++)
        {
            var index = i;
            ClientAssetManager.Inst.BeginLoadPrefab(EntryAssetReferences[index], template =>
            {
                EntryPrefabs[index] = template;
                left--;
            }, this);
        }
        MecUtility.DoActionWhenTrue(this, () => left == 0, OnEntryReferencesLoaded);
    }

    protected override void OnEntryReferencesLoaded()
    {
        Scroller.CellVisibilityChanged += OnCellViewVisibilityChanged;
        base.OnEntryReferencesLoaded();
    }

    void OnCellViewVisibilityChanged(ListCell cell)
    {
        if (cell.IsShown) SetCellViewData(cell);
    }
}
