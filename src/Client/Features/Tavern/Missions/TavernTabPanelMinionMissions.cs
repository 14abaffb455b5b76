namespace Ostrevan.Client;

/// <summary>What minions can be sent for: errands of their own, and the chests that wait for somebody with time.</summary>
public sealed class TavernTabPanelMinionMissions() : TavernTabPanel(TavernMenu.TavernTabType.MinionMissions)
{
    const float Gap = 20, MissionsShare = 0.62f;

    int backCount;
    readonly SecondClick secondClick = new(), secondWelcome = new();

    public required Label MissionsAvailableCountLabel { get; init; }
    public required ItemList<MinionMissionResource> Missions { get; init; }

    /// <summary>For what all crews have brought home, while there is any.</summary>
    public required TWButton CollectAllButton { get; init; }
    public required ChestVaultPanel Chests { get; init; }

    internal static TavernTabPanelMinionMissions Create()
    {
        TavernTabPanelMinionMissions page = null!;
        var count = Kit.Note("");
        page = new TavernTabPanelMinionMissions
        {
            MissionsAvailableCountLabel = count, Chests = ChestVaultPanel.Create(() => page.Menu!), Missions = Kit.List(
                "[MISSIONS_NONE]", () => new MinionMissionRow { Player = () => page.NetMember!, Act = mission => page.Act(mission) }),
            CollectAllButton = TWButton.On(Kit.CallToAction("", () => page.CollectAll())),
        };
        count.Alignment = Anchor.MiddleCenter;
        var missions = Kit.Panel(Kit.Heading("[MISSIONS_HEADER]"), count, page.Missions.Object, page.CollectAllButton.Object);
        var chests = page.Chests.Object;
        var root = new SceneObject("Missions", new RectTransform()) { page, missions, chests };
        root.Add(new TableLayout(isNarrow =>
        {
            TavernMenu.PlacePage(root, isNarrow);
            var width = page.Rectangle!.SizeDelta.X;
            var height = page.Rectangle.SizeDelta.Y;
            var first = (isNarrow ? height : width) * MissionsShare;
            var second = (isNarrow ? height : width) * (1 - MissionsShare) - Gap;
            missions.At(0, 0, isNarrow ? width : first, isNarrow ? first : height);
            chests.At(isNarrow ? 0 : first + Gap, isNarrow ? first + Gap : 0, isNarrow ? width : second, isNarrow ? second : height);
        }));
        return page;
    }

    public override void OnEnter()
    {
        secondClick.Expect();
        RefreshData();
        base.OnEnter();
    }

    public override void RefreshData()
    {
        var member = NetMember!;
        TellWhatComes(member);
        Missions.View.WhenEmpty!.GetComponentInChildren<Label>(includeInactive: true)!.SetLocalizedText(
            member.Minions.Count == 0 ? "[ERROR_CHEST_VAULT_NO_MINIONS]" : "[MISSIONS_NONE]");
        Missions.Items = [.. member.MinionMissions.OrderByDescending(mission => mission.IsOver(member.GetDate()))];
        Chests.Refresh();
        OfferToCollect(member.GetNumMinionMissionsToCollect(member.GetDate()));
    }

    void TellWhatComes(Member member)
    {
        var rules = GameVariables.Inst.MinionMissions;
        if (member.GetHighestHeroLevel(forceCalculate: false) < rules.FirstHeroLevel)
            MissionsAvailableCountLabel.SetLocalizedText("[DAILIES_FROM_LEVEL_N]", rules.FirstHeroLevel);
        else
            MissionsAvailableCountLabel.SetLocalizedText("[N_N_MISSIONS_AVAILABLE]", member.MinionMissions.Count, rules.MaxMissionSlots,
                LocalizationUtility.GetTimeSpan(rules.OpenMissionExpireTime));
    }

    /// <summary>Somebody may come back while the player looks on.</summary>
    protected override void OnUpdate()
    {
        if (NetMember is { } member && member.GetNumMinionMissionsToCollect(member.GetDate()) is var back && back != backCount)
            OfferToCollect(back);
    }

    void OfferToCollect(int back)
    {
        backCount = back;
        CollectAllButton.Object.SetActive(back > 0);
        CollectAllButton.SetText(back == 1 ? "[BOUNTY_COLLECT]" : "[COLLECT_ALL_N]", back.Localize());
    }

    void CollectAll() => Ask(room => room.Do_FollowerCollectAll([Constants.Followers.CitadelHash]));

    /// <summary>A double click doesn't pay for the crew whose row has come under it. One that welcomes a crew opens no errand.</summary>
    public void Act(MinionMissionResource mission)
    {
        if (mission.Status == MinionMissionResource.StatusType.Idle)
        {
            if (!secondWelcome.MayCome) Menu!.Send(MenuMessages.ShowMission, mission);
        }
        else if (mission.IsOver(NetMember!.GetDate())) Ask(room => room.Do_MinionMissionCollectReward(mission.ResourceId));
        else if (!secondClick.MayCome)
            Menu!.ShowResourceSpendConfirmationOrUpsellMenu(
                mission.GetSkipCost(NetMember.GetDate()), () => Ask(room => room.Do_MinionMissionSkip(mission.ResourceId)));
    }

    void Ask(Func<ClientRoom_Tavern, SyncInfo<List<ResourceChange>>> request) => Menu!.AskAndShow(request, changes =>
    {
        secondClick.Expect();
        secondWelcome.Expect();
        RefreshData();
        FollowerRewards.Show(changes, Missions.Object.Transform as RectTransform);
    });
}
