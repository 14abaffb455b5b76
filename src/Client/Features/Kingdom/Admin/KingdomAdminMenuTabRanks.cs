namespace Ostrevan.Client;

/// <summary>What those of each rank are called.</summary>
public sealed class KingdomAdminMenuTabRanks : VyrnTabPanel
{
    readonly SceneObject ranks = Kit.Column(12);

    public override int TabIndex => (int)KingdomAdminMenu.TabType.Ranks;

    public static VyrnTabPanel Create()
    {
        var page = new KingdomAdminMenuTabRanks();
        return Kit.Page(page, Kit.Scroll(page.ranks).Object.Growing());
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    public override void RefreshData()
    {
        foreach (var old in ranks.Transform.Children.ToArray()) old.Object.Destroy();
        KingdomRankTile.AddAll(ranks, Menu!, Edit);
    }

    void Edit(int rank) => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_KingdomChangeRankName,
        new KingdomChangeRankNameMenu.InitData(rank, () =>
        {
            if (this.Exists()) RefreshData();
        }));
}
