namespace Ostrevan.Client;

/// <summary>Between data and a recycled list. The templates of its rows are loaded first.</summary>
public abstract class ScrollerList<T> : VyrnBehaviour, IListSource
{
    public enum InitialisationType { Uninitialised, Initialising, Initialised }

    public required ListView Scroller { get; init; }
    /// <summary>Raised once; who comes later is called at once.</summary>
    public event Action? OnInitialised;
    public IReadOnlyList<T>? Data { get; protected set; }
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
        BeginLoadTemplates();
    }

    /// <param name="onListLoaded">Called when the list can show the data; it does so in its next frame.</param>
    public virtual void SetData(IReadOnlyList<T>? data, Action? onListLoaded = null)
    {
        Data = data;
        if (Initialised) MecUtility.ReloadScrollerWhenActiveInHierarchy(this, Scroller);
        BeginInitialise(onListLoaded);
    }

    public virtual int GetNumberOfCells(ListView list) => Data?.Count ?? 0;

    public virtual float GetCellViewSize(ListView list, int dataIndex)
    {
        var size = ((RectTransform)GetTemplate(dataIndex).Prototype.Transform).SizeDelta;
        return list.Horizontal ? size.X : size.Y;
    }

    public abstract ListCell? GetCellView(ListView list, int dataIndex, int cellIndex);

    /// <summary>Ends with <see cref="OnEntryReferencesLoaded"/>.</summary>
    protected abstract void BeginLoadTemplates();

    protected abstract Template GetTemplate(int dataIndex);

    protected virtual void OnCellViewInstantiated(ListCell cell)
    {
    }

    protected virtual void OnEntryReferencesLoaded()
    {
        InitialisationStatus = InitialisationType.Initialised;
        Scroller.CellCreated += OnCellViewInstantiated;
        Scroller.Source = this;
        var listeners = OnInitialised;
        OnInitialised = null;
        listeners?.Invoke();
    }
}
