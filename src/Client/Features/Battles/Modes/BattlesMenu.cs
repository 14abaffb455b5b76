using Ostrevan.Adventure;
using static Ostrevan.Client.MetroTileBattleMode;

namespace Ostrevan.Client;

/// <summary>Here the player picks a kind of battle. The favourite one stands first and is larger.</summary>
public sealed partial class BattlesMenu : EnvironmentMenu, IListSource
{
    const int TilesInCell = 2;
    const float SecondsToFavourite = 0.3f;

    /// <summary>Behind the favourite.</summary>
    static readonly BattleModes[] battleModeDisplayOrder =
    [
        BattleModes.Story, BattleModes.Season, BattleModes.Adventure, BattleModes.Hunt, BattleModes.Versus,
        BattleModes.Challenges, BattleModes.Events, BattleModes.Skirmish, BattleModes.Dungeon, BattleModes.Party,
        BattleModes.KingdomDefense, BattleModes.Archive,
    ];

    readonly Dictionary<int, AdventureData> maps = [];
    Template? favouriteTemplate, pairTemplate;
    int heroLevel = -1, heroGearScore = -1;
    (bool IsIn, bool IsInvited) party;

    public required ListView Scroller { get; init; }
    public required AssetReference FavouriteBattleCellviewPrefabReference { get; init; }
    public required AssetReference BattleCellviewPrefabReference { get; init; }

    public BattleModes FavouriteMode { get; private set; } = BattleModes.Count;
    /// <summary>From then on nothing is shown anew.</summary>
    public bool IsMenuClosing { get; private set; }

    public override bool AwaitsReturn => true;

    QuestsRoomInfo? RoomInfo => Owner?.GetCurrentRoomController<QuestsRoomController>()?.QuestsRoom?.NetRoomInfo;

