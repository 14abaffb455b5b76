using System.Numerics;

namespace Ostrevan.Client;

/// <summary>All that can still be done today.</summary>
public sealed class SessionMenuTabPanelDailies : SessionMenuTabPanel, IListSource
{
    const float CardWidth = 560, CardHeight = 190, PortraitRatio = 0.75f, UprightHost = 300, Overlap = 20;

    TaskHandle reset;

    public required ListView Scroller { get; init; }
    public required Label DailyResetTimerLabel { get; init; }

    public override SessionMenu.TabType TabType => SessionMenu.TabType.Dailies;

    List<DailiesTaskCellView.DisplayData> Dailies => ParentSessionMenu!.DailiesDataList;

    internal static SessionMenuTabPanelDailies Create()
    {
        var (time, list) = (Kit.Note("", Palette.QuietInk), Kit.List(whenEmpty: "[DAILIES_NONE]"));
        var panel = new SessionMenuTabPanelDailies { Scroller = list, DailyResetTimerLabel = time };
        var (picture, board) = (new Image { KeepsAspect = true, RaycastTarget = false }, Kit.Panel(list.Object.Growing()));
        var portrait = new TWImage { Image = picture };
        var host = new SceneObject("Host", new RectTransform()) { portrait, Kit.Stretched(picture) };
        portrait.SetImageAddress(AssetAddressUtility.ConversationPortrait("Seneschal"));
        var card = Kit.Parchment(Kit.Text("[DAILIES_HEADER]", FontSizes.Heading, Palette.Ink, bold: true),
            Kit.Row(0, Kit.Hourglass(time, onParchment: true), Kit.Spacer()).Tall(30));
        _ = new SceneObject("Dailies", new RectTransform().Stretch())
        {
            panel, host, card, board, new SessionLayout((isNarrow, width, height) =>
            {
                var (side, top) = isNarrow ? (width, UprightHost) : (CardWidth, height - CardHeight);
                var figure = isNarrow ? new Vector2(UprightHost / PortraitRatio, UprightHost) : new(side, side * PortraitRatio);
                host.At(0, top - figure.Y + (isNarrow ? 0 : Overlap), figure.X, figure.Y);
                if (isNarrow) card.At(figure.X, top - CardHeight - SessionLayout.Gap, width - figure.X, CardHeight);
                else card.At(0, top, side, CardHeight);
                var left = isNarrow ? 0 : side + SessionLayout.Gap;
                board.At(left, isNarrow ? top : 0, width - left, isNarrow ? height - top : height);
            }),
        };
        return panel;
    }

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete);
        Scroller.Source = this;
    }

    public override void Activate()
    {
        reset.Kill();
        reset = MecUtility.BeginUpdateCountdownLabel(
            DailyResetTimerLabel, GameVariables.GetNextDailyReset(NetMember!.GetDate()), NetMember.GetDateOffset(),
            () => DailyResetTimerLabel.SetLocalizedText("[DAILY_RESETS_SOON]"), "[DAILY_RESETS_IN]");
        base.Activate();
    }

    public override void Deactivate()
    {
        reset.Kill();
        base.Deactivate();
    }

    public override void DailyDataUpdated() => Scroller.RefreshActiveCells();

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
