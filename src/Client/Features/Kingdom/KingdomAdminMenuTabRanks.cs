namespace Ostrevan.Client;

/// <summary>How those of each rank are called.</summary>
public sealed class KingdomAdminMenuTabRanks : VyrnTabPanel
{
    readonly SceneObject room = Kit.Box("Ranks").Growing();
    SceneObject? ranks;

    public override int TabIndex => (int)KingdomAdminMenu.TabType.Ranks;

    public static VyrnTabPanel Create()
    {
        var page = new KingdomAdminMenuTabRanks();
        return Kit.Page(page, page.room);
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    /// <summary>The highest first.</summary>
    public override void RefreshData()
    {
        if (((KingdomAdminMenu)ParentTabbedMenu!).SocialRoomInfo is not { Kingdom: not null } info) return;
        ranks?.Destroy();
        ranks = Kit.Scroll([.. Enumerable.Range(0, (int)Kingdom.KingdomRankType.Count).Reverse()
            .Select(rank => KingdomRankTile.Create(rank, info, Menu!, () => Rename(rank)))]).Object;
        ((RectTransform)ranks.Transform).Stretch();
        room.Add(ranks.Awaken());
        base.RefreshData();
    }

    void Rename(int rank) => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_KingdomChangeRankName,
        new KingdomChangeRankNameMenu.InitData(rank, () =>
        {
            if (this.Exists()) RefreshData();
        }));
}
