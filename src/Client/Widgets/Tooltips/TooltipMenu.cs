using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Explains what was pressed, beside it and inside the window. A click anywhere closes it.</summary>
public partial class TooltipMenu : VyrnMenu
{
    const float FadeInTime = 0.1f;

    Vector2 panelPosition, pivotOffset;

    public required HelpTooltip ToolTipPanel { get; init; }
    public required RectTransform ToolTipSafeArea { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData?.As<InitData>() ?? throw new InvalidOperationException("No init data!");
        panelPosition = new Vector2(data.PanelPosition.X, data.PanelPosition.Y);
        pivotOffset = ClientConstants.UI.GetPivotVectorForAnchor(data.AnchorPoint);
        if (data.UserData != null) ToolTipPanel.SetUserData(data.UserData);
        ToolTipPanel.Init(data.Describe(), OnDataLoaded);
        if (data.IconTargetAddress != "") ToolTipPanel.SetTargetIcon(data.IconTargetAddress);
    }

    /// <summary>The panel has its size, and so its place, a frame after its texts.</summary>
    public override void OnEnter()
    {
        RootCanvasGroup?.SetAlpha(0);
        EnterBusyRef++;
        MecUtility.DoActionAfterCertainAmountOfFrames(this, 1, () =>
        {
            PlaceInside(ToolTipSafeArea, (RectTransform)ToolTipPanel.Transform, panelPosition, pivotOffset);
            RootCanvasGroup?.BeginFadeInByRate(FadeInTime);
            RemoveEnterBusyRef();
        });
    }

    public override void CloseMenu()
    {
        if (Owner is { CurrentMenus.Count: <= 1 }) Send(MenuMessages.RefreshStoreLogo, true);
        base.CloseMenu();
    }

    /// <summary>Puts one of nine points of a panel on a place, or as near as the safe area allows.</summary>
    internal static void PlaceInside(RectTransform safeArea, RectTransform panel, Vector2 place, Vector2 pointOfPanel)
    {
        var corner = place - panel.Size * (panel.Pivot + pointOfPanel);
        var lowest = new Vector2(safeArea.LocalPosition.X, safeArea.LocalPosition.Y) + safeArea.Rect.Min;
        var highest = lowest + safeArea.Size - panel.Size;
        panel.AnchoredPosition = new Vector2(Fit(corner.X, lowest.X, highest.X), Fit(corner.Y, lowest.Y, highest.Y));
    }

    static float Fit(float value, float low, float high) => value < low ? low : MathF.Min(value, high);

    /// <summary>Where something stands, as tooltips want to know it.</summary>
    public static Vector3 PositionOf(Transform thing, MenuSystem system) => system.Transform.ToLocal(thing.Position);
}
