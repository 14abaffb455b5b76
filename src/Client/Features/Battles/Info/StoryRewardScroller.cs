namespace Ostrevan.Client;

/// <summary>A row of rewards. What comes several times is shown once.</summary>
public sealed class StoryRewardScroller : VyrnBehaviour, IListSource
{
    /// <summary>The row with its heading.</summary>
    public required SceneObject Group { get; init; }
    public required ListView Scroller { get; init; }
    public required Template<SimpleListItem> ResourceListItemPrefab { get; init; }
    public ResourceChange?[] ProductRewards { get; private set; } = [];

    public void SetData(ResourceChange[] rewards) =>
        ProductRewards = RewardUtility.GetConsolidatedResourceChanges(rewards.GetResourceRewardChanges());

    public int GetNumberOfCells(ListView list) => ProductRewards.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => ((RectTransform)ResourceListItemPrefab.Prototype.Transform).SizeDelta.X;
    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex) => list.TakeCell(ResourceListItemPrefab);

    public void RefreshVisibleCells()
    {
        foreach (var cell in Scroller.ActiveCells) RefreshCellView(cell);
    }

    public void RefreshCellView(ListCell? cell)
    {
        if (cell is not SimpleListItem item) return;
        var reward = ProductRewards[cell.DataIndex];
        if (item is SimpleListItemCheckered checkered)
        {
            checkered.SetData(reward);
            return;
        }
        item.SetData(reward);
        if (item.Label is not { Text: "" } label) return;
        label.SetLocalizedText("[X_N]", Math.Abs(ResourceUtility.GetAmount(reward)).Localize());
        item.ShowLabel(true);
    }

    protected override void OnCreated()
    {
        Scroller.CellVisibilityChanged += OnCellVisibilityChanged;
        Scroller.Source = this;
    }

    protected override void OnDestroyed()
    {
        Scroller.CellVisibilityChanged -= OnCellVisibilityChanged;
        Scroller.Source = null;
        base.OnDestroyed();
    }

    void OnCellVisibilityChanged(ListCell cell)
    {
        if (cell.IsShown) RefreshCellView(cell);
        cell.Object.SetActive(cell.IsShown);
    }
}
