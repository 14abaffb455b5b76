namespace Ostrevan.Client;

/// <summary>Shows what was said in a room. Who reads the latest sees the next come in; who reads further up is left in peace.</summary>
public sealed class ChatLogView : VyrnBehaviour, IListSource
{
    const float SecondsBetweenAges = 5;

    static readonly ChatLog empty = new();

    /// <summary>By the type of the row.</summary>
    static readonly Template[] rowTemplates =
    [
        new Template<ChatLogEntryUser>("ChatUser", static () => new ChatLogEntryUser()),
        new Template<ChatLogEntryMessage>("ChatMessage", static () => new ChatLogEntryMessage()),
        new Template<ChatLogEntry>("ChatBreak", ChatLogEntry.CreateGap),
        new Template<ChatLogEntrySystemMessage>("ChatSystemMessage", static () => new ChatLogEntrySystemMessage()),
    ];

    readonly Label textSizer = Kit.Text("");
    ChatLog log = empty;
    bool isAtEnd = true;

    public required ListView Scroller { get; init; }
    public Func<long>? GetDate { get; set; }
    public Action<ChatMessageInfo>? MessageSelected { get; set; }

    public float FontSize
    {
        get => textSizer.FontSize;
        set
        {
            textSizer.FontSize = value;
            Reload(isAtEnd);
        }
    }

    long Now => GetDate?.Invoke() ?? 0;

    /// <param name="wanted">None for a room that the player is not in.</param>
    public void Show(ChatLog? wanted)
    {
        log = wanted ?? empty;
        Reload(showsEnd: true);
    }

    /// <summary>The log has grown.</summary>
    public void Refresh(bool showsEnd) => Reload(showsEnd || isAtEnd);

    public int GetNumberOfCells(ListView list) => log.Rows.Count;

    public float GetCellViewSize(ListView list, int dataIndex)
    {
        var row = log.Rows[dataIndex];
        var height = ((RectTransform)rowTemplates[(int)row.Type].Prototype.Transform).SizeDelta.Y;
        return row.Type == ChatLogDataType.Message ? height + GetTextHeight(row) : height;
    }

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = log.Rows[dataIndex];
        var cell = (ChatLogEntry)list.TakeCell(rowTemplates[(int)row.Type]);
        cell.SetData(row, Now, FontSize, MessageSelected);
        return cell;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Scroller.Scrolled += () => isAtEnd = Scroller.Position >= Scroller.ScrollLength - 1;
        Engine.Tasks.Start(ShowAgesAsync(), under: Object);
    }

    /// <summary>What was said just now grows older, also while nobody answers.</summary>
    IEnumerator<Wait> ShowAgesAsync()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenAges);
            foreach (var author in Scroller.ActiveCells.OfType<ChatLogEntryUser>()) author.ShowAge(Now);
        }
    }

    protected override void OnRectangleChanged()
    {
        if (log.MeasuredFor != Measure) Reload(isAtEnd);
        else if (isAtEnd) Scroller.Position = Scroller.ScrollLength;
    }

    float GetTextHeight(ChatLogData row)
    {
        if (row.CachedTextHeight >= 0) return row.CachedTextHeight;
        textSizer.Text = row.Data!.Body;
        return row.CachedTextHeight = textSizer.Measure(ChatLogEntryMessage.GetTextWidth(Measure.Width)).Y;
    }

    /// <summary>What the height of a text depends on.</summary>
    (float Width, float FontSize) Measure => (Scroller.Rectangle!.Width, FontSize);

    /// <summary>Waits for a place to stand in: in one without width every letter would be a line.</summary>
    void Reload(bool showsEnd)
    {
        isAtEnd |= showsEnd;
        if (Measure.Width < 1) return;
        log.MeasureFor(Measure);
        if (Scroller.Source == null) Scroller.Source = this;
        if (showsEnd) Scroller.Reload(1);
        else Scroller.ReloadInPlace();
    }
}
