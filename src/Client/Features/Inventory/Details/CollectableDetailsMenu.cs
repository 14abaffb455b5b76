using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows one collectable over another screen, which may offer to take it.</summary>
public sealed class CollectableDetailsMenu : VyrnMenu
{
    ICollectable? collectable;
    Action<ICollectable>? onAction;

    public required PanelCollectableData DetailsPanel { get; init; }
    public required SceneObject DetailsPanelFooterGroup { get; init; }

    [Template("Tavern/PF_Menu_CollectableDetailsGear")]
    static SceneObject BuildForGear() => Build(PanelItemData.Create);

    [Template("Tavern/PF_Menu_CollectableDetailsSpell")]
    static SceneObject BuildForSpell() => Build(PanelSpellData.Create);

    [Template("Tavern/PF_Menu_CollectableDetailsMinion")]
    static SceneObject BuildForMinion() => Build(PanelMinionData.Create);

    [Sample]
    static MenuData Sample(Member member, CollectableDetailsMenu menu) =>
        new InitData(Samples.Spare(member, menu.DetailsPanel), _ => { }, default);

    static SceneObject Build(Func<PanelParts, Action?, PanelCollectableData> create)
    {
        CollectableDetailsMenu menu = null!;
        menu = new CollectableDetailsMenu
        {
            DetailsPanel = create(PanelParts.Floating, () => menu.OnCloseButton()),
            DetailsPanelFooterGroup = Kit.Row(Kit.CallToAction("[CHOOSE_HEADER]", () => menu.ButtonAction())),
            MenuReplaceType = ReplaceType.PopOver,
        };
        menu.DetailsPanel.Object.Add(menu.DetailsPanelFooterGroup);
        return Kit.Menu(menu, MenuBlocker.Build(), PanelFrame.Build(menu.DetailsPanel));
    }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        (collectable, onAction) = (data.Collectable, data.OnAction);
        DetailsPanel.Rectangle!.AnchoredPosition = new Vector2(data.PanelPosition.X, data.PanelPosition.Y);
        DetailsPanel.Init(this, NetMember!);
        DetailsPanel.SetData(collectable, NetMember!.GetActiveHeroStatsWith(collectable), autoHideIfNull: true);
        DetailsPanelFooterGroup.SetActive(onAction != null);
        base.LoadData(menuData);
    }

    public void ButtonAction()
    {
        onAction?.Invoke(collectable!);
        CloseMenu();
    }

    /// <param name="onAction">Takes the collectable; without it the menu only shows.</param>
    /// <param name="panelPosition">From the middle of the window.</param>
    public sealed class InitData(ICollectable collectable, Action<ICollectable>? onAction, Vector3 panelPosition) : MenuData
    {
        public ICollectable Collectable { get; } = collectable;
        public Action<ICollectable>? OnAction { get; } = onAction;
        public Vector3 PanelPosition { get; } = panelPosition;
    }
}
