namespace Ostrevan.Client;

/// <summary>The battles of the day, each with a reward of its own.</summary>
public sealed partial class ChallengesMenu : EnvironmentMenu
{
    TaskHandle resetTimerHandle;

    public required Label ResetTimerText { get; init; }
    public required PanelChallengeTypeBattles[] BattlePanels { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        foreach (var panel in BattlePanels) panel.Initialise(NetMember!, OnButtonAction);
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        if (NetMember is { } member)
        {
            resetTimerHandle.Kill();
            resetTimerHandle = MecUtility.BeginUpdateCountdownLabel(
                ResetTimerText, GameVariables.GetNextDailyReset(member.GetDate()), member.GetDateOffset(), () => ResetTimerText.SetLocalizedText("[RESETS_SOON]"), "[RESET_IN_N]");
        }
        RefreshData();
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        resetTimerHandle.Kill();
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void OnSyncInfoCompleted(EditableSyncInfo sync)
    {
        if (!sync.error && sync.SyncName == "Quests_CollectChallengeRewards") RefreshData();
        base.OnSyncInfoCompleted(sync);
    }

    public void RefreshData()
    {
        foreach (var panel in BattlePanels) panel.Refresh();
    }

    public void OnButtonAction(ChallengeBattleButton.ActionType action, DailyBattleResource battle)
    {
        if (InputBlocked) return;
        switch (action)
        {
            case ChallengeBattleButton.ActionType.ShowEnemies: MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, "PF_Menu_ChallengeEnemies", new ChallengeEnemiesMenu.InitData(battle)); break;
            case ChallengeBattleButton.ActionType.CollectRewards: SendMenuControllerEvent("CollectChallengeRewards", (battle.SlotIndex, battle.BattleType)); break;
            default: MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, "PF_Menu_ChallengeStart", new ChallengeStartMenu.InitData(battle.SlotIndex, battle.BattleType)); break;
        }
    }
}
