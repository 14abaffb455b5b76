namespace Ostrevan.Client;

/// <summary>Several looks side by side, for lists that have more than one in a row.</summary>
public sealed class SkinSelectionListEntryGroup : VyrnScrollListCellView
{
    public required SimpleListItemToggle[] Entries { get; init; }
    public int EntryCount => Entries.Length;

    /// <summary>Fills the entries of a row.</summary>
    public Action<SimpleListItemToggle[], int>? RequestRefreshEntries { get; set; }

    public static SkinSelectionListEntryGroup Create(int count)
    {
        SimpleListItemToggle[] entries = [.. Enumerable.Range(0, count).Select(_ => SkinSelectionList.BuildEntry())];
        var row = new SkinSelectionListEntryGroup { Entries = entries };
        Kit.Row(8, [.. entries.Select(entry => entry.Object)]).Add(row);
        return row;
    }

    /// <param name="group">Lets one of all rows be chosen.</param>
    public void OnInstantiated(Action<bool, VyrnToggle> onToggled, ToggleGroup group)
    {
        foreach (var entry in Entries)
        {
            entry.SetOnToggleCallback(onToggled);
            entry.SetToggleGroup(group);
        }
    }

    public override void RefreshCellView() => RefreshCellView(DataIndex);
    public void RefreshCellView(int dataIndex) => RequestRefreshEntries?.Invoke(Entries, dataIndex);
}
