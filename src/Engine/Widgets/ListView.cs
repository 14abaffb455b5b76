using System.Numerics;

namespace Tabletop;

/// <summary>What a list shows.</summary>
public interface IListSource
{
    int GetNumberOfCells(ListView list);

    /// <summary>Height of a row, or width of a column in a horizontal list; asked for every index.</summary>
    float GetCellViewSize(ListView list, int dataIndex);

    /// <summary>A cell taken with <see cref="ListView.TakeCell"/> and filled, or a fixed object of the source's own, which is
    /// placed but never used for another row. Null leaves the place empty.</summary>
    ListCell? GetCellView(ListView list, int dataIndex, int cellIndex);
}

/// <summary>A row of a list. Code may change its data index; the list keeps its own account of where a cell stands.</summary>
public class ListCell : Component
{
    /// <summary>Cells of one identifier stand in for each other.</summary>
    public string CellIdentifier { get; set; } = "";
    public int DataIndex { get; set; } = -1;
    public int CellIndex { get; set; } = -1;
    /// <summary>Whether the cell stands in a list at present.</summary>
    public bool IsShown { get; internal set; }

    /// <summary>What the cell shows, where that is one thing.</summary>
    public virtual object? Subject => null;

    internal int Place { get; set; } = -1;
    internal bool IsPooled { get; set; }

    /// <summary>Shows the same data anew.</summary>
    public virtual void RefreshCellView() { }

    /// <summary>After the cell has been filled and placed, and when it leaves.</summary>
    protected internal virtual void OnVisibilityChanged() { }
}

/// <summary>A list of any length that only has the cells that are seen, and uses them again. Setting a source loads it in
/// the list's next active frame.</summary>
public sealed class ListView : ScrollView
{
    readonly Dictionary<string, Stack<ListCell>> free = [];
    readonly List<ListCell> shown = [];
    IListSource? source;
    float[] ends = [];
    Padding padding;
    float spacing, wantedFactor = float.NaN;
    bool needsLoad, isFilling;
    Tween? jump;

    public event Action<ListCell>? CellCreated;
    public event Action<ListCell>? CellVisibilityChanged;

    public IListSource? Source
    {
        get => source;
        set
        {
            source = value;
            needsLoad = value != null;
            if (value == null) Clear();
        }
    }

    public Padding Padding { get => padding; set => Change(ref padding, value); }
    public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>The row that the first load starts with; −1 starts at the beginning.</summary>
    public int StartIndex { get; set; } = -1;

    /// <summary>Whether cells that all fit stand in the middle of the view.</summary>
    public bool CentersCells { get; set; }

    /// <summary>How many children of the content stand before the cells.</summary>
    public int CellSiblingStart { get; set; }

    /// <summary>Shown while the list has nothing to show.</summary>
    public SceneObject? WhenEmpty { get; set; }

    public int CellCount => ends.Length;
    public Items<ListCell> ActiveCells => new(shown);
    public int FirstVisibleIndex => shown.Count == 0 ? -1 : shown[0].Place;
    public int LastVisibleIndex => shown.Count == 0 ? -1 : shown[^1].Place;
    public bool IsTweening => jump is { IsRunning: true };

    /// <summary>While true, a reload leaves the list where it is; only the first one begins where it is to.</summary>
    public bool KeepsPosition { get; set; }

    /// <summary>The distance from the start along the list.</summary>
    public float Position
    {
        get => Along(Offset);
        set => Offset = Horizontal ? Offset with { X = value } : Offset with { Y = value };
    }

    public float ViewLength => Along(Rectangle!.Size);
    public float ScrollLength => MathF.Max(0, ContentLength - ViewLength);
    float ContentLength => (ends.Length == 0 ? Before : ends[^1]) + After;
    float Slack => CentersCells ? MathF.Max(0, ViewLength - ContentLength) / 2 : 0;
    float Before => Horizontal ? padding.Left : padding.Top;
    float After => Horizontal ? padding.Right : padding.Bottom;

    /// <param name="factor">Where to stand afterwards: 0 at the start, 1 at the end.</param>
    public void Reload(float factor = 0)
    {
        wantedFactor = Math.Clamp(factor, 0, 1);
        Load();
    }

