using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The battles of the day, each with a reward of its own.</summary>
public sealed partial class ChallengesMenu : EnvironmentMenu
{
    TaskHandle resetTimerHandle, activeTutorialHandle;

    public required Label ResetTimerText { get; init; }
    public required PanelChallengeTypeBattles[] BattlePanels { get; init; }
    public required HeaderLoadoutItems HeaderLoadoutItems { get; init; }

    public override bool AwaitsNewDay => true;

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
                ResetTimerText, GameVariables.GetNextDailyReset(member.LastResetDate), member.GetDateOffset(), () =>
                    ResetTimerText.SetLocalizedText("[RESETS_SOON]"), "[RESET_IN_N]");
        }
        RefreshData();
        if (!activeTutorialHandle.IsRunning && NetMember?.HasCompletedTutorial(Tutorials.Id.Challenges) == false)
            activeTutorialHandle = Engine.Tasks.Start(ExplainAsync(), under: Object);
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        resetTimerHandle.Kill();
        base.OnExit(willBePoppedOrReplaced);
    }

    protected override void OnLoadoutChosen() => RefreshData();

    public void RefreshData()
    {
        foreach (var panel in BattlePanels) panel.Refresh();
        if (NetMember is { } member) HeaderLoadoutItems.SetData(member);
    }

    IEnumerator<Wait> ExplainAsync()
    {
        Tutorials.StepId[] steps = [Tutorials.StepId.Challenges1, Tutorials.StepId.Challenges2, Tutorials.StepId.Challenges3];
        foreach (var step in steps)
            yield return Wait.For(TutorialMenu.HighlightTutorial(
                step, new Vector3(Engine.Screen.Width / 4f, Engine.Screen.Height / 3f, 0), this, null,
                TutorialMenu.HorizontalAlignments.Center, TutorialMenu.VerticalAlignments.Center,
                tutorialCompleteId: step == steps[^1] ? Tutorials.Id.Challenges : Tutorials.Id.Invalid, mandatory: true));
    }

    public void OnButtonAction(ChallengeBattleButton.ActionType action, DailyBattleResource battle)
    {
        switch (action)
        {
            case ChallengeBattleButton.ActionType.ShowEnemies: MenuSystem.BeginOpenMenu(
                MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_ChallengeEnemies, new ChallengeEnemiesMenu.InitData(battle)); break;
            case ChallengeBattleButton.ActionType.CollectRewards: Collect(battle); break;
            default: MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_ChallengeStart,
                new ChallengeStartMenu.InitData(battle.SlotIndex, battle.BattleType)); break;
        }
    }

    void Collect(DailyBattleResource battle) =>
        AskAndShow((ClientRoom_Quests room) => room.Do_CollectChallengeReward(battle.SlotIndex, battle.BattleType), rewards =>
        {
            StructureController.UpdateDisplayedCurrenciesWithRewards(rewards);
            RefreshData();
        });
}
