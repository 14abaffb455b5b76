namespace Ostrevan.Client;

/// <summary>The pause of a battle: how both fighters stand, and what else one can do.</summary>
public sealed class BattleGameCharacterSummaryMenu : VyrnMenu
{
    readonly PuzzleCharacterStatList hero = HeroStatList.Create<PuzzleCharacterStatList>(), enemy = HeroStatList.Create<PuzzleCharacterStatList>();
    readonly Button retreat, chat, friends;
    InitData battle = null!;

    BattleGameCharacterSummaryMenu() => (retreat, chat, friends) =
        (Kit.Button("[RETREAT_HEADER]", ButtonRetreat), Kit.Button("[CHAT_HEADER]", ButtonShowChat), Kit.Button("[FRIENDS_HEADER]", ButtonShowFriends));

    [Template("PuzzleBattleGame/PF_Menu_BattleGameCharacterSummary")]
    static SceneObject Build()
    {
        var menu = new BattleGameCharacterSummaryMenu();
        return Kit.Popup(
            "[PAUSE_HEADER]", menu, 1240, new SceneObject("Fighters", new RectTransform()) { new HorizontalGroup { Spacing = 48 }, menu.hero, menu.enemy }.Growing(), Kit.Divider(),
            Kit.Row(Kit.Button("[SETTINGS_HEADER]", menu.ButtonShowSettingsMenu), menu.chat, menu.friends, Kit.Button("[HELP]", menu.ButtonShowHelp), menu.retreat));
    }

    /// <exception cref="InvalidOperationException">The player has no part in the battle.</exception>
    public override void LoadData(MenuData? menuData)
    {
        battle = menuData!.As<InitData>();
        foreach (var hidden in (Button[])[retreat, chat]) hidden.Object.SetActive(!battle.IsPrologueBattle);
        friends.Object.SetActive(NetMember?.HasUnlockedSocial() == true);
        var game = battle.ActiveBattleInstance.GetPuzzleGameByMemberId(NetMember!.MemberId) as BattleGame
            ?? throw new InvalidOperationException("We're not in a battle game?!");
        hero.UpdateDisplayStats(game.PlayerCharacter);
        enemy.UpdateDisplayStats(game.EnemyCharacter);
        base.LoadData(menuData);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        switch (message)
        {
            case ControllerEvent_Start:
                ButtonShowSettingsMenu();
                return true;
            case ControllerEvent_Select:
                ButtonShowChat();
                return true;
            default:
                return base.OnControllerEvent(message, data);
        }
    }

    void ButtonShowSettingsMenu() => SendMenuControllerEvent("ShowSettingsBattle");
    void ButtonShowChat() => SendMenuControllerEvent("ShowChatBattle");
    void ButtonShowFriends() => SendMenuControllerEvent("ShowFriendsBattle");
    void ButtonShowHelp() => SendMenuControllerEvent("ShowPagedTutorial", new HowToPagedMenu.InitData(Tutorials.Id.CombinedBattle));

    public void ButtonRetreat()
    {
        if (!battle.CanRetreat())
        {
            MessageDialog.ShowMessage("[RETREAT_HEADER]", "[RETREAT_BLOCKED]");
            return;
        }
        var warning = (NetClient?.PrimaryRoom as ClientRoom_Instance)?.GetRetreatString() ?? "[RETREAT_CONFIRM]";
        MessageDialog.ShowMessage("[RETREAT_HEADER]", warning, "[CANCEL_HEADER]", "[RETREAT_HEADER]", result =>
        {
            if (result != MessageDialog.Result.Accept) return;
            CloseMenu();
            battle.BattleGameController.CloseMenu();
        }, layoutData: new MessageDialog.LayoutData { IsRisky = true }, tag: BattleGameController.RETREAT_MESSAGE_DIALOG_TAG);
    }

    public sealed class InitData(BattleInstance activeBattleInstance, bool isPrologueBattle, Func<bool> canRetreat, BattleGameController battleGameController)
        : MenuData
    {
        public BattleInstance ActiveBattleInstance { get; } = activeBattleInstance;
        public bool IsPrologueBattle { get; } = isPrologueBattle;
        public Func<bool> CanRetreat { get; } = canRetreat;
        public BattleGameController BattleGameController { get; } = battleGameController;
    }
}