    public void ReloadInPlace()
    {
        wantedFactor = float.NaN;
        Load();
    }

    public void RefreshActiveCells()
    {
        foreach (var cell in shown.ToArray()) cell.RefreshCellView();
    }

    public ListCell? GetCellAt(int dataIndex) => shown.Find(cell => cell.Place == dataIndex);

    /// <summary>A free cell of the template, or a new one; called by the source while it fills a row.</summary>
    public T TakeCell<T>(Template<T> template) where T : ListCell => (T)TakeCell((Template)template);

    /// <inheritdoc cref="TakeCell{T}(Template{T})"/>
    public ListCell TakeCell(Template template)
    {
        var identifier = template.Prototype.GetComponent<ListCell>()!.CellIdentifier is { Length: > 0 } own ? own : template.Name;
        if (free.TryGetValue(identifier, out var cells))
            while (cells.TryPop(out var found))
                if (found.Exists()) return Wake(found);
        var created = template.Instantiate(Content).GetComponent<ListCell>()!;
        created.CellIdentifier = identifier;
        created.IsPooled = true;
        CellCreated?.Invoke(created);
        return created;
    }

    /// <summary>Moves a row to a place in the view.</summary>
    /// <param name="viewShare">Where in the view: 0 start, 0.5 middle, 1 end.</param>
    /// <param name="cellShare">Which point of the row.</param>
    public void JumpTo(int dataIndex, float viewShare = 0.5f, float cellShare = 0.5f, float seconds = 0,
        Ease ease = Ease.QuadOut, Action? onDone = null)
    {
        jump?.Stop();
        Stop();
        if (ends.Length == 0)
        {
            onDone?.Invoke();
            return;
        }
        var index = Math.Clamp(dataIndex, 0, ends.Length - 1);
        var point = StartOf(index) + (ends[index] - StartOf(index)) * cellShare - ViewLength * viewShare;
        var target = Math.Clamp(point, 0, ScrollLength);
        if (seconds <= 0)
        {
            Position = target;
            onDone?.Invoke();
        }
        else jump = Engine.Tweens.Start(this, Position, target, seconds, value => Position = value, new TweenOptions(ease, OnDone: onDone));
    }

    /// <summary>Scrolls only as far as is needed. False when the row is seen already.</summary>
    public bool BringIntoView(int dataIndex, float seconds = 0.15f)
    {
        if (dataIndex < 0 || dataIndex >= ends.Length) return false;
        var start = StartOf(dataIndex);
        var end = ends[dataIndex];
        if (start >= Position - 0.5f && end <= Position + ViewLength + 0.5f) return false;
        JumpTo(dataIndex, start < Position ? 0 : 1, start < Position ? 0 : 1, seconds);
        return true;
    }

    protected internal override void OnUpdate()
    {
        if (!needsLoad) return;
        wantedFactor = source != null && !IsSeenFromStart(StartIndex)
            ? StartIndex / (float)Math.Max(1, source.GetNumberOfCells(this) - 1) : 0;
        Load();
    }

    bool IsSeenFromStart(int index)
    {
        var last = Math.Min(index, source!.GetNumberOfCells(this) - 1);
        var end = Before - spacing;
        for (var i = 0; i <= last && end <= ViewLength; i++) end += spacing + source.GetCellViewSize(this, i);
        return end <= ViewLength;
    }

    protected internal override void OnRectangleChanged()
    {
        for (var i = 0; CentersCells && i < shown.Count; i++) Settle(shown[i], shown[i].Place, i);
        ShowVisible();
    }

    protected override void OnScrolled() => ShowVisible();

    void Load()
    {
        if (source == null || Content == null) return;
        needsLoad = false;
        var (before, isFirst) = (Position, ends.Length == 0);
        Measure();
        LayContent();
        while (shown.Count > 0) PutAway(shown.Count - 1);
        WhenEmpty?.SetActive(ends.Length == 0);
        var target = KeepsPosition && !isFirst || float.IsNaN(wantedFactor) ? before : wantedFactor * ScrollLength;
        Position = Math.Clamp(target, 0, ScrollLength);
        ShowVisible();
    }

