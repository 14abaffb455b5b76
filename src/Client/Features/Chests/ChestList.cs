namespace Ostrevan.Client;

/// <summary>The places of the chest vault, filled and empty.</summary>
public sealed partial class ChestList : VyrnBehaviour, IListSource
{
    Member? netMember;
    Action<long, ChestListEntry>? onEntrySelectedCallback;

    public required ListView Scroller { get; init; }

    /// <summary>As many as the vault holds; the others wait outside.</summary>
    public IReadOnlyList<ChestResource> ChestResources { get; private set; } = [];

    public void SetData(Member member, Action<long, ChestListEntry> onSelected)
    {
        netMember = member;
        onEntrySelectedCallback = onSelected;
        ChestResources = [.. member.GetStoredChests()];
        MecUtility.ReloadScrollerWhenActiveInHierarchy(this, Scroller, keepPosition: true);
    }

    /// <summary>Players without VIP see the places that they would have with it.</summary>
    public int Places => netMember?.ChestPlaces ?? 0;

    public int GetNumberOfCells(ListView list) => Places;
    public float GetCellViewSize(ListView list, int dataIndex) => ChestListEntry.Size;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(ChestListEntry.Template);
        cell.OnEntrySelected = onEntrySelectedCallback;
        cell.SetChestData(ChestResources.ElementAtOrDefault(dataIndex), IsVIPSlot(dataIndex, netMember!), netMember!);
        return cell;
    }

    /// <summary>The last places, which the others find locked.</summary>
    static bool IsVIPSlot(int index, Member member) =>
        index >= member.ChestPlaces - GameVariables.Inst.VIPChestSlots;
}
