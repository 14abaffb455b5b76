namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A chest that waits, and one that a minion is opening.</summary>
static class ChestPanelsPage
{
    public static SceneObject Build()
    {
        var panels = new[] { Create(), Create() };
        var page = Kit.Halves([.. panels.Select(panel => panel.Object)]);
        page.Add(new WhenStarted
        {
            Act = () =>
            {
                if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController()?.NetMember is not { } member) return;
                panels[0].SetChestData(member.Chests.First(chest => !member.TryGetChestMission(chest.ResourceId, out _)), member);
                if (member.ChestMissions.FirstOrDefault()?.Chest is { } opened)
                    panels[1].SetChestData(opened, member, mission => mission.GetSkipCost(member.GetDate()));
            },
        });
        return page;

        static PanelChestData Create() => PanelChestData.Create(() => { }, () => { }, () => { });
    }
}
