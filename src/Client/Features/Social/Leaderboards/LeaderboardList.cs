namespace Ostrevan.Client;

/// <summary>A ranking, with what each place wins.</summary>
public sealed class LeaderboardList : RequestListener, IListSource
{
    public IReadOnlyList<Data> Entries { get; private set; } = [];

    public ListView? Scroller { get; init; }
    public Template<LeaderboardListEntry> EntryPrefab { get; init; } = LeaderboardListEntry.Template;
    /// <summary>The sprite beside the values; empty for none.</summary>
    public string ValueIconAddress { get; init; } = "";
    /// <summary>The key around values; empty for plain numbers.</summary>
    public string ValueLocalizationCode { get; init; } = "";
    /// <summary>Where the popup of a pressed row stands.</summary>
    public bool UseLeftSideTooltip { get; init; }

    public bool Initialised { get; private set; }
    public VyrnMenu? ParentMenu { get; private set; }

    /// <param name="EntryHighlighted">As the player's own is.</param>
    /// <param name="Rewards">What this place wins.</param>
    public sealed record Data(ILeaderboardEntry EntryData, ResourceChange[]? Rewards = null, bool EntryHighlighted = false);

    public static LeaderboardList Create(string valueIconAddress = "", string valueLocalizationCode = "")
    {
        var list = new LeaderboardList
        {
            Scroller = Kit.List(whenEmpty: "[NO_LEADERBOARD_ENTRIES]"), ValueIconAddress = valueIconAddress,
            ValueLocalizationCode = valueLocalizationCode,
        };
        list.Scroller.Object.Growing().Add(list);
        return list;
    }

    public void SetData(IReadOnlyList<Data> entryData, VyrnMenu? parentMenu)
    {
        Entries = entryData;
        ParentMenu = parentMenu;
        if (Initialised) Scroller?.Reload();
        else if (Scroller.Exists()) Scroller.Source = this;
        Initialised = true;
    }

    /// <summary>Whoever is blocked loses the name at once.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.BlockMember, Requests.UnblockMember)) Scroller?.ReloadInPlace();
    }

    /// <summary>Where the list stands when it is first shown.</summary>
    public void SetInitialDataIndex(int dataIndex)
    {
        if (Scroller.Exists()) Scroller.StartIndex = dataIndex;
    }

    public void JumpToIndex(int dataIndex, Ease ease = Ease.QuadOut, float seconds = 0.15f) =>
        Scroller?.JumpTo(dataIndex, viewShare: 0, cellShare: 0, seconds, ease);

    public int GetNumberOfCells(ListView list) => Entries.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => (EntryPrefab.Prototype.Transform as RectTransform)?.Height ?? 0;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(EntryPrefab);
        if (dataIndex >= Entries.Count) return row;
        row.SetData(Entries[dataIndex], ParentMenu, ValueLocalizationCode, UseLeftSideTooltip);
        row.SetHighlighted(Entries[dataIndex].EntryHighlighted);
        row.SetValueIconAddress(ValueIconAddress == "" ? "" : AssetAddressUtility.SpriteAtlasIcon(ValueIconAddress));
        return row;
    }
}
