namespace Ostrevan.Client;

public sealed partial class KingdomMenu
{
    [Template(AssetAddressConstants.Menu_Kingdom)]
    static SceneObject Build()
    {
        KingdomMenu menu = null!;
        var overview = KingdomMenuTabOverview.Create(() => menu);
        menu = new KingdomMenu { SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Social };
        menu.InitialSelection = overview.Boss.Button.Rectangle;
        return StateTabs.Build(menu, (int)TabType.Count,
            ("[KINGDOM_TAB_TABLE]", overview), ("[KINGDOM_TAB_GUESTS]", KingdomMenuTabRoster.Create(() => menu)),
            ("[KINGDOM_TAB_WALL]", KingdomMenuTabDefense.Create(() => menu)),
            ("[KINGDOM_TAB_TREASURY]", KingdomMenuTabTreasury.Create(() => menu)),
            ("[KINGDOM_TAB_BAZAAR]", KingdomMenuTabBazaar.Create(() => menu)));
    }
}
