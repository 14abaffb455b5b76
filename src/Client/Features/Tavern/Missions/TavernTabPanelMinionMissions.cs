namespace Ostrevan.Client;

/// <summary>What minions can be sent for: errands of their own, and the chests that wait for somebody with time.</summary>
public sealed class TavernTabPanelMinionMissions() : TavernTabPanel(TavernMenu.TavernTabType.MinionMissions)
{
    const float Gap = 20, MissionsShare = 0.62f;

    public required Label MissionsAvailableCountLabel { get; init; }
    public required ItemList<MinionMissionResource> Missions { get; init; }
    public required ChestVaultPanel Chests { get; init; }

    internal static TavernTabPanelMinionMissions Create()
    {
        TavernTabPanelMinionMissions page = null!;
        var count = Kit.Note("");
        page = new TavernTabPanelMinionMissions
        {
            MissionsAvailableCountLabel = count, Chests = ChestVaultPanel.Create(() => page.Menu!), Missions = Kit.List(
                "[MISSIONS_NONE]", () => new MinionMissionRow
                {
                    Player = () => page.NetMember!, Act = mission => page.Act(mission), IsNext = mission => page.IsNext(mission),
                }),
        };
        count.Alignment = Anchor.MiddleCenter;
        SceneObject missions = Kit.Panel(Kit.Heading("[MISSIONS_HEADER]"), count, page.Missions.Object), chests = page.Chests.Object;
        var root = new SceneObject("Missions", new RectTransform()) { page, missions, chests };
        root.Add(new TableLayout(isNarrow =>
        {
            TavernMenu.PlacePage(root, isNarrow);
            var (width, height) = (page.Rectangle!.SizeDelta.X, page.Rectangle.SizeDelta.Y);
            var (first, second) = ((isNarrow ? height : width) * MissionsShare, (isNarrow ? height : width) * (1 - MissionsShare) - Gap);
            missions.At(0, 0, isNarrow ? width : first, isNarrow ? first : height);
            chests.At(isNarrow ? 0 : first + Gap, isNarrow ? first + Gap : 0, isNarrow ? width : second, isNarrow ? second : height);
        }));
        return page;
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    public override void RefreshData()
    {
        var member = NetMember!;
        MissionsAvailableCountLabel.SetLocalizedText(
            "[N_N_MISSIONS_AVAILABLE]", member.MinionMissions.Count, GameVariables.Inst.MinionMissions.MaxMissionSlots);
        Missions.Items = [.. member.MinionMissions.OrderByDescending(mission => mission.IsOver(member.GetDate()))];
        Chests.Refresh();
    }

    bool IsNext(MinionMissionResource mission) =>
        mission == Missions.Items.FirstOrDefault(other => other.IsOver(NetMember!.GetDate()));

    public void Act(MinionMissionResource mission)
    {
        if (mission.Status == MinionMissionResource.StatusType.Idle) Menu!.Send(MenuMessages.ShowMission, mission);
        else Menu!.AskAndShow((ClientRoom_Tavern room) => mission.IsOver(NetMember!.GetDate())
            ? room.Do_MinionMissionCollectReward(mission.ResourceId) : room.Do_MinionMissionSkip(mission.ResourceId), changes =>
        {
            RefreshData();
            FollowerRewards.Show(changes, Missions.Object.Transform as RectTransform);
        });
    }
}