    public override void LoadData(MenuData? menuData)
    {
        FavouriteMode = (BattleModes)(NetMember?.GetActiveHero()?.FavouriteBattleMode ?? (int)BattleModes.Story);
        BeginLoadAssetReference(FavouriteBattleCellviewPrefabReference, template => favouriteTemplate = template);
        BeginLoadAssetReference(BattleCellviewPrefabReference, template => pairTemplate = template);
        if (RoomInfo?.ActiveSeasonData is { HasAdventureData: true } season) LoadMap(season.AdventureId);
        foreach (var adventure in AdventureEventDataManager.GetActiveAdventures(NetMember?.GetDate() ?? 0))
            LoadMap(adventure.GetAdventureId());
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () =>
        {
            Scroller.CellCreated += OnCellViewInstantiated;
            Scroller.CellVisibilityChanged += OnCellViewVisibilityChanged;
            Scroller.Source = this;
            base.LoadData(menuData);
            if (NetClient?.ShowPendingPartyInvite == true) ShowInvitation();
        });
    }

    /// <summary>The mark at the hub's button has led the player here, and the tile that it is about may stand far off.</summary>
    void ShowInvitation() => MecUtility.DoActionWhenFalse(this, () => Scroller.CellCount == 0, () => Scroller.JumpTo(
        Enumerable.Range(1, Scroller.CellCount - 1).FirstOrDefault(cell => GetModes(cell).Contains(BattleModes.Party))), mayLast: true);

    void LoadMap(int adventure)
    {
        var hold = HoldInput();
        AdventureDataManager.Get(adventure, map =>
        {
            if (map != null) maps[adventure] = map;
            hold.Dispose();
        });
    }

    /// <summary>Another hero may have come meanwhile.</summary>
    public override void OnEnter()
    {
        if (NetMember?.GetActiveHero() is { } hero)
        {
            FavouriteMode = (BattleModes)hero.FavouriteBattleMode;
            heroLevel = hero.Level;
            heroGearScore = hero.GetGearScore();
        }
        RefreshVisibleCells();
        base.OnEnter();
    }

    /// <summary>Others invite, and break up parties.</summary>
    protected override void OnUpdate()
    {
        if (NetClient is not { } client) return;
        var now = (client.InParty, client.ShowPendingPartyInvite);
        if (party == now) return;
        party = now;
        RefreshVisibleCells();
    }

    public override void CloseMenu()
    {
        IsMenuClosing = true;
        base.CloseMenu();
    }

    // The tiles.

    public int GetNumberOfCells(ListView list) => (battleModeDisplayOrder.Length - 1 + TilesInCell - 1) / TilesInCell + 1;

    public float GetCellViewSize(ListView list, int dataIndex)
    {
        var place = (RectTransform)(dataIndex == 0 ? favouriteTemplate! : pairTemplate!).Prototype.Transform;
        return list.Horizontal ? place.SizeDelta.X : BattleModeCellView.GetNarrowHeight(isFavourite: dataIndex == 0);
    }

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex) =>
        list.TakeCell(dataIndex == 0 ? favouriteTemplate! : pairTemplate!);

    public BattleModeConfig? BuildMetroTileConfig(BattleModes mode) => NetMember is { } member
        ? new BattleModeTiles(member, NetClient, RoomInfo, FavouriteMode, heroLevel, heroGearScore, maps,
            HasUprightPicture: Scroller.Horizontal && HasColumn(mode)).Build(mode) : null;

    /// <summary>Next to the last one there is nothing.</summary>
    bool HasColumn(BattleModes mode) => mode == FavouriteMode || GetModes(GetNumberOfCells(Scroller) - 1).SequenceEqual([mode]);

    public void RefreshVisibleCells()
    {
        foreach (var cell in Scroller.ActiveCells) RefreshCellView(cell);
    }

    public void RefreshCellView(ListCell? cell)
    {
        if (cell is BattleModeCellView view && !IsMenuClosing)
            view.SetData([.. (cell.DataIndex == 0 ? [FavouriteMode] : GetModes(cell.DataIndex)).Select(TryDescribe)]);
    }

    /// <summary>A tile that fails is hidden, and keeps none of the others from being shown.</summary>
    BattleModeConfig? TryDescribe(BattleModes mode)
    {
        try
        {
            return BuildMetroTileConfig(mode);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            return null;
        }
    }

    void OnCellViewInstantiated(ListCell cell) => (cell as BattleModeCellView)?.Initialise(SelectBattleMode, SetFavouriteBattleMode);

    void OnCellViewVisibilityChanged(ListCell cell)
    {
        if (cell.IsShown) RefreshCellView(cell);
        cell.Object.SetActive(cell.IsShown);
    }

    /// <summary>An archive in which there is something on now comes first, but not before the player may go there.</summary>
    IEnumerable<BattleModes> GetModes(int dataIndex)
    {
        IEnumerable<BattleModes> order = battleModeDisplayOrder;
        if (NetMember is { } member && member.HasUnlockedSeasons()
            && EventIdDataManager.GetLatestActiveArchiveSeason(member.GetDate()) != null)
            order = order.Where(mode => mode != BattleModes.Archive).Prepend(BattleModes.Archive);
        return order.Where(mode => mode != FavouriteMode).Skip((dataIndex - 1) * TilesInCell).Take(TilesInCell);
    }

    // What the player does with them.

    public void SelectBattleMode(BattleModes mode) => BattleModeScreens.Open(this, mode);

    /// <summary>The tiles move at once, and the player sees where the favourite has gone. The server hears of it.</summary>
    public void SetFavouriteBattleMode(BattleModes mode)
    {
        FavouriteMode = mode;
        RefreshVisibleCells();
        Scroller.BringIntoView(0, SecondsToFavourite);
        Ask((ClientRoom_Quests room) => room.Do_SetFavouriteBattleMode((int)mode));
    }

    /// <summary>The kinds of battle. The account stores the numbers, and the names are part of text keys.</summary>
    public enum BattleModes
    {
        Story, Season, Hunt, Versus, Challenges, Events, Skirmish, Dungeon, Party, KingdomDefense, Archive, Adventure, Count,
    }
}
