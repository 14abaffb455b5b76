namespace Ostrevan.Client;

/// <summary>A menu with a list of bounties, one card each.</summary>
public abstract class BountyListMenu : VyrnMenu, IListSource
{
    public required ListView Scroller { get; init; }
    public required ToggleGroup ButtonsGroup { get; init; }
    public AssetReference GoalListItemReference { get; init; } = PanelTaskData.Address;

    public Template? PanelTaskDataPrefab { get; private set; }
    /// <summary>-1 while none is chosen.</summary>
    public int SelectedTaskIndex { get; protected set; } = -1;

    public override bool AwaitsNewDay => true;

    protected ClientRoom_Tavern? Room => Owner?.GetCurrentRoomController<TavernRoomController>()?.TavernRoom;

    public override void LoadData(MenuData? menuData)
    {
        BeginLoadAssetReference(GoalListItemReference, template => PanelTaskDataPrefab = template);
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () =>
        {
            Scroller.CellCreated += cell => Bind((PanelTaskData)cell);
            Scroller.CellVisibilityChanged += ShowCell;
            Scroller.Source = this;
            OnDataLoaded();
        });
    }

    public abstract int GetNumberOfCells(ListView list);
    public float GetCellViewSize(ListView list, int dataIndex) => PanelTaskData.GetLength(list);
    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex) => list.TakeCell(PanelTaskDataPrefab!);

    protected virtual void Bind(PanelTaskData card)
    {
        card.ItemToggle.Group = ButtonsGroup;
        card.GetIsSelected = index => index == SelectedTaskIndex;
        card.GetRewards = task => Room?.GetRewards(task) ?? [];
    }

    protected abstract void Fill(PanelTaskData card);

    /// <summary>Asks before a bounty ends that nobody has finished.</summary>
    /// <param name="price">What it costs besides, if anything.</param>
    protected void AskToEnd(string taskId, string riskyText, Action onConfirmed, string price = "")
    {
        var question = HoldInput(mayLast: true);
        var loss = LocalizationManager.GetText("[ABANDON_DAILY_BOUNTY_CONFIRM]", TaskData.GetTaskName(taskId).Localize());
        MessageDialog.ShowRiskyQuestion("[ARE_YOU_SURE_HEADER]", $"{loss}\n{price}".TrimEnd(), "[CANCEL_HEADER]", riskyText, answer =>
        {
            question.Dispose();
            // A new day may have come meanwhile, with other bounties.
            if (answer == MessageDialog.Result.Accept && this.Exists()) onConfirmed();
        });
    }

    void ShowCell(ListCell cell)
    {
        if (!cell.IsShown) return;
        Fill((PanelTaskData)cell);
        cell.RefreshCellView();
    }
}
