namespace Ostrevan.Client;

/// <summary>A strip of rewards or prices, and behind them what one may also get, with its chance.</summary>
public partial class ResourceList : VyrnBehaviour, IListSource
{
    const float ReloadDelay = 0.1f;

    TaskHandle reload, waitForHeight;
    Action? whenInitialised;
    float entrySize = -1, heightBefore;

    public ListView? Scroller { get; set; }
    public Template<SimpleListItem> RewardItemPrefab { get; set; } = SimpleListItem.Template;
    public Template<ResourceListHeroClassDivider> RewardDividerPrefab { get; set; } = ResourceListHeroClassDivider.Template;
    /// <summary>Whether a place stands between the main entries and the others; off in lists that browse pools.</summary>
    public bool IncludeDivider { get; set; } = true;
    public CanvasGroup? CanvasAlpha { get; set; }
    public bool UseSmallIconBackgrounds { get; set; }
    public bool Interactable { get; set; } = true;
    /// <summary>Entries are as long as their template; otherwise as long as their height asks for.</summary>
    public bool UseEntryWidth { get; set; }
    /// <summary>Is called with the data index of an entry that is pressed.</summary>
    public Action<int>? OnEntrySelected { get; set; }
    public ShopColorScheme ListColorScheme { get; set; } = ShopColorScheme.None;

    public bool Initialised { get; private set; }
    public bool ShowPlayerResources { get; private set; }
    /// <summary>What the divider tells.</summary>
    public ProfessionType AssociatedHeroClass { get; private set; } = ProfessionType.None;
    public List<MainEntry>? MainResources { get; private set; }
    public List<SubEntry> SubResources { get; private set; } = [];

    public float NormalizedScrollPosition => Scroller is { ScrollLength: > 0 } list ? list.Position / list.ScrollLength : 0;

    /// <param name="Required">What it takes; int.MinValue when the change tells.</param>
    /// <param name="RemoveFromPlayer">What the player owns but cannot spend.</param>
    public readonly record struct MainEntry(ResourceChange? Change, int Required = int.MinValue, int RemoveFromPlayer = 0);

    /// <param name="Chance">In percent.</param>
    public readonly record struct SubEntry(ResourceChange? Change, float Chance);

    /// <summary>Lists do this by themselves when they start; the callback comes once the list is ready.</summary>
    public void BeginInitialise(Action? callback = null)
    {
        if (Initialised)
        {
            callback?.Invoke();
            return;
        }
        whenInitialised += callback;
        Initialised = true;
        if (Scroller.Exists())
        {
            Scroller.CellCreated += OnCellCreated;
            Scroller.CellVisibilityChanged += OnCellViewVisibilityChanged;
            Scroller.CellVisibilityChanged += _ => JoinEntries(Scroller);
            Scroller.Source = this;
        }
        whenInitialised?.Invoke();
        whenInitialised = null;
    }

    /// <summary>Prices show at once, for the button beside them takes them at once.</summary>
    /// <param name="resetScrollPosition">Where the list stands afterwards, 0 to 1; without it, where it was.</param>
    public void SetResources(IEnumerable<ResourceChange?>? mainChanges, IEnumerable<ResourceChange?>? subChanges = null,
        float? resetScrollPosition = 0, bool showPlayerResources = false, ProfessionType associatedHeroClass = ProfessionType.None) =>
        SetResources(
        mainChanges, (subChanges ?? []).Select(change => new SubEntry(change, 0)), resetScrollPosition,
        showPlayerResources, associatedHeroClass, showPlayerResources ? 0 : ReloadDelay);

    public void SetResources(IEnumerable<ResourceChange?>? mainChanges, IEnumerable<SubEntry> subEntries, float? resetScrollPosition = 0,
        bool showPlayerResources = false, ProfessionType associatedHeroClass = ProfessionType.None, float delay = ReloadDelay)
    {
        MainResources = mainChanges == null ? null : CreateMainEntries(mainChanges);
        SubResources = [.. subEntries];
        ShowPlayerResources = showPlayerResources;
        AssociatedHeroClass = associatedHeroClass;
        if (Initialised) reload = Engine.Tasks.StartSingle(ReloadAsync(resetScrollPosition, delay), reload, under: Object);
    }

    public void SetResourcesWithChances(IEnumerable<SubEntry> subEntries, float? resetScrollPosition = 0, bool showPlayerResources = false,
        ProfessionType associatedHeroClass = ProfessionType.None, float delay = ReloadDelay) =>
        SetResources([], subEntries, resetScrollPosition, showPlayerResources, associatedHeroClass, delay);

