using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class SeasonMenu
{
    const float TabsGap = 14, ClothTop = 116, ClothHem = 26;

    /// <summary>Where the pages begin.</summary>
    internal static float GetTop(bool isNarrow) => SystemBarLook.GetBottom(isNarrow) + TabsGap + TableKit.StateTabHeight + 2 * TabsGap;

    [Template(AssetAddressConstants.Menu_Season)]
    static SceneObject Build() => Build(new SeasonMenu());

    [Template(AssetAddressConstants.Menu_SeasonArchive)]
    static SceneObject BuildArchive() => Build(new SeasonMenu());

    static SceneObject Build(SeasonMenu menu)
    {
        (menu.SystemBarMode, menu.MenuRoomRequest, menu.InitialTabIndex) =
            (SystemBarModeType.Full, (int)RoomType.Season, (int)TabType.StoryQuest);
        var story = SeasonMenuTabPanelStoryQuest.Create(() => menu);
        menu.InitialSelection = story.StoryBattleDetails.ActionButton.Button!.Rectangle;
        (string Name, SeasonMenuTabPanel Page)[] pages =
        [
            ("[STORY]", story), ("[SEASON_TAB_BATTLES]", SeasonMenuTabPanelBattles.Create()),
            ("[SEASON_TAB_GOALS]", SeasonMenuTabPanelGoals.Create()),
            ("[SEASON_TAB_WARDROBE]", SeasonMenuTabPanelRewards.Create()), ("[SEASON_TAB_DINNER]", SeasonMenuTabPanelSeasonPass.Create()),
        ];
        var group = new ToggleGroup();
        menu.TabButtons = new VyrnTabToggle?[(int)TabType.Count];
        foreach (var (name, page) in pages)
        {
            var tab = Kit.StateTab(new VyrnTabToggle { ActivatedPanel = page }, group, Kit.Text(name, bold: true), page.StateLabel);
            tab.Notification = MenuNotificationIcon.OnCorner(tab);
            menu.TabButtons[page.TabIndex] = tab;
        }
        var tabs = Kit.Row(10, [.. pages.Select(page => menu.TabButtons[page.Page.TabIndex]!.Object)]);
        tabs.Add(group);
        var root = Kit.Menu(menu, [.. pages.Select(page => page.Page.Object), tabs]);
        root.Add(new TableLayout(isNarrow => tabs.At(
            TableLayout.Edge, SystemBarLook.GetBottom(isNarrow) + TabsGap, TableLayout.Width - 2 * TableLayout.Edge,
                TableKit.StateTabHeight)));
        return root;
    }

    internal static T Page<T>(T panel, params SceneObject[] parts) where T : SeasonMenuTabPanel
    {
        _ = new SceneObject(panel.GetType().Name, new RectTransform().Stretch()) { panel, parts };
        return panel;
    }

    /// <summary>The Duchess's cloth: seen from above, then hanging down as far as there is room.</summary>
    internal static SceneObject BuildCloth()
    {
        var cloth = Kit.Box("Cloth");
        cloth.Add(Kit.Thing("cloth_front", keepsAspect: false).Within(Vector2.Zero, Vector2.One));
        foreach (var (part, edge, height) in new[] { ("cloth_top", 1, ClothTop), ("cloth_hem", 0, ClothHem) })
        {
            var strip = Kit.Thing(part, keepsAspect: false);
            cloth.Add(strip);
            var place = (RectTransform)strip.Transform;
            (place.AnchorMin, place.AnchorMax, place.Pivot, place.SizeDelta) =
                (new Vector2(0, edge), new Vector2(1, edge), new Vector2(0.5f, edge), new Vector2(0, height));
        }
        return cloth;
    }
}
