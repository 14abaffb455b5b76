using System.Numerics;
using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>An adventure as a map of stops: where one may go, what it costs, and how the hero is.</summary>
public sealed partial class AdventureMapMenu : WorldMapMenu, IAdventureMenu
{
    const float ArrivalSeconds = 0.5f;

    TaskHandle collecting, celebration;

    public required AnchorHeroButton HeroButton { get; init; }
    public required AnchorGearButton GearButton { get; init; }
    public required AdventureHeader Header { get; init; }
    public required AdventureSupplies Supplies { get; init; }
    public required AdventureMapView View { get; init; }
    public required TWButton StartButton { get; init; }
    /// <summary>Tells all menus over this map what fights are like, and what merchants sell.</summary>
    public required MenuStatusEffectLoader Effects { get; init; }

    public EventAdventureMapHandler Map => field ??= new EventAdventureMapHandler(this, View);
    public AdventureNodeActivatedPanel ActivatedPanel => View.ActivatedPanel;
    public AdventureData? ActiveAdventureData => Map.ActiveAdventureData;
    public AdventureEventData EventData => Map.ActiveAdventureContainerData;
    public AdventureProgressResource? AdventureProgress => Map.AdventureProgress;
    public IResourceCurrencyParent CurrencyParent => Map.CurrencyParent;
    public AdventureEventProgressResource? Run => (AdventureEventProgressResource?)AdventureProgress;

    /// <summary>An adventure that is played once has come to its end.</summary>
    public bool AdventureComplete { get; private set; }

    /// <summary>As the player has chosen it for the next run.</summary>
    public int SelectedDifficulty { get; set; }

    public ClientRoom_AdventureEvent? AdventureRoom =>
        Owner?.GetCurrentRoomController<AdventureRoomController>()?.AdventureRoom as ClientRoom_AdventureEvent;

    /// <summary>An upright window sees much farther than from side to side.</summary>
    protected override float CoveredAbove => Engine.Screen.Width < Engine.Screen.Height ? 110 : 50;
    protected override float CoveredBelow => 40;
    protected override float CoveredAside => Engine.Screen.Width < Engine.Screen.Height ? 0 : 30;

    public override bool AwaitsNewDay => true;

    public override bool IsHeroSwapSafeMenu() =>
        CanSwapHero && ActiveAdventureData is { } map && NetMember?.GetActiveHero() is { } hero && map.HeroCanAccess(hero);

    public override void LoadData(MenuData? menuData)
    {
        Effects.Initialize();
        Map.LoadTemplates();
        MecUtility.DoActionWhenFalse(this, () => GetIsBusy() || AdventureRoom?.Adventure == null || !Effects.IsLoaded(), () =>
        {
            Map.InitializeData(AdventureRoom!.Adventure!, AdventureRoom.EventData);
            OnDataLoaded();
        });
    }

    public override void OnPush()
    {
        ClientRoom.OnSyncInfoDone += OnSyncInfoDone;
        base.OnPush();
    }

    protected override void OnDestroyed()
    {
        ClientRoom.OnSyncInfoDone -= OnSyncInfoDone;
        base.OnDestroyed();
    }

    public override void OnEnter()
    {
        RefreshAll();
        if (MapController is { LoadedEnvironment: true }) Map.RefreshMapLitter(moveCamera: !TryCollectRewards());
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        if (willBePoppedOrReplaced) Map.Stop();
        base.OnExit(willBePoppedOrReplaced);
    }

    protected override void WorldMapEnvironmentLoaded()
    {
        MapController!.SetCanDragCamera(true);
        Map.RefreshMapLitter(moveCamera: !TryCollectRewards());
    }

    public override void ClearMapLitter()
    {
        Map.Clear();
        base.ClearMapLitter();
    }

    public override void DoSelectedNodeAction(object? callbackObject, bool secondaryAction) => ActivatedPanel.OnButtonDoNodeAction();

    // What the player has come to.

    void RefreshAll()
    {
        if (ActiveAdventureData == null || NetMember is not { } member || member.GetActiveHero() is not { } hero) return;
        Map.RefreshData();
        ShowStart(hero);
        HeroButton.SetData(member, NetClient);
        GearButton.SetData(member, notifyOnUniqueGearOnly: false);
        Header.Refresh(this);
        Supplies.Refresh(this);
        // Offers and the merchant's vault, which lie over the map, sell gems and take them.
        ShowPrices(() => Supplies.ShowPrice(member));
    }

