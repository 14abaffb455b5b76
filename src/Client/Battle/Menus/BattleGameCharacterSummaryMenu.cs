namespace Ostrevan.Client;

/// <summary>The pause of a battle: how both fighters stand, and what else one can do.</summary>
public sealed class BattleGameCharacterSummaryMenu : VyrnMenu
{
    const string WalletMenu = AssetAddressConstants.Menu_Wallet;

    readonly Button retreat, settings, chat, friends, wallet;
    InitData battle = null!;
    TaskHandle loading;

    BattleGameCharacterSummaryMenu()
    {
        retreat = Kit.Button("[RETREAT_HEADER]", ButtonRetreat);
        settings = Kit.Button("[SETTINGS_HEADER]", ButtonShowSettingsMenu);
        chat = Kit.Button("[CHAT_HEADER]", ButtonShowChat);
        friends = Kit.Button("[FRIENDS_HEADER]", ButtonShowFriends);
        wallet = Kit.IconButton("SA_MenuIcons[coin]", ButtonShowWallet, 76);
    }

    public PuzzleCharacterStatList PlayerSummary { get; } = HeroStatList.Create<PuzzleCharacterStatList>();
    public PuzzleCharacterStatList EnemySummary { get; } = HeroStatList.Create<PuzzleCharacterStatList>();

    [Template(AssetAddressConstants.Menu_BattleCharacterSummary)]
    static SceneObject Build()
    {
        var menu = new BattleGameCharacterSummaryMenu();
        var help = Kit.Button("[HELP]", menu.ButtonShowHelp);
        foreach (var way in new[] { menu.settings, menu.chat, menu.friends, help, menu.retreat })
            way.Object.GetComponentInChildren<Label>(includeInactive: true)!.Wraps = false;
        return Kit.Popup(
            "[PAUSE_HEADER]", menu, 1240,
            new SceneObject("Fighters", new RectTransform())
            {
                new HorizontalGroup { Spacing = 48 }, menu.PlayerSummary, menu.EnemySummary,
            }.Growing(), Kit.Divider(),
            Kit.Row(12, menu.settings, menu.chat, menu.friends, menu.wallet, help, menu.retreat));
    }

    /// <exception cref="InvalidOperationException">The player has no part in the battle.</exception>
    public override void LoadData(MenuData? menuData)
    {
        battle = menuData!.As<InitData>();
        if (!battle.BattleGameController.Exists())
        {
            // The battle has begun anew while this was on its way.
            CloseMenu();
            return;
        }
        retreat.Object.SetActive(!battle.IsPrologueBattle);
        chat.Object.SetActive(!battle.IsPrologueBattle);
        friends.Object.SetActive(NetMember?.HasUnlockedSocial() == true);
        wallet.Object.SetActive(!battle.IsPrologueBattle);
        var game = battle.ActiveBattleInstance.GetPuzzleGameByMemberId(NetMember!.MemberId) as BattleGame
            ?? throw new InvalidOperationException("We're not in a battle game?!");
        battle.BattleGameController.PauseAIAutoPlay();
        loading = Engine.Tasks.StartSingle(LoadAsync(game, () => base.LoadData(menuData)), loading, SingleRule.Keep, under: Object);
    }

    /// <summary>The foe may have struck since.</summary>
    public void Refresh()
    {
        if (!IsLoaded) return;
        PlayerSummary.HeroDetailScroller.KeepsPosition = EnemySummary.HeroDetailScroller.KeepsPosition = true;
        loading = Engine.Tasks.StartSingle(LoadAsync(battle.BattleGameController.Game, static () => { }), loading, under: Object);
    }

    /// <summary>Two long pages in one frame would be felt.</summary>
    IEnumerator<Wait> LoadAsync(BattleGame game, Action onLoaded)
    {
        PlayerSummary.UpdateDisplayStats(NetMember?.GetActiveHero()?.Name ?? game.PlayerCharacter.GetName(), game.PlayerCharacter);
        yield return Wait.NextFrame;
        var isStory = NetClient?.PrimaryRoom is ClientRoom_InstanceStory or ClientRoom_InstanceStoryDungeon;
        EnemySummary.UpdateDisplayStats(
            game.EnemyCharacter.GetName(), game.EnemyCharacter, isStory ? battle.ActiveBattleInstance.BattleInformation : null);
        yield return Wait.NextFrame;
        onLoaded();
    }

    /// <summary>The settings open from here, too.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.ChangePhobiaSetting)) Refresh();
    }

    public override void OnPop()
    {
        battle.BattleGameController.ResumeAIAutoPlay();
        base.OnPop();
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

    void ButtonShowSettingsMenu() => SendMenuControllerEvent(MenuEvent_ShowSettingsBattleMenu);
    void ButtonShowChat() => SendMenuControllerEvent(MenuEvent_ShowChatBattleMenu);
    void ButtonShowFriends() => SendMenuControllerEvent(MenuEvent_ShowBattleFriendsMenu);
    void ButtonShowHelp() => Send(MenuMessages.ShowPages, new HowToPagedMenu.InitData(Tutorials.Id.CombinedBattle, skipTransitions: true));

    void ButtonShowWallet() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, WalletMenu);

    public void ButtonRetreat() => battle.BattleGameController.AskForRetreat();

    public sealed class InitData(
        BattleInstance activeBattleInstance, bool isPrologueBattle, BattleGameController battleGameController) : MenuData
    {
        public BattleInstance ActiveBattleInstance { get; } = activeBattleInstance;
        public bool IsPrologueBattle { get; } = isPrologueBattle;
        public BattleGameController BattleGameController { get; } = battleGameController;
    }
}
