namespace Ostrevan.Client;

/// <summary>A row of a recycled list, with several collectables side by side.</summary>
public partial class VaultRowCellView : VyrnScrollListCellView
{
    Func<int, ICollectable?>? queryFunc;
    Func<Member?>? queryMemberFunc;

    public required IReadOnlyList<VaultCollectableCellView> Cells { get; init; }
    public CollectableVaultMode VaultMode { get; private set; }
    public int CellCount => Cells.Count;

    /// <param name="query">What stands at a place of the whole list; none behind its end.</param>
    public void SetData(Func<int, ICollectable?> query, Func<Member?> queryMember, CollectableVaultMode vaultMode)
    {
        queryFunc = query;
        queryMemberFunc = queryMember;
        VaultMode = vaultMode;
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        var member = queryMemberFunc?.Invoke();
        for (var i = 0; i < Cells.Count; i++) Show(Cells[i], DataIndex * Cells.Count + i, member);
        base.RefreshCellView();
    }

    /// <summary>One that stays where it was may be dissolving.</summary>
    void Show(VaultCollectableCellView cell, int index, Member? member)
    {
        var collectable = queryFunc?.Invoke(index);
        var isSame = cell.DataIndex == index && collectable != null && collectable.ResourceId == cell.CollectableResourceId;
        cell.CellIndex = CellIndex;
        cell.DataIndex = index;
        cell.SetData(collectable, member, VaultMode);
        if (isSame) cell.RefreshCellView();
    }
}