    /// <summary>Everything that a pool may give.</summary>
    /// <param name="groupWeight">The chance of the pool itself, 0 to 1.</param>
    public void SetResource(IPossibleResourceChangeList pool, float? resetScrollPosition = 0, bool showPlayerResources = false,
        ProfessionType associatedHeroClass = ProfessionType.None, float groupWeight = 1, float delay = ReloadDelay)
    {
        var possible = pool.PossibleChanges;
        SetResourcesWithChances(
            possible.Select(entry => new SubEntry(entry.Data, possible.GetPercentage(entry) * groupWeight)),
            resetScrollPosition, showPlayerResources, associatedHeroClass, delay);
    }

    public void SetInteractable(bool interactable) => SetInteractable(interactable, interactable);

    public void SetInteractable(bool interactable, bool blocksRaycasts)
    {
        if (CanvasAlpha.Exists()) (CanvasAlpha.Interactable, CanvasAlpha.BlocksRaycasts) = (interactable, blocksRaycasts);
    }

    public SimpleListItem? GetCellViewAtDataIndex(int dataIndex) => Scroller?.GetCellAt(dataIndex) as SimpleListItem;

    protected override void OnStarted() => BeginInitialise();

    /// <summary>Cells that came while nobody could see them are empty.</summary>
    protected override void OnEnabled()
    {
        if (Initialised && Scroller is { Content: not null }) Scroller.ReloadInPlace();
    }

    protected override void OnRectangleChanged()
    {
        if (Rectangle!.Height == heightBefore || !Initialised || !Scroller.Exists()) return;
        heightBefore = Rectangle.Height;
        ClearCachedEntrySize();
        Scroller.ReloadInPlace();
    }

    /// <summary>The same collectable, paid several times, is one entry.</summary>
    static List<MainEntry> CreateMainEntries(IEnumerable<ResourceChange?> changes)
    {
        var entries = new List<MainEntry>();
        foreach (var change in changes)
        {
            var paid = change as ChangeObjectRemoveCollectable;
            var same = paid == null ? -1 : entries.FindIndex(entry => paid.IsSameResource(entry.Change as ChangeObjectRemoveCollectable));
            if (same >= 0) entries[same] = entries[same] with { Required = entries[same].Required + 1 };
            else entries.Add(paid == null ? new MainEntry(change) : new MainEntry(change, 1, 1));
        }
        return entries;
    }

    IEnumerator<Wait> ReloadAsync(float? position, float delay)
    {
        if (CanvasAlpha.Exists() && delay > 0) Engine.Tweens.Start(CanvasAlpha, Tweened.GroupAlpha, 0, delay / 2);
        for (var waited = 0f; waited < delay; waited += Engine.Clock.Delta) yield return Wait.NextFrame;
        if (Scroller is { Content: not null } list)
        {
            if (!Object.ActiveInHierarchy) MecUtility.ReloadScrollerWhenActiveInHierarchy(this, list, keepPosition: position == null);
            else if (position is { } factor) list.Reload(factor);
            else list.ReloadInPlace();
        }
        // What shows at once may take the place of something that was still fading in.
        if (CanvasAlpha.Exists()) yield return Wait.For(Engine.Tweens.Start(CanvasAlpha, Tweened.GroupAlpha, 1, delay / 2));
    }

    // Entries and their sizes.

    public virtual int GetNumberOfCells(ListView list) => MainResources == null ? 0
        : SubResources.Count == 0 ? MainResources.Count
        : MainResources.Count + SubResources.Count + IncludeDivider.AsInt();

    public virtual float GetCellViewSize(ListView list, int dataIndex)
    {
        if (MainResources == null) return 0;
        var template = GetCellViewPrefab(dataIndex).Prototype.Transform as RectTransform;
        if (UseEntryWidth) return list.Horizontal ? template!.Width : template!.Height;
        return IncludeDivider && dataIndex == MainResources.Count
            ? ((RectTransform)RewardDividerPrefab.Prototype.Transform).Width : ResourceEntrySize;
    }

    public virtual ListCell? GetCellView(ListView list, int dataIndex, int cellIndex) =>
        IsDivider(dataIndex) ? list.TakeCell(RewardDividerPrefab) : list.TakeCell(RewardItemPrefab);

    public virtual Template GetCellViewPrefab(int dataIndex) => IsDivider(dataIndex) ? RewardDividerPrefab : RewardItemPrefab;