    void Measure()
    {
        var count = source!.GetNumberOfCells(this);
        if (ends.Length != count) ends = new float[count];
        var at = Before;
        for (var i = 0; i < count; i++)
        {
            ends[i] = at + source.GetCellViewSize(this, i);
            at = ends[i] + spacing;
        }
    }

    void LayContent()
    {
        var content = Content!;
        (content.AnchorMin, content.AnchorMax) = Horizontal
            ? (new Vector2(0, 0), new Vector2(0, 1)) : (new Vector2(0, 1), new Vector2(1, 1));
        content.SizeDelta = Horizontal ? new Vector2(ContentLength, 0) : new Vector2(0, ContentLength);
    }

    void ShowVisible()
    {
        if (source == null || Content == null || isFilling || ends.Length == 0) return;
        // What has been measured may be gone.
        if (needsLoad || source.GetNumberOfCells(this) < ends.Length) return;
        isFilling = true;
        try
        {
            var (first, last) = FindVisible();
            for (var i = shown.Count - 1; i >= 0; i--)
                if (shown[i].Place < first || shown[i].Place > last) PutAway(i);
            // A cell may change the list as it appears.
            for (var (index, at) = (first, 0); index <= last && !needsLoad; index++)
                if (at < shown.Count && shown[at].Place == index || Show(index, at)) at++;
        }
        finally
        {
            isFilling = false;
        }
    }

    (int First, int Last) FindVisible()
    {
        var position = Position;
        var first = Math.Clamp(IndexAt(position), 0, ends.Length - 1);
        var last = Math.Clamp(IndexAt(position + MathF.Max(0, ViewLength - 0.01f)), first, ends.Length - 1);
        return (first, last);
    }

    /// <summary>The first row that ends behind a point.</summary>
    int IndexAt(float point)
    {
        var found = Array.BinarySearch(ends, point);
        return found >= 0 ? found + 1 : ~found;
    }

    bool Show(int index, int at)
    {
        if (source!.GetCellView(this, index, at) is not { } cell) return false;
        Settle(cell, index, at);
        shown.Insert(at, cell);
        cell.DataIndex = index;
        cell.CellIndex = at;
        cell.IsShown = true;
        Report(cell);
        return true;
    }

    void Settle(ListCell cell, int index, int at)
    {
        cell.Place = index;
        var place = cell.Rectangle!;
        if (place.Parent != Content) place.SetParent(Content, keepWorldPlacement: false);
        cell.Object.SetActive(true);
        var start = StartOf(index) + Slack;
        var length = ends[index] - StartOf(index);
        if (Horizontal)
        {
            place.AnchorMin = new Vector2(0, 0);
            place.AnchorMax = new Vector2(0, 1);
            place.OffsetMin = new Vector2(start, padding.Bottom);
            place.OffsetMax = new Vector2(start + length, -padding.Top);
        }
        else
        {
            place.AnchorMin = new Vector2(0, 1);
            place.AnchorMax = new Vector2(1, 1);
            place.OffsetMin = new Vector2(padding.Left, -start - length);
            place.OffsetMax = new Vector2(-padding.Right, -start);
        }
        if (cell.IsPooled) place.SiblingIndex = at < shown.Count ? CellSiblingStart + at : int.MaxValue;
    }

    void PutAway(int at)
    {
        var cell = shown[at];
        shown.RemoveAt(at);
        if (!cell.Exists()) return;
        cell.IsShown = false;
        cell.Place = -1;
        Report(cell);
        cell.Object.SetActive(false);
        if (!cell.IsPooled) return;
        if (!free.TryGetValue(cell.CellIdentifier, out var cells)) free[cell.CellIdentifier] = cells = [];
        cells.Push(cell);
    }

    void Report(ListCell cell)
    {
        Lifecycle.RunHook(cell, static target => ((ListCell)target).OnVisibilityChanged());
        CellVisibilityChanged?.Invoke(cell);
    }

    void Clear()
    {
        while (shown.Count > 0) PutAway(shown.Count - 1);
        ends = [];
    }

    float StartOf(int index) => index == 0 ? Before : ends[index - 1] + spacing;

    float Along(Vector2 vector) => Horizontal ? vector.X : vector.Y;

    static ListCell Wake(ListCell cell)
    {
        cell.Object.SetActive(true);
        return cell;
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        if (ends.Length > 0) ReloadInPlace();
    }
}
