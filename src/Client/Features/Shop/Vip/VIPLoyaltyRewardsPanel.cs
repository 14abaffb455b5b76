using static Ostrevan.Client.PassRewardDisplay;

namespace Ostrevan.Client;

/// <summary>What each day of VIP brings, for any rank: one sees what is ready, and what comes.</summary>
public sealed partial class VIPLoyaltyRewardsPanel : VyrnBehaviour, IListSource
{
    const int VisibleLoyaltyCycles = 104, StartIndexOffset = 2;

    static readonly Template<PassRewardCellView> rowTemplate = PassRewardCellView.Template(tracks: 1);

    VyrnMenu parentMenu = null!;
    int ownRank;

    public required VIPShieldIcon ShieldIcon { get; init; }
    public required ProgressBar XpProgressBar { get; init; }
    public required Label LoyaltyRewardRankText { get; init; }
    public required Button ButtonPreviousRank { get; init; }
    public required Button ButtonNextRank { get; init; }
    /// <summary>Shown when the VIP days that the player had are over.</summary>
    public required SceneObject NotActiveGroup { get; init; }
    public required ListView Scroller { get; init; }

    /// <summary>The rank whose rewards are shown.</summary>
    public int DisplayVIPRank { get; private set; }
    /// <summary>The day of the first row.</summary>
    public int RewardIndexOffset { get; private set; }
    public int RewardCount { get; private set; }

    Member Member => parentMenu.NetMember!;

    public void Initialise(VyrnMenu parentMenu)
    {
        this.parentMenu = parentMenu;
        DisplayVIPRank = ownRank = Member.VIPLevel;
        RewardIndexOffset = Math.Max(0, Math.Min(Member.CurrentVIPDay, Member.VIPRewardsCollectedDay) - StartIndexOffset);
        RewardCount = Math.Max(VisibleLoyaltyCycles, Member.VIPCollectionDaysAvailable + StartIndexOffset);
        Scroller.CellCreated += cell => ((PassRewardCellView)cell).Initialise((_, _) => CollectVIPRewards());
        RefreshDisplay(refreshVisibleCells: false);
        Scroller.Source = this;
    }

    public void RefreshDisplay(bool refreshVisibleCells)
    {
        // Whoever looks at their own rank goes on with it when it has risen: only its gifts can be taken.
        if (DisplayVIPRank == ownRank) DisplayVIPRank = Member.VIPLevel;
        ownRank = Member.VIPLevel;
        VIPRank.ShowName(LoyaltyRewardRankText, Member, DisplayVIPRank);
        VIPRank.ShowSteps(ButtonPreviousRank, ButtonNextRank, DisplayVIPRank);
        ShieldIcon.SetData(DisplayVIPRank, disabled: false);
        VIPRank.TellProgress(XpProgressBar, Member, DisplayVIPRank);
        NotActiveGroup.SetActive(VIPRank.HasLeft(Member));
        if (!refreshVisibleCells) return;
        foreach (var row in Scroller.ActiveCells) Fill((PassRewardCellView)row, row.DataIndex);
    }

    public void OnIncreaseLoyaltyRankDisplay() => ShowRank(DisplayVIPRank + 1);
    public void OnDecreaseLoyaltyRankDisplay() => ShowRank(DisplayVIPRank - 1);

    void ShowRank(int rank)
    {
        DisplayVIPRank = VIPRank.Clamp(rank);
        RefreshDisplay(refreshVisibleCells: true);
    }

    /// <summary>All that are due, with the other gifts of the day.</summary>
    public void CollectVIPRewards() => parentMenu.Send(MenuMessages.AskToBuy, new PurchaseConfirmationBaseMenu.InitData
    {
        ShopItems = ShopMenu.GetGifts(Member), ColorScheme = ShopColorScheme.Green,
        MenuStyle = PurchaseConfirmationBaseMenu.Style.DailyRewards,
        ProductNameText = "[DAILY_REWARDS_HEADER]",
    });

    public int GetNumberOfCells(ListView list) => RewardCount;
    public float GetCellViewSize(ListView list, int dataIndex) => ((RectTransform)rowTemplate.Prototype.Transform).SizeDelta.Y;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(rowTemplate);
        Fill(row, dataIndex);
        return row;
    }

    void Fill(PassRewardCellView row, int dataIndex)
    {
        var day = dataIndex + RewardIndexOffset;
        var reward = GameVariables.Inst.GetVIPDayLoyalityRewards(day, DisplayVIPRank);
        // What is paid for opens with its day, or for whoever has the chair that is shown.
        var opener = day > Member.CurrentVIPDay ? "[LOCKED]" : "[RANK_N]".Localize(DisplayVIPRank + 1);
        row.SetData(day, groupLocked: day >= Member.PaidForVIPDays,
            [new PassRewardCellView.RewardDisplayData(reward, StateOf(day), Opener: opener)]);
    }

    /// <summary>The rewards of another rank can only be looked at.</summary>
    State StateOf(int day) => day >= Member.PaidForVIPDays ? State.Locked
        : day <= Member.VIPRewardsCollectedDay ? State.Collected
        : day <= Member.CurrentVIPDay && DisplayVIPRank == Member.VIPLevel ? State.Ready
        : State.Unlocked;
}
