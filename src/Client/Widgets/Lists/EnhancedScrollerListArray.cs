namespace Ostrevan.Client;

/// <summary>Between data and a recycled list with rows of several kinds. A row is filled whenever it becomes visible.</summary>
public abstract class EnhancedScrollerListArray<T> : VyrnBehaviour, IListSource where T : IScrollerListData
{
    public enum InitialisationType { Uninitialised, Initialising, Initialised }

    public required ListView Scroller { get; init; }
    public required AssetReference[] EntryAssetReferences { get; init; }
    public Template?[] EntryPrefabs { get; private set; } = [];
    /// <summary>Raised once; who comes later is called at once.</summary>
    public event Action? OnInitialised;
    public IReadOnlyList<T>? Data { get; private set; }
    public InitialisationType InitialisationStatus { get; private set; }
    public bool Initialised => InitialisationStatus == InitialisationType.Initialised;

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
        LoadTemplates();
    }

    /// <inheritdoc cref="EnhancedScrollerList{T}.SetData"/>
    public virtual void SetData(IReadOnlyList<T>? data, Action? onListLoaded = null)
    {
        Data = data;
        if (Initialised) MecUtility.ReloadScrollerWhenActiveInHierarchy(this, Scroller);
        BeginInitialise(onListLoaded);
    }

    public void RefreshVisibleCells()
    {
        foreach (var cell in Scroller.ActiveCells) SetCellViewData(cell);
    }

    public virtual int GetNumberOfCells(ListView list) => Data?.Count ?? 0;

    public virtual float GetCellViewSize(ListView list, int dataIndex)
    {
        var size = ((RectTransform)TemplateOf(dataIndex).Prototype.Transform).SizeDelta;
        return list.Horizontal ? size.X : size.Y;
    }

    public virtual ListCell GetCellView(ListView list, int dataIndex, int cellIndex) => list.TakeCell(TemplateOf(dataIndex));

    /// <summary>Shows the data at the cell's index.</summary>
    protected abstract void SetCellViewData(ListCell cell);

    protected virtual void OnCellViewInstantiated(ListCell cell)
    {
    }

    protected virtual void OnEntryReferencesLoaded()
    {
        InitialisationStatus = InitialisationType.Initialised;
        Scroller.CellCreated += OnCellViewInstantiated;
        Scroller.CellVisibilityChanged += OnCellViewVisibilityChanged;
        Scroller.Source = this;
        var listeners = OnInitialised;
        OnInitialised = null;
        listeners?.Invoke();
    }

    Template TemplateOf(int dataIndex) => EntryPrefabs[Data![dataIndex].PrefabIndex]!;

    void LoadTemplates()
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

    void OnCellViewVisibilityChanged(ListCell cell)
    {
        if (cell.IsShown) SetCellViewData(cell);
    }
}
