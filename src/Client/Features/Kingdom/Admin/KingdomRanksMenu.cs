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
        Object.AddComponent(new KingdomListener(Refresh));
        base.LoadData(menuData);
    }

    /// <summary>Others may have raised the player, or thought of new titles.</summary>
    void Refresh()
    {
        if (Owner?.GetCurrentRoomController<SocialRoomController>()?.KingdomRoom is not { NetRoomInfo.Kingdom: not null }) return;
        foreach (var old in ranks.Transform.Children.ToArray()) old.Object.Destroy();
        KingdomRankTile.AddAll(ranks, this);
    }
}
