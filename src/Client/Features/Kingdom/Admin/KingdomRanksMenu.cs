namespace Ostrevan.Client;

/// <summary>Who may do what in the kingdom.</summary>
public sealed class KingdomRanksMenu : VyrnMenu
{
    const float PopupWidth = 1280;

    readonly SceneObject ranks = Kit.Column(12);

    [Template(AssetAddressConstants.Menu_KingdomRanks)]
    static SceneObject Build()
    {
        var menu = new KingdomRanksMenu { MenuRoomRequest = (int)RoomType.Social };
        return Kit.Popup("[KINGDOM_RANKS]", menu, PopupWidth, menu.ranks);
    }

    public override void LoadData(MenuData? menuData)
    {
        KingdomRankTile.AddAll(ranks, this);
        base.LoadData(menuData);
    }
}
