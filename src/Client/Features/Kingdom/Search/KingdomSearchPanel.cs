namespace Ostrevan.Client;

/// <summary>Kingdoms that may have a free chair.</summary>
public sealed class KingdomSearchPanel : VyrnBehaviour
{
    readonly Func<VyrnMenu> getMenu;
    readonly Action onBack;
    readonly ItemList<KingdomInfo> list;
    readonly Label hint = Kit.Note(""), week = Kit.Note("");
    readonly SceneObject loading = Kit.Text("[KINGDOM_SEARCHING]", color: Palette.Quiet, alignment: Anchor.MiddleCenter).Object.Growing();
    KingdomSearchFilter filter = KingdomSearchFilter.Default;

    /// <param name="onBack">Away from the list.</param>
    public KingdomSearchPanel(Func<VyrnMenu> getMenu, Action onBack)
    {
        this.getMenu = getMenu;
        this.onBack = onBack;
        list = Kit.List<KingdomInfo>("[FILTER_NO_KINGDOMS_FOUND]", () => new KingdomInfoPanel(
            () => getMenu().NetMember!, kingdom => getMenu().Send(MenuMessages.ShowKingdom, kingdom)));
        Kit.Panel(Kit.Row(14, Kit.Heading("[JOIN_A_KINGDOM]").Object.Growing(), Kit.Button("[KINGDOM_FILTER]", ShowFilter)).Tall(76),
            list.Object, loading, Kit.Row(24, hint.Object.Growing(), Kit.Hourglass(week), Kit.Button("[BACK]", onBack)).Tall(76)).Add(this);
    }

    /// <summary>None before the first search.</summary>
    public KingdomInfo[]? KingdomList { get; private set; }

    /// <summary>Whoever comes back finds what was found before.</summary>
    public void TryRequestKingdomSearch()
    {
        if (KingdomList == null) RequestKingdomSearch();
    }

    /// <summary>Who comes in uses up an invitation, and may come back another day.</summary>
    public void Forget() => KingdomList = null;

    /// <summary>Whoever was free may be full by now. The list stays where it is.</summary>
    public void LookAgain()
    {
        if (KingdomList != null) Search();
    }

    void RequestKingdomSearch()
    {
        ShowsList = false;
        list.View.Position = 0;
        Search();
    }

    void Search() =>
        getMenu().Send(MenuMessages.SearchKingdoms, (filter.MinPlayStyle, filter.MaxPlayStyle, filter.MinHeroLevel, filter.MinCitadelLevel,
            filter.KingdomName.ToLowerInvariant(), 0));

    bool ShowsList
    {
        set
        {
            list.Object.SetActive(value);
            loading.SetActive(!value);
            hint.Object.SetActive(value);
        }
    }

    /// <param name="kingdoms">None when the search has failed: then those found before stay. Without any, an empty list would say that
    /// there are no kingdoms.</param>
    public void OnKingdomListRetrieved(KingdomInfo[]? kingdoms)
    {
        ShowsList = true;
        if (kingdoms == null)
        {
            if (KingdomList == null) onBack();
            return;
        }
        KingdomList = kingdoms;
        list.Items = kingdoms;
        CountDownWeek();
        if (kingdoms.Length == 0) hint.Text = "";
        else
            hint.SetLocalizedText(kingdoms.Length < GameVariables.Inst.KingdomSearchLimit
                ? "[USE_FILTER_TO_REFINE_SEARCH]" : "[USE_FILTER_TO_REFINE_SEARCH_FULL]", kingdoms.Length);
    }

    /// <summary>Then all begin with no crests.</summary>
    void CountDownWeek()
    {
        var viewer = getMenu().NetMember!;
        MecUtility.BeginUpdateCountdownLabel(
            week, GameVariables.GetNextWeeklyReset(viewer.GetDate()), viewer.GetDateOffset(), null, "[WEEKLY_RESET_IN_N]");
    }

    public void Refresh() => list.View.RefreshActiveCells();

    void ShowFilter() => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Overlay, AssetAddressConstants.Menu_KingdomListFilter, new KingdomListFilterMenu.InitData(filter, wanted =>
        {
            if (!this.Exists()) return;
            filter = wanted;
            RequestKingdomSearch();
        }));
}
