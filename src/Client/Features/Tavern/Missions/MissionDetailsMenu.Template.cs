namespace Ostrevan.Client;

public sealed partial class MissionDetailsMenu
{
    const float StatIconSize = 36, TotalsHeight = 72, RewardSize = 112;
    const int SlotsPerRow = 2;

    /// <summary>In an upright window a full crew needs more room than the list below it.</summary>
    const float UprightWeight = 1.2f;

    [Template(AssetAddressConstants.Menu_MissionDetails)]
    static SceneObject Build()
    {
        MissionDetailsMenu menu = null!;
        var group = new ToggleGroup();
        menu = new MissionDetailsMenu
        {
            MenuRoomRequest = (int)RoomType.Tavern, Header = Kit.Heading(""), Duration = Kit.Note(""),
            RewardPicture = TWResourceIcon.Create(), Reward = Words(FontSizes.Title, Palette.Ink),
            BonusReward = Words(FontSizes.Body, Palette.QuietInk),
            VaultList = InventoryCollectableList.Create(CollectableVaultMode.View),
            MinionSlots = [.. Enumerable.Range(0, GameVariables.Inst.MinionMissions.GetMaxNumMinionSlots())
                .Select(index => MinionMissionSlot.Create(group, () => menu.OnMinionSlotPressed(index)))],
            TotalStatsLabels = [.. Enumerable.Range(0, (int)MinionStatType.Count).Select(_ => Kit.Text("", bold: true))],
            StartButton = Kit.CallToAction("[MISSION_START]", () => menu.OnStartMission()),
        };
        menu.InitialSelection = menu.MinionSlots[0].Rectangle;
        menu.Duration.Alignment = Anchor.MiddleCenter;
        var rows = menu.MinionSlots.Chunk(SlotsPerRow).Select(
            slots => Kit.Row(14, [.. slots.Select(slot => slot.Object.Sized(flexible: 1))]));
        var totals = Kit.Row(14, [.. menu.TotalStatsLabels.Index().SelectMany(stat => new[]
        {
            Kit.Icon($"SA_CharacterStats[minion_{$"{(MinionStatType)stat.Index}".ToLowerInvariant()}]", StatIconSize).Object,
            stat.Item.Object.Growing(),
        })]);
        var panel = Kit.Panel(
        [
            menu.Header, menu.Duration, Kit.Column(14, [.. rows]), Kit.Inset(totals).Tall(TotalsHeight), Kit.Spacer(),
            Kit.Parchment(Kit.Row(
                24, Kit.Standing(menu.RewardPicture.Object, RewardSize), Kit.Column(4, menu.Reward, menu.BonusReward).Growing())),
            Kit.Spacer(), menu.StartButton,
        ]);
        panel.Add(group);
        panel.Half().GetComponent<LayoutElement>()!.FlexibleHeight = UprightWeight;
        return Kit.PanelScreen(menu, panel, menu.VaultList.Object.Half());
    }

    static Label Words(float size, Color color) => Kit.Text("", size, color, bold: true);

    [Sample]
    static MenuData Sample(Member member) => new InitData(member.MinionMissions.MaxBy(mission => mission.Rarity)!);
}
