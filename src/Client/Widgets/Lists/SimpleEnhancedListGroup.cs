namespace Ostrevan.Client;

/// <summary>A row of as many entries of one kind as it is asked for.</summary>
public class SimpleEnhancedListGroup : VyrnScrollListCellView
{
    public required Template GroupEntryPrefab { get; init; }
    public List<SceneObject> Entries { get; } = [];

    public void CreateEntries(int entryCount)
    {
        while (Entries.Count < entryCount) Entries.Add(GroupEntryPrefab.Instantiate(Transform));
        for (var i = Entries.Count - 1; i >= entryCount; i--)
        {
            Entries[i].Destroy();
            Entries.RemoveAt(i);
        }
    }
}
