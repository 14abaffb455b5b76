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

    /// <summary>The highest first.</summary>
    public override void LoadData(MenuData? menuData)
    {
        var room = Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo;
        for (var rank = (int)Kingdom.KingdomRankType.Leader; rank >= 0; rank--) ranks.Add(KingdomRankTile.Create(rank, room, this));
        base.LoadData(menuData);
    }
}
