namespace Ostrevan.Client;

/// <summary>A list whose rows are all of one kind.</summary>
public abstract class EnhancedScrollerList<T> : ScrollerList<T>
{
    public required AssetReference EntryAssetReference { get; init; }
    public Template? EntryPrefab { get; private set; }

    protected override Template GetTemplate(int dataIndex) => EntryPrefab!;

    protected override void BeginLoadTemplates() =>
        ClientAssetManager.Inst.BeginLoadPrefab(EntryAssetReference, OnEntryReferenceLoaded, this);

    protected virtual void OnEntryReferenceLoaded(Template? template)
    {
        if (template?.Prototype.GetComponent<VyrnScrollListCellView>() == null)
            throw new InvalidOperationException("No VyrnScrollListCellView component on the entry asset reference?!");
        EntryPrefab = template;
        OnEntryReferencesLoaded();
    }
}
