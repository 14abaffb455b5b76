namespace Ostrevan.Client;

/// <summary>A mission: who goes or is away, for how long, and what it brings.</summary>
sealed class MinionMissionRow : ItemRow<MinionMissionResource>
{
    const float Height = 148, SlotSize = 58, ActionWidth = 270, ActionHeight = 64;

    readonly Label name = Kit.Text("", bold: true), rewards = Kit.Text("", bold: true), bonus = Kit.Note(""),
        time = Kit.Text("", FontSizes.Note, alignment: Anchor.MiddleCenter);
    readonly MinionMissionSlot[] crew =
        [.. Enumerable.Range(0, GameVariables.Inst.MinionMissions.GetMaxNumMinionSlots()).Select(_ => MinionMissionSlot.Create(SlotSize))];
    readonly TWButton action;
    readonly RecipeParser parser = new();
    TaskHandle countdown;

    public MinionMissionRow()
    {
        action = TWButton.On(Kit.Button("", () => Act!(Item)));
        action.Label!.Wraps = false;
        name.Wraps = false;
        name.MinimumSize = 16;
        rewards.Wraps = false;
        bonus.Wraps = false;
        var gains = Kit.Column(0, rewards, bonus);
        gains.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var line = Kit.Row(8, [.. crew.Select(slot => slot.Object), Kit.Box("Gap", 6), gains, Kit.Spacer()]).Tall(SlotSize);
        var row = Kit.ListRow(
            this, Kit.Column(8, name.Object, line).Growing(),
            Kit.Column(8, time, action.Object.Sized(ActionWidth).Tall(ActionHeight)).Sized(ActionWidth));
        ((RectTransform)row.Transform).SizeDelta = new(0, Height);
    }

    public required Func<Member> Player { get; init; }
    public required Action<MinionMissionResource> Act { get; init; }

    protected override void Show(MinionMissionResource mission)
    {
        var member = Player();
        name.Text = $"{mission.Name.Localize()}  {TextUtility.GetColouredRarityName((int)mission.Rarity)}";
        for (var slot = 0; slot < crew.Length; slot++)
        {
            crew[slot].Object.SetActive(slot < mission.MinionSlots());
            var minion = member.GetMinion(mission.AssignedMinionIds.ElementAtOrDefault(slot));
            crew[slot].SetData(mission.GetRequiredElementForSlot(slot), minion?.GetProgress(), []);
        }
        var isIdle = mission.Status == MinionMissionResource.StatusType.Idle;
        rewards.Text = MissionTexts.DescribeReward(mission, parser);
        float? chance = isIdle ? null : mission.CalcBonusRewardChance(member);
        bonus.Text = chance <= 0 ? "" : MissionTexts.DescribeBonus(mission, parser, chance);
        ShowTime(mission, member, isIdle);
    }

    void ShowTime(MinionMissionResource mission, Member member, bool isIdle)
    {
        var isOver = !isIdle && mission.IsOver(member.GetDate());
        countdown.Kill();
        if (isIdle || isOver)
        {
            time.Text = isIdle ? LocalizationUtility.GetTimeSpan(mission.Duration) : "[MISSION_MINIONS_BACK]".Localize();
            action.SetText(isIdle ? "[SEND_MINIONS_HEADER]" : "[BOUNTY_COLLECT]");
            return;
        }
        countdown = MecUtility.BeginUpdateCountdownLabel(
            time, mission.Timer!.EndDate, member.GetDateOffset(), () => Show(mission),
            onCountdownUpdated: _ => ShowSkipCost(mission, member));
    }

    void ShowSkipCost(MinionMissionResource mission, Member member)
    {
        if (mission.GetSkipCost(member.GetDate()) is not { } cost) return;
        action.SetText("[MISSION_SKIP_FOR_N]", RewardUtility.GetDisplayResourceCosts(cost, iconFirst: true, member: member));
    }
}
