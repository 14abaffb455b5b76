namespace Ostrevan.Client;

/// <summary>The frames that the player owns, three to a row; a press puts one round the portrait.</summary>
public sealed class PortraitFrameCustomizationPanel : VyrnBehaviour, IListSource
{
    const int FramesPerRow = 3;

    int[][] rows = [];
    HeroProfileMenu parentMenu = null!;

    public required ListView Scroller { get; init; }

    public static PortraitFrameCustomizationPanel Create()
    {
        var panel = new PortraitFrameCustomizationPanel { Scroller = Kit.List() };
        panel.Scroller.Object.Add(panel);
        panel.Scroller.CellCreated += cell => ((PortraitFrameRowCellView)cell).SelectFrameAction = panel.SelectPortraitFrame;
        return panel;
    }

    public void LoadData(HeroProfileMenu menu)
    {
        parentMenu = menu;
        rows = [.. Enumerable.Range(0, GameVariables.Inst.PortraitFrameCount)
            .Where(menu.NetMember!.PortraitFramesOwned.IsSet).Chunk(FramesPerRow)];
        if (Scroller.Source == null) Scroller.Source = this;
        else Scroller.ReloadInPlace();
    }

    public void SelectPortraitFrame(int frameIndex) => parentMenu.ChangePortraitFrame(frameIndex);

    public int GetNumberOfCells(ListView list) => rows.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => PortraitFrameRowCellView.Height;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(PortraitFrameRowCellView.Template);
        row.SetData(rows[dataIndex], parentMenu.NetMember!.PortraitFrameIndex);
        return row;
    }
}
