namespace Ostrevan.Client;

/// <summary>All that is to come by the fire, five days at a time, for any rank.</summary>
public sealed partial class VIPLoyaltyRewardsMenu : VyrnMenu
{
    const int VisibleLoyaltyCycles = 20, VIPCycleLength = 5;

    int ownRank;

    public required ProgressBar XpProgressBar { get; init; }
    public required Label VipRankText { get; init; }
    public required Label LoyaltyRewardRankText { get; init; }
    public required Button ButtonPreviousRank { get; init; }
    public required Button ButtonNextRank { get; init; }
    /// <summary>Of the first days.</summary>
    public required ItemList<int> Cycles { get; init; }

    /// <summary>The rank whose rewards are shown.</summary>
    public int LoyaltyDisplayRank { get; private set; }

    public override void OnEnter()
    {
        var first = Math.Max(0, NetMember!.VIPRewardsCollectedDay) / VIPCycleLength * VIPCycleLength;
        RefreshData();
        Cycles.Items = [.. Enumerable.Range(0, VisibleLoyaltyCycles).Select(cycle => first + cycle * VIPCycleLength)];
        base.OnEnter();
    }

    /// <summary>What is bought in an offer over this menu may bring a better rank.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => RefreshData();

    void RefreshData()
    {
        var member = NetMember!;
        VipRankText.SetLocalizedText(member.IsVIP ? "[VIP_LEVEL_N]" : VIPRank.TellAbsence(member), member.VIPDisplayRank);
        VIPRank.TellProgress(XpProgressBar, member, member.VIPLevel);
        // Whoever looks at another rank goes on with that.
        ShowRank(LoyaltyDisplayRank == ownRank ? member.VIPLevel : LoyaltyDisplayRank);
        ownRank = member.VIPLevel;
    }

    public void OnIncreaseLoyaltyRankDisplay() => ShowRank(LoyaltyDisplayRank + 1);
    public void OnDecreaseLoyaltyRankDisplay() => ShowRank(LoyaltyDisplayRank - 1);

    void ShowRank(int rank)
    {
        LoyaltyDisplayRank = VIPRank.Clamp(rank);
        VIPRank.ShowName(LoyaltyRewardRankText, NetMember!, LoyaltyDisplayRank);
        VIPRank.ShowSteps(ButtonPreviousRank, ButtonNextRank, LoyaltyDisplayRank);
        Cycles.View.RefreshActiveCells();
    }

    /// <summary>Five days.</summary>
    public sealed class CycleRow : ItemRow<int>
    {
        const float Height = 190;

        readonly VIPLoyaltyRewardsMenu menu;
        readonly Label header = Kit.Text("", bold: true);
        readonly SimpleListItemVIP[] days;

        public CycleRow(VIPLoyaltyRewardsMenu menu)
        {
            this.menu = menu;
            days = [.. Enumerable.Range(0, VIPCycleLength).Select(_ => CreateDay())];
            _ = new SceneObject("Cycle", new RectTransform { SizeDelta = new(0, Height) })
            {
                this, Kit.Ornament("row"),
                new HorizontalGroup { FillsAcross = false, Padding = new Padding(22, 8), Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
                header.Object.Growing(), days.Select(day => day.Object),
            };
        }

        protected override void Show(int firstDay)
        {
            header.SetLocalizedText("[DAY_RANGE]", firstDay + 1, firstDay + VIPCycleLength);
            for (var i = 0; i < days.Length; i++)
            {
                days[i].SetData(GameVariables.Inst.GetVIPDayLoyalityRewards(firstDay + i, menu.LoyaltyDisplayRank));
                days[i].SetCollectedMarkActive(menu.NetMember!.VIPRewardsCollectedDay >= firstDay + i);
            }
        }

        static SimpleListItemVIP CreateDay()
        {
            var tick = Kit.Icon("SA_CommonComponents[check]", 44).Object.Placed(new(1, 1), new(-6, -6));
            tick.GetComponent<LayoutElement>()!.IgnoresLayout = true;
            return SimpleListItem.OnTile(new SimpleListItemVIP { Icon = TWResourceIcon.Create(), CollectedTick = tick }, tick);
        }
    }
}
