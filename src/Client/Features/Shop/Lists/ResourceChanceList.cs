namespace Ostrevan.Client;

/// <summary>Goes through what a random reward may turn out to be: an entry that is a pool itself opens, and one can go back.</summary>
public sealed class ResourceChanceList : VyrnBehaviour
{
    readonly Stack<(IPossibleResourceChangeList Pool, float GroupWeight)> opened = [];
    readonly Stack<float> positions = [];
    IReadOnlyList<ResourceChange> baseChanges = [];
    TaskHandle update;
    /// <summary>What can still be seen, and pressed, is no longer what is open.</summary>
    bool isLeaving;
    readonly SecondClick secondClick = new();

    public required ResourceList ResourcesList { get; init; }
    /// <summary>Tells which pool is open.</summary>
    public required SceneObject ParentGroup { get; init; }
    public required SimpleListItem ParentGroupItem { get; init; }
    public required SceneObject BackButton { get; init; }
    public required CanvasGroupController RewardsGroupCanvasController { get; init; }
    public float RewardsFadeOutDuration { get; init; } = 0.125f;
    public float RewardsFadeInDuration { get; init; } = 0.125f;

    /// <summary>There is no level above a single pool.</summary>
    public bool HasSingleBaseResource { get; private set; }
    public bool CanGoBack => opened.Count > (HasSingleBaseResource ? 1 : 0);

    public void Initialise(Action? callback, ShopColorScheme listColorScheme)
    {
        ResourcesList.ListColorScheme = listColorScheme;
        ParentGroupItem.SetColorScheme(listColorScheme);
        ResourcesList.OnEntrySelected ??= ButtonOnEntrySelected;
        ResourcesList.BeginInitialise(callback);
    }

    public void SetData(IReadOnlyList<ResourceChange> changes)
    {
        opened.Clear();
        positions.Clear();
        baseChanges = changes;
        HasSingleBaseResource = changes is [IPossibleResourceChangeList];
        ParentGroup.SetActive(HasSingleBaseResource);
        if (HasSingleBaseResource) Open(0);
        else ShowTop(0);
    }

    /// <summary>The second half of a double click doesn't mean what the first one has opened.</summary>
    public void ButtonOnEntrySelected(int dataIndex)
    {
        if (isLeaving || secondClick.MayCome) return;
        Open(dataIndex);
        if (isLeaving) secondClick.Expect();
    }

    void Open(int dataIndex)
    {
        var change = baseChanges.ElementAtOrDefault(dataIndex);
        var groupWeight = 1f;
        if (opened.TryPeek(out var top))
        {
            var possible = top.Pool.PossibleChanges;
            if (dataIndex < 0 || dataIndex >= possible.Count)
                throw new ArgumentOutOfRangeException(
                    nameof(dataIndex), $"Data Index {dataIndex} is out of range of our selected resource change list {possible.Count}!");
            (change, groupWeight) = (possible[dataIndex].Data,
                top.GroupWeight * possible.GetPercentage(possible[dataIndex]) / 100);
        }
        if (change is not IPossibleResourceChangeList pool)
        {
            ResourcesList.GetCellViewAtDataIndex(dataIndex)?.ShowTooltip();
            return;
        }
        positions.Push(ResourcesList.NormalizedScrollPosition);
        opened.Push((pool, groupWeight));
        ShowTop(0);
    }

    public void ButtonBack()
    {
        if (!CanGoBack) return;
        opened.Pop();
        ShowTop(positions.Pop());
    }

    void ShowTop(float position)
    {
        isLeaving = true;
        update = Engine.Tasks.StartSingle(ShowTopAsync(position), update, under: Object);
    }

    IEnumerator<Wait> ShowTopAsync(float position)
    {
        yield return Wait.For(RewardsGroupCanvasController.BeginFadeOutByRate(RewardsFadeOutDuration));
        var isOpen = opened.TryPeek(out var top);
        ParentGroup.SetActive(isOpen);
        if (isOpen)
        {
            ResourcesList.SetResource(top.Pool, position, groupWeight: top.GroupWeight, delay: 0);
            BackButton.SetActive(CanGoBack);
            ParentGroupItem.SetData(top.Pool.DisplayChange, top.GroupWeight * 100);
        }
        else ResourcesList.SetResources(baseChanges, resetScrollPosition: position);
        isLeaving = false;
        yield return Wait.For(RewardsGroupCanvasController.BeginFadeInByRate(RewardsFadeInDuration));
    }
}
