using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>Seasons that have ended, and the way back to them.</summary>
public sealed class ArchiveMenu : EnvironmentMenu, ILinkedMenu
{
    const float Width = 1240;

    public required ItemList<SeasonData> Seasons { get; init; }
    public required Label ArchiveCurrencyLabel { get; init; }

    [Template(Menu_ArchiveLanding)]
    static SceneObject Build()
    {
        ArchiveMenu menu = null!;
        menu = new ArchiveMenu
        {
            SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Quests,
            ArchiveCurrencyLabel = Kit.Text("", FontSizes.Heading, bold: true),
            Seasons = Kit.List("[ARCHIVE_EMPTY]", () => new ArchiveItemDisplay
            {
                FindMember = () => menu.NetMember!, Chosen = season => menu.OnArchiveItemClicked(season.Id),
            }),
        };
        var head = Kit.Row(14, Kit.Text("[ARCHIVE_MENU_TITLE]", FontSizes.Heading, bold: true).Object.Growing(),
            Kit.Icon(AssetAddressUtility.ResourceIcon("AncientCoin"), 48).Object, menu.ArchiveCurrencyLabel.Object);
        var content = Kit.Column(18, head.Tall(56), menu.Seasons.Object.Growing());
        var root = Kit.Menu(menu, MenuBlocker.Build(), content);
        root.Add(new TableLayout(isNarrow =>
        {
            var top = SystemBarLook.GetBottom(isNarrow) + TableLayout.Edge / 2;
            var width = Math.Min(Width, TableLayout.Width - 2 * TableLayout.Edge);
            content.At((TableLayout.Width - width) / 2, top, width, TableLayout.Height - top - TableLayout.Edge);
        }));
        return root;
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
        if (NetMember!.IsDeveloper) ArchiveCheats.Add(this);
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        ArchiveCheats.Remove();
        base.OnExit(willBePoppedOrReplaced);
    }

    /// <summary>The running season has a menu of its own.</summary>
    IEnumerable<SeasonData> Ended => SeasonDataManager.GetAllPreviousSeasons(NetMember!.GetDate())
        .Where(season => season.EndDate <= NetMember!.GetDate());

    TaskHandle nextChange;

    /// <summary>A season that has run again tells the same story: only the last run is for sale, to those who have none, and none
    /// while everybody can play it. What is open to all does not last long, and stands first.</summary>
    public void RefreshData()
    {
        var running = SeasonDataManager.GetActiveSeason(NetMember!.GetDate())?.FileBase;
        ShowPrices(() =>
        {
            ArchiveCurrencyLabel.Text = NetMember.AncientCoins.Localize();
            Seasons.View.RefreshActiveCells();
        });
        Seasons.Items = [.. Ended.GroupBy(season => season.FileBase).SelectMany(runs =>
            runs.Where(run => IsOpen(run.Id)).DefaultIfEmpty(runs.Last()).Where(run => IsOpen(run.Id) || run.FileBase != running))
            .OrderByDescending(season => IsOpenToAll(season.Id)).ThenBy(season => season.Id)];
        var offers = EventIdDataManager.Inst!.SortedData[EventIdDataManager.ARCHIVE_GROUP];
        long[] changes = [.. offers.Select(static offer => offer.StartDate), .. offers.Select(static offer => offer.EndDate),
            .. DataManager<SeasonData>.Inst!.AllData!.Select(static season => season.EndDate)];
        nextChange = MecUtility.DoActionAtNextDate(this, nextChange, changes, NetMember.GetDate(), RefreshData);
    }

    /// <summary>A link opens no season that is still to be bought.</summary>
    public void FollowLink(string data)
    {
        if (Ended.FirstOrDefault(season => $"{season.Id}" == data) is { } linked && IsOpen(linked.Id)) Enter(linked.Id);
    }

    public void OnArchiveItemClicked(int seasonId)
    {
        if (IsOpen(seasonId)) Enter(seasonId);
        else MenuSystem.BeginOpenMenu(Owner!.Layer, Menu_ArchivePurchaseConfirmation, new ArchivePurchaseConfirmationMenu.InitData(
            SeasonDataManager.Get(seasonId)!, GameVariables.Inst.Season.GetSeasonArchivePurchaseCost(seasonId, NetMember!.GetDate()),
            RefreshData));
    }

    bool IsOpen(int seasonId) => NetMember!.CanReturnToSeason(seasonId, NetMember.GetDate());

    bool IsOpenToAll(int seasonId) => EventIdDataManager.GetActiveArchiveSeason(seasonId, NetMember!.GetDate())?.FreeAccess == true;

    static void Enter(int seasonId) => LoadingScreenUtility.DoWithLoadingScreen(PushSeasonMenuAsync(seasonId), Menu_BaseLoading);

    static IEnumerator<Wait> PushSeasonMenuAsync(int seasonId)
    {
        yield return Wait.NextFrame;
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, Menu_SeasonArchive, new SeasonMenu.InitData(seasonId),
            roomContext: $"{seasonId}"));
    }
}