    /// <summary>Null for the divider.</summary>
    public virtual ResourceChange? GetResourceAtIndex(int dataIndex) => GetResourceAtIndex(dataIndex, out _, out _, out _);

    /// <param name="chance">In percent; −1 for a main entry.</param>
    public virtual ResourceChange? GetResourceAtIndex(int dataIndex, out int required, out int removeFromPlayer, out float chance)
    {
        required = int.MinValue;
        removeFromPlayer = 0;
        chance = -1;
        var mainCount = MainResources?.Count ?? 0;
        if (dataIndex < 0) return null;
        if (dataIndex < mainCount)
        {
            (var change, required, removeFromPlayer) = MainResources![dataIndex];
            return change;
        }
        var index = dataIndex - mainCount - IncludeDivider.AsInt();
        if (index < 0 || index >= SubResources.Count) return null;
        chance = SubResources[index].Chance;
        return SubResources[index].Change;
    }

    /// <summary>As long as the picture behind an entry is at this height. Below 0 until the list has a height.</summary>
    public float ResourceEntrySize
    {
        get
        {
            if (entrySize >= 0) return entrySize;
            var template = (RectTransform)RewardItemPrefab.Prototype.Transform;
            var height = Rectangle!.Height - (Scroller?.Padding.Top ?? 0) - (Scroller?.Padding.Bottom ?? 0);
            if (height <= 0)
            {
                if (!waitForHeight.IsRunning)
                    waitForHeight = MecUtility.DoActionWhenTrue(
                        this, () => Rectangle.Height > 0 && Object.ActiveInHierarchy, () => Scroller?.ReloadInPlace(), mayLast: true);
                return -1;
            }
            return entrySize = height / template.Height * template.Width;
        }
    }

    public void ClearCachedEntrySize() => entrySize = -1;

    protected virtual void OnCellViewVisibilityChanged(ListCell cell)
    {
        if (Rectangle!.Height <= 0 || !Object.ActiveInHierarchy || !cell.IsShown || MainResources == null) return;
        var change = GetResourceAtIndex(cell.DataIndex, out var required, out var removeFromPlayer, out var chance);
        // An empty place must not show what the cell was used for before.
        (cell as SimpleListItem)?.CanvasGroup?.SetActive(change != null);
        if (change != null) SetRewardItemData(change, cell, required, removeFromPlayer, chance);
        else if (AssociatedHeroClass != ProfessionType.None) (cell as ResourceListHeroClassDivider)?.SetClassData(AssociatedHeroClass);
    }

    /// <summary>The direction buttons of a gamepad lead from one to the next, not to the card that they may lie on.</summary>
    void JoinEntries(ListView list)
    {
        var (back, on) = list.Horizontal ? (MoveDirection.Left, MoveDirection.Right) : (MoveDirection.Up, MoveDirection.Down);
        var before = (Selectable?)null;
        foreach (var cell in list.ActiveCells)
        {
            if (GetResourceAtIndex(cell.DataIndex) == null || cell.GetComponent<Selectable>() is not { } entry) continue;
            entry.SetNeighbour(back, before);
            before?.SetNeighbour(on, entry);
            before = entry;
        }
        before?.SetNeighbour(on, null);
    }

    protected virtual void SetRewardItemData(ResourceChange change, ListCell cell, int required, int removeFromPlayer, float chance)
    {
        if (cell is not SimpleListItem item) throw new ArgumentException("Not a reward list item in this list?!");
        if (chance >= 0) item.SetData(change, chance, UseSmallIconBackgrounds);
        else
            item.SetDataWithPlayerResourceAmounts(
                change, SimpleListItem.Player, setSubLabelActive: false, UseSmallIconBackgrounds, ShowPlayerResources,
                required, removeFromPlayer);
        if (item.CanvasGroup.Exists()) item.CanvasGroup.BlocksRaycasts = Interactable;
    }

    bool IsDivider(int dataIndex) => IncludeDivider && dataIndex == MainResources?.Count && dataIndex > 0;

    void OnCellCreated(ListCell cell)
    {
        if (cell.GetComponent<Selectable>() is { } selectable) selectable.Interactable = Interactable;
        if (cell is not SimpleListItem item) return;
        if (OnEntrySelected != null) item.SetChoiceMenuCallback(index => OnEntrySelected?.Invoke(index));
        if (ListColorScheme != ShopColorScheme.None) item.SetColorScheme(ListColorScheme);
    }
}
