namespace Ostrevan.Client;

/// <summary>Between data and a recycled list whose rows come from a template that is loaded first.</summary>
public abstract class EnhancedScrollerList<T> : VyrnBehaviour, IListSource
{
    public enum InitialisationType { Uninitialised, Initialising, Initialised }

    public required ListView Scroller { get; init; }
    public required AssetReference EntryAssetReference { get; init; }
    public Template? EntryPrefab { get; private set; }
    /// <summary>Raised once; who comes later is called at once.</summary>
    public event Action? OnInitialised;
    public IReadOnlyList<T>? Data { get; private set; }
    public InitialisationType InitialisationStatus { get; private set; }
    public bool Initialised => InitialisationStatus == InitialisationType.Initialised;
    public ListView List => Scroller;

    public void BeginInitialise(Action? onInitialised = null)
    {
        if (Initialised)
        {
            onInitialised?.Invoke();
            return;
        }
        OnInitialised += onInitialised;
        if (InitialisationStatus == InitialisationType.Initialising) return;
        InitialisationStatus = InitialisationType.Initialising;
        ClientAssetManager.Inst.BeginLoadPrefab(EntryAssetReference, OnEntryReferenceLoaded, this);
    }

    /// <param name="onListLoaded">Called when the list can show the data; it does so in its next frame.</param>
    public virtual void SetData(IReadOnlyList<T>? data, Action? onListLoaded = null)
    {
        Data = data;
        if (Initialised) MecUtility.ReloadScrollerWhenActiveInHierarchy(this, Scroller, false, -1);
        BeginInitialise(onListLoaded);
    }

    public virtual int GetNumberOfCells(ListView list) => Data?.Count ?? 0;

    public virtual float GetCellViewSize(ListView list, int dataIndex)
    {
        var size = ((RectTransform)EntryPrefab!.Prototype.Transform).SizeDelta;
        return list.Horizontal ? size.X : size.Y;
    }

    public abstract ListCell? GetCellView(ListView list, int dataIndex, int cellIndex);

    protected virtual void OnCellViewInstantiated(ListCell cell)
    {
    }

    protected virtual void OnEntryReferenceLoaded(Template? template)
    {
        if (template?.Prototype.GetComponent<VyrnScrollListCellView>() == null)
            throw new InvalidOperationException("No VyrnScrollListCellView component on the entry asset reference?!");
        (EntryPrefab, InitialisationStatus) = (template, InitialisationType.Initialised);
        Scroller.CellCreated -= OnCellViewInstantiated;
        Scroller.CellCreated += OnCellViewInstantiated;
        Scroller.Source = this;
        var listeners = OnInitialised;
        OnInitialised = null;
        listeners?.Invoke();
    }
}
