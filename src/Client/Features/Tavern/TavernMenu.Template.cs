using System.Numerics;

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
        var group = new ToggleGroup();
        var tabs = new VyrnTabToggle?[(int)TavernTabType.Count];
        foreach (var (name, page) in pages)
        {
            var tab = tabs[page.TabIndex] = Kit.Tab(name, new VyrnTabToggle { ActivatedPanel = page, Group = group });
            (tab.Notification, tab.CollectionNotificationGroup) = (MenuNotificationIcon.OnCorner(tab), BuildParcel());
            tab.Object.Add(tab.CollectionNotificationGroup);
        }
        TavernMenu menu = null!;
        var bounties = Kit.Button("[TAVERN_BOUNTIES]", () => menu.Send(MenuMessages.ShowBounties));
        SceneObject[] buttons = [.. tabs.OfType<VyrnTabToggle>().Select(tab => tab.Object), bounties];
        var row = new SceneObject("Tabs", new RectTransform()) { group, new GridGroup { Spacing = new Vector2(Gap) }, buttons };
        menu = new TavernMenu
        {
            BountiesNotification = MenuNotificationIcon.OnCorner(bounties.Object), TabRow = row, TabButtons = tabs,
            MenuRoomRequest = (int)RoomType.Tavern, SystemBarMode = SystemBarModeType.Full, PrimaryMenu = true,
            HelpTutorialId = Tutorials.Id.FollowersBasics,
        };
        menu.InitialSelection = ((TavernTabPanelFollowers)pages[0].Page).CollectAllResourcesButton.Button!.Rectangle;
        var root = Kit.Menu(menu, [.. pages.Select(page => page.Page.Object), row]);
        root.Add(new TableLayout(isNarrow => PlaceTabs(row, pages.Length + 1, isNarrow)));
        return root;
    }

    /// <summary>Below the system bar: in the corner where the town has no building, or side by side in an upright window.</summary>
    static void PlaceTabs(SceneObject row, int count, bool isNarrow)
    {
        var grid = row.GetComponent<GridGroup>()!;
        var across = isNarrow ? count : 1;
        var width = isNarrow ? TableLayout.Width - 2 * TableLayout.Edge : TabWidth;
        grid.Columns = across;
        grid.CellSize = new Vector2((width + Gap) / across - Gap, TabHeight);
        row.At(TableLayout.Edge, GetTop(isNarrow), width, count / across * (TabHeight + Gap) - Gap);
    }

    /// <summary>Below the system bar.</summary>
    internal static float GetTop(bool isNarrow) => SystemBarLook.GetBottom(isNarrow) + 2 * Gap;

    /// <summary>Where the pages stand that are not the town: beside the tabs, or below them.</summary>
    internal static void PlacePage(SceneObject page, bool isNarrow)
    {
        var (left, top) = isNarrow
            ? (TableLayout.Edge, GetTop(isNarrow) + TabHeight + 2 * Gap)
            : (TableLayout.Edge + TabWidth + 2 * Gap, GetTop(isNarrow));
        page.At(left, top, TableLayout.Width - left - TableLayout.Edge, TableLayout.Height - top - Gap - TableLayout.Edge);
    }

    static SceneObject BuildParcel()
    {
        var parcel = Kit.Icon("SA_MenuIcons[gift]", 36).Object.Placed(new(0, 1), new(-12, 12));
        parcel.GetComponent<LayoutElement>()!.IgnoresLayout = true;
        parcel.SetActive(false);
        return parcel;
    }
}
