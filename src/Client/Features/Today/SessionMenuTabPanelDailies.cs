namespace Ostrevan.Client;

/// <summary>All that can still be done today.</summary>
public sealed class SessionMenuTabPanelDailies : SessionMenuTabPanel, IListSource
{
    TaskHandle reset;

    public required ListView Scroller { get; init; }
    public required Label DailyResetTimerLabel { get; init; }
    public required SceneObject DailyResetTimer { get; init; }

    public override SessionMenu.TabType TabType => SessionMenu.TabType.Dailies;

    List<DailiesTaskCellView.DisplayData> Dailies => ParentSessionMenu!.DailiesDataList;

    internal static SessionMenuTabPanelDailies Create()
    {
        var time = Kit.Note("", Palette.QuietInk);
        var list = Kit.List(whenEmpty: "[DAILIES_NONE]");
        var timer = Kit.Hourglass(time, onParchment: true);
        var panel = new SessionMenuTabPanelDailies { Scroller = list, DailyResetTimerLabel = time, DailyResetTimer = timer };
        var board = new HostedBoard(
            AssetAddressUtility.ConversationPortrait("Seneschal"),
            [
                Kit.Text("[DAILIES_HEADER]", FontSizes.Heading, Palette.Ink, bold: true),
                Kit.Row(0, timer, Kit.Spacer()).Tall(30),
            ], list.Object.Growing());
        _ = new SceneObject("Dailies", new RectTransform().Stretch()) { panel, board.Object };
        return panel;
    }

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete);
        Scroller.WhenEmpty!.GetComponentInChildren<Label>(includeInactive: true)!.SetLocalizedText(
            DailyActivities.TellNone(parent.NetMember!, "[DAILIES_NONE]"));
        Scroller.Source = this;
    }

    public override void Activate()
    {
        reset.Kill();
        reset = MecUtility.BeginUpdateCountdownLabel(
            DailyResetTimerLabel, GameVariables.GetNextDailyReset(NetMember!.LastResetDate), NetMember.GetDateOffset(),
            () => DailyResetTimerLabel.SetLocalizedText("[DAILY_RESETS_SOON]"), "[DAILY_RESETS_IN]");
        base.Activate();
    }

    public override void Deactivate()
    {
        reset.Kill();
        base.Deactivate();
    }

    public override void RefreshData()
    {
        base.RefreshData();
        DailyResetTimer.SetActive(Dailies.Count > 0 || DailyActivities.FindFirstLevel(NetMember!) == null);
        Scroller.ReloadInPlace();
    }

    public override void DailyDataUpdated() => Scroller.ReloadInPlace();

    public int GetNumberOfCells(ListView list) => Dailies.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => DailiesTaskCellView.RowHeight;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(DailiesTaskCellView.Row);
        row.DeepLinkCallback = ParentSessionMenu!.GoTo;
        row.SetData(Dailies[dataIndex]);
        return row;
    }
}