    /// <summary>One that can be repeated is forgotten when its reward has been taken.</summary>
    internal AdventureEventProgressResource? FindRun(AdventureEventData adventure)
    {
        var runs = NetMember?.GetAllAdventureEventProgressResources(adventure.Id) ?? [];
        AdventureComplete = !adventure.Repeatable && runs.Exists(run => run.Completed);
        return AdventureComplete ? runs.MaxBy(run => run.Difficulty) : runs.Find(run => !run.Completed || !run.RewardCollected);
    }

    void ShowStart(HeroResource hero)
    {
        var canAccess = ActiveAdventureData!.HeroCanAccess(hero);
        StartButton.Object.SetActive(Run == null && !AdventureComplete);
        StartButton.SetInteratable(canAccess);
        if (StartButton.Object.ActiveSelf) InitialSelection = (RectTransform)StartButton.Transform;
        if (canAccess) StartButton.SetText("[SELECT_DIFFCULTY_HEADER]");
        else StartButton.SetText("[LEVEL_N_REQUIRED_HEADER]", $"{ActiveAdventureData.LevelRequired}");
    }

    // What the server has answered.

    /// <summary>Merchants and others ask on menus of their own.</summary>
    void OnSyncInfoDone(EditableSyncInfo sync)
    {
        if (ActiveAdventureData == null || AdventureRoom == null) return;
        if (!IsAboutThis(sync)) return;
        RefreshAll();
        Map.RefreshActiveNode(moveCamera: !TryCollectRewards());
        if (sync.Is(Requests.StartAdventureEvent)) SetOut();
        if (sync.Is(Requests.CollectStepReward)) ShowRewards(ChangesOf(sync));
    }

    /// <summary>Whatever has asked for it is about the way before.</summary>
    void SetOut()
    {
        Map.RefreshMapLitter(moveCamera: true);
        if (Owner!.CurrentMenu is AdventureDifficultyMenu or PrebattleMenu) Owner.CurrentMenu.CloseMenu();
    }

    static bool IsAboutThis(EditableSyncInfo sync) =>
        AdventureNodeActions.IsAboutStep(sync) || sync.Is(Requests.BuyFromAdventureShop)
        || sync.Is(Requests.ChangeAdventureDifficulty) || sync.Is(Requests.StartAdventureEvent) || sync.Is(Requests.ReviveInAdventure);

    static List<ResourceChange> ChangesOf(EditableSyncInfo sync) => (sync as SyncInfo<List<ResourceChange>>)?.Result ?? [];

