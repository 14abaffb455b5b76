namespace Ostrevan.Client;

public sealed partial class TavernMenu
{
    const float TabWidth = 220, TabHeight = 54, Gap = 6;

    [Template(AssetAddressConstants.Menu_Tavern)]
    static SceneObject Build()
    {
        (string Name, TavernTabPanel Page)[] pages =
        [
            ("[TAVERN_FOLLOWERS]", TavernTabPanelFollowers.Create()), ("[TAVERN_MINIONVAULT]", TavernTabPanelMinionVault.Create()),
            ("[TAVERN_GOALS]", TavernTabPanelGoals.Create()),
            ("[TAVERN_MINIONMISSIONS]", TavernTabPanelMinionMissions.Create()),
        ];
        var (group, tabs) = (new ToggleGroup(), new VyrnTabToggle?[(int)TavernTabType.Count]);
        foreach (var (name, page) in pages)
        {
            var tab = tabs[page.TabIndex] = Kit.Tab(name, new VyrnTabToggle { ActivatedPanel = page, Group = group });
            (tab.Notification, tab.CollectionNotificationGroup) = (MenuNotificationIcon.OnCorner(tab), BuildParcel());
            tab.Object.Add(tab.CollectionNotificationGroup);
        }
        TavernMenu menu = null!;
        var bounties = Kit.Button("[TAVERN_BOUNTIES]", () => menu.Send(MenuMessages.ShowBounties));
        SceneObject[] buttons = [.. tabs.OfType<VyrnTabToggle>().Select(tab => tab.Object), bounties];
        var row = Kit.Column(Gap, [.. buttons.Select(button => button.Tall(TabHeight))]);
        row.Add(group);
        menu = new TavernMenu
        {
            BountiesNotification = MenuNotificationIcon.OnCorner(bounties.Object), TabRow = row, TabButtons = tabs,
            MenuRoomRequest = (int)RoomType.Tavern, SystemBarMode = SystemBarModeType.Full, PrimaryMenu = true,
        };
        menu.InitialSelection = ((TavernTabPanelFollowers)pages[0].Page).CollectAllResourcesButton.Button!.Rectangle;
        var root = Kit.Menu(menu, [.. pages.Select(page => page.Page.Object), row]);
        root.Add(new TableLayout(isNarrow => PlaceTabs(row, pages.Length + 1, isNarrow)));
        return root;
    }

    /// <summary>In the corner where the town has no building.</summary>
    static void PlaceTabs(SceneObject row, int count, bool isNarrow)
    {
        var height = count * (TabHeight + Gap) - Gap;
        row.At(TableLayout.Edge, isNarrow ? TableLayout.Height - height - TableLayout.Edge : GetTop(isNarrow), TabWidth, height);
    }

    /// <summary>Below the system bar.</summary>
    internal static float GetTop(bool isNarrow) => SystemBarLook.GetBottom(isNarrow) + 2 * Gap;

    /// <summary>Where the pages stand that are not the town: beside the tabs, or above them.</summary>
    internal static void PlacePage(SceneObject page, bool isNarrow)
    {
        var (left, tabs) = isNarrow
            ? (TableLayout.Edge, ((int)TavernTabType.Count + 1) * (TabHeight + Gap) + TableLayout.Edge)
            : (TableLayout.Edge + TabWidth + 2 * Gap, 0);
        page.At(left, GetTop(isNarrow), TableLayout.Width - left - TableLayout.Edge,
            TableLayout.Height - GetTop(isNarrow) - Gap - Math.Max(tabs, TableLayout.Edge));
    }

    static SceneObject BuildParcel()
    {
        var parcel = Kit.Icon("SA_MenuIcons[gift]", 36).Object.Placed(new(0, 1), new(-12, 12));
        parcel.GetComponent<LayoutElement>()!.IgnoresLayout = true;
        parcel.SetActive(false);
        return parcel;
    }
}
