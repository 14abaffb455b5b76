using System.Numerics;

namespace Ostrevan.Client;

/// <summary>All there is to know about something that the player owns, beside what was pressed. A click outside closes it.</summary>
public sealed class CollectableDetailsTooltipMenu : VyrnMenu
{
    const float Width = 860;

    Vector2 panelPosition, pivotOffset;
    PanelCollectableData? shownPanel;

    public required SceneObject TooltipPanelGroup { get; init; }
    public required PanelItemData ItemPanel { get; init; }
    public required PanelMinionData MinionPanel { get; init; }
    public required PanelSpellData SpellPanel { get; init; }
    public required RectTransform ToolTipSafeArea { get; init; }

    PanelCollectableData[] Panels => [ItemPanel, MinionPanel, SpellPanel];

    [Template(AssetAddressConstants.Menu_CollectableDetailsTooltip)]
    static SceneObject Build()
    {
        var place = new RectTransform { Pivot = Vector2.Zero, SizeDelta = new Vector2(Width, 0) };
        var item = PanelItemData.Create(PanelParts.Floating);
        var minion = PanelMinionData.Create(PanelParts.Floating);
        var spell = PanelSpellData.Create(PanelParts.Floating);
        return TooltipMenu.BuildAround(
            new SceneObject("Panels", place)
            {
                new VerticalGroup(), new ContentFitter { Height = FitMode.Preferred }, item.Object, minion.Object, spell.Object,
            },
            (panel, area) => new CollectableDetailsTooltipMenu
            {
                TooltipPanelGroup = panel, ToolTipSafeArea = area, ItemPanel = item, MinionPanel = minion, SpellPanel = spell,
            });
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(default, member.GetItem(Samples.WornItem(member))!, Anchor.MiddleCenter);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        (panelPosition, pivotOffset) = (data.PanelPosition, ClientConstants.UI.GetPivotVectorForAnchor(data.TooltipAnchor));
        var shown = data.Collectable.CreateLoadoutProgress(NetMember!.GetActiveHero()!.Level);
        var panel = shown.IsGear() ? ItemPanel : shown.IsSpell() ? SpellPanel : (PanelCollectableData)MinionPanel;
        foreach (var other in Panels) other.Object.SetActive(other == panel);
        panel.Init(this, NetMember);
        panel.SetData(shown, NetMember.GetActiveHeroStatsWith(shown), autoHideIfNull: true);
        panel.IsHovered = true;
        shownPanel = panel;
        base.LoadData(menuData);
    }

    public override void OnEnter() =>
        TooltipMenu.Appear(this, ToolTipSafeArea, (RectTransform)TooltipPanelGroup.Transform, panelPosition, pivotOffset);

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == ControllerEvent_BumperLeft) shownPanel?.CycleDisplayLeft();
        if (message == ControllerEvent_BumperRight) shownPanel?.CycleDisplayRight();
        return base.OnControllerEvent(message, data);
    }

    /// <param name="panelPosition">In the space of the menu system that shows it.</param>
    /// <param name="tooltipAnchor">The point of the panel that stands there.</param>
    public sealed class InitData(Vector2 panelPosition, ICollectable collectable, Anchor tooltipAnchor) : MenuData
    {
        public Vector2 PanelPosition { get; } = panelPosition;
        public ICollectable Collectable { get; } = collectable;
        public Anchor TooltipAnchor { get; } = tooltipAnchor;
    }
}
