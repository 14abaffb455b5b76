namespace Ostrevan.Client;

/// <summary>The challenges of one kind.</summary>
public sealed class PanelChallengeTypeBattles : VyrnBehaviour
{
    Member member = null!;

    public required BattleData.Type BattleType { get; init; }
    public required SceneObject Content { get; init; }
    /// <summary>Shown while there are none.</summary>
    public required SceneObject LockedContent { get; init; }
    public required ChallengeBattleButton[] ChallengeButtons { get; init; }

    /// <param name="locked">Why there are none yet.</param>
    internal static PanelChallengeTypeBattles Create(BattleData.Type battleType, string heading, string locked)
    {
        ChallengeBattleButton[] buttons =
            [.. Enumerable.Range(0, GameVariables.Inst.MaxChallengeSlots).Select(_ => ChallengeBattleButton.Create())];
        var panel = new PanelChallengeTypeBattles
        {
            BattleType = battleType, ChallengeButtons = buttons,
            Content = Kit.Row(14, [.. buttons.Select(button => button.Object.Growing())]).Growing(),
            LockedContent = Kit.Text(locked, color: Palette.Quiet, alignment: Anchor.MiddleCenter).Object.Growing(),
        };
        panel.Content.GetComponent<HorizontalGroup>()!.FillsAcross = true;
        Kit.Panel(Kit.Heading(heading), panel.Content, panel.LockedContent).Growing().Add(panel);
        return panel;
    }

    public void Initialise(Member account, Action<ChallengeBattleButton.ActionType, DailyBattleResource> onButtonAction)
    {
        member = account;
        foreach (var button in ChallengeButtons) button.OnAction = onButtonAction;
    }

    public void Refresh()
    {
        foreach (var (slot, button) in ChallengeButtons.Index())
            button.SetChallengeBattleData(member.GetDailyBattle(slot, BattleType), member.GetActiveHero()!.Level);
        // Who has done them all may want to go on.
        if (Array.TrueForAll(ChallengeButtons, button => button.CurrentDailyBattleData?.State == DailyBattleState.RewardCollected))
            ChallengeButtons[^1].SetQuickBattleData(
                BattleType == BattleData.Type.ChallengeDungeon ? BattlesMenu.BattleModes.Dungeon : BattlesMenu.BattleModes.Skirmish);
        var hasAny = Array.Exists(ChallengeButtons, button => button.CurrentDailyBattleData != null);
        Content.SetActive(hasAny);
        LockedContent.SetActive(!hasAny);
    }
}