    void ShowRewards(List<ResourceChange> rewards)
    {
        if (rewards.Count > 0)
            Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplayPopOver, new RewardListData(rewards)
            {
                ResourceCurrencyParent = CurrencyParent, OnPushAudioEvent = "Play_OpenLoot",
            });
    }

    // The end.

    /// <summary>The answer that has completed the adventure must have been taken before the next request.</summary>
    bool TryCollectRewards()
    {
        if (Run is not { Completed: true, RewardCollected: false }) return false;
        collecting = Engine.Tasks.StartSingle(CollectRewardsAsync(Run.Difficulty), collecting, SingleRule.Keep, under: Object);
        return true;
    }

    IEnumerator<Wait> CollectRewardsAsync(int difficulty)
    {
        yield return Wait.NextFrame;
        yield return Wait.While(() => InputBlocked || !IsOwnersActiveMenu());
        AskAndShow((ClientRoom_AdventureEvent room) => room.Do_CollectEventRewards(difficulty), Celebrate);
    }

    void Celebrate(List<ResourceChange> rewards) =>
        celebration = Engine.Tasks.StartSingle(CelebrateAsync(rewards), celebration, SingleRule.Keep, under: Object);

    IEnumerator<Wait> CelebrateAsync(List<ResourceChange> rewards)
    {
        // Whoever left the map now would never see them.
        using var hold = HoldInput(mayLast: true);
        AudioManager.PostEvent("BossAnnouncement_End");
        var place = Vector2.Zero;
        var last = Map.ActiveNodeGroupData!.Nodes!.First(node => node.IsFinalNode(skipPortalCheck: false));
        if (MapController is { } map && Map.LitterDictionary.GetValueOrDefault(last.Id) is { } tile)
        {
            map.BeginMoveCameraOverPosition(tile.Transform.Position, canDragTarget: false);
            map.SetToRewardsLevel();
            yield return Wait.Seconds(ArrivalSeconds);
            yield return Wait.While(() => map.IsCameraBlending, mayLast: true);
            if (map.CameraBrain?.OutputCamera is { } camera && camera.WorldToViewport(tile.Transform.Position) is var seen)
                place = Rectangle!.Size * new Vector2(seen.X - 0.5f, seen.Y - 0.5f);
        }
        ControllerManager.Inst?.VibrateController(0.7f, duration: 0.25f);
        AudioManager.PostEvent("star_upgrade");
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_AdventureRewards,
            new RewardListAdventureRewards.InitData(rewards, EventData, place, Leave, "Play_OpenLoot"));
    }

    /// <summary>To where adventures are chosen, or else home.</summary>
    public void Leave() => CloseMenu();

    // What the player does.

    public void ButtonSelectDifficulty() => Map.Open(AssetAddressConstants.Menu_AdventureDifficulty, new AdventureDifficultyMenu.InitData(
        EventData, difficulty => SelectedDifficulty = difficulty, ButtonStartAdventureAtDifficulty));

    public void ButtonStartAdventureAtDifficulty()
    {
        var slot = EventData.GetDifficultyArrayIndexFromDifficulty(SelectedDifficulty);
        if (slot < 0) return;
        var question = AdventureDifficultyChoice.Suits(NetMember!.GetActiveHero()!, EventData, slot)
            ? "[CONFIRM_DIFFICULTY_MESSAGE]" : "[CONFIRM_HIGH_DIFFICULTY_MESSAGE]";
        var name = LocalizationCodesUtility.AdventureDifficulty(SelectedDifficulty).Localize();
        MessageDialog.ShowMessage("[CONFIRM_DIFFICULTY_HEADER]", question.Localize(name), "[NO_HEADER]", "[YES_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) Send(MenuMessages.StartAdventureEvent, (slot, true));
        });
    }

    /// <summary>At the same difficulty, with whoever is the hero now.</summary>
    public void BeginAnew() =>
        Send(MenuMessages.StartAdventureEvent, (Math.Max(0, EventData.GetDifficultyArrayIndexFromDifficulty(Run!.Difficulty)), true));

    /// <summary>Whoever could not fight all the same reads so before they pay.</summary>
    public void ButtonReviveWithGems()
    {
        var cost = GameVariables.Inst.Adventure.GemReviveCostResourceChange;
        if (!CanPay([cost]) || Run!.HasEnergyToGoOn(ActiveAdventureData!)) ShowResourceSpendConfirmationOrUpsellMenu(cost, Revive);
        else MessageDialog.ShowMessage(
            "[SPEND_RESOURCES_CONFIRMATION_TITLE]", $"{"[ADVENTURE_DOWN_AND_SPENT]".Localize()}\n{MessageDialog.TellPrice([cost])}",
            "[CANCEL_HEADER]", "[YES_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept) Revive();
            });

        void Revive() => Send(MenuMessages.ReviveInAdventure);
    }

    public void ButtonShowInfo() =>
        Map.Open(AssetAddressConstants.Menu_AdventureInfo, new AdventureInfoMenu.InitData(EventData, Run), MenuSystem.LayerType.Popup);

    /// <summary>The cart stands where the player is.</summary>
    public void ButtonShowShop()
    {
        var place = ActiveAdventureData!.GetNode(Run!.CurrentNodeId).FindEnvironment(Math.Max(Run.CurrentStepIndex, 0));
        Map.Open(AssetAddressConstants.Menu_AdventureShop, new AdventureShopMenu.InitData(
            EventData, Run.ResourceId, place >= 0 ? place : StructureController.GetCurrentEnvironmentId()));
    }

    /// <summary>Asks before the way that lies behind the player is lost, or pays less from here on.</summary>
    internal static void ConfirmLoss(string title, string question, Action onAccepted) =>
        MessageDialog.ShowRiskyQuestion(title, question, "[NO_HEADER]", "[YES_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) onAccepted();
        });
}
