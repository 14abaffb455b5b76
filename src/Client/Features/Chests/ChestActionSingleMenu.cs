using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows one chest: what it may hold, what opening it costs, and who could open it for nothing while time passes.</summary>
public partial class ChestActionSingleMenu
{
    const float FlyDelay = 0.15f, FlySeconds = 0.25f, SecondsToFade = 0.3f, FadeSeconds = 0.1f,
        FadeOutSeconds = 0.1f, FadeInSeconds = 0.15f;

    TaskHandle loadHandle, flyHandle, countdown;
    InitData data = null!;
    bool moveChestToStartPositionOnPush, hasEntered;
    Vector3 chestMovementOriginalLocalPosition;
    Vector2 chestIconOriginalSize;
    SceneObject? content;

    public required TWImage BackgroundImage { get; init; }
    public required TWResourceIcon ChestImage { get; init; }
    /// <summary>In the colour of the chest's rarity.</summary>
    public required SetParticleSystemColour Shine { get; init; }
    public required ChestTypeIcon ChestType { get; init; }
    public required Label ChestName { get; init; }
    public required Label ChestLevel { get; init; }
    public required Label ChestContents { get; init; }
    /// <summary>Which key opens it, and what the player's keys open.</summary>
    public required Label KeyLine { get; init; }
    public required CanvasGroupController ChestNameGroup { get; init; }
    public required CanvasGroupController BackingCanvasController { get; init; }
    public required CanvasGroupController ActionCanvasController { get; init; }
    public required ChestActionButtons Actions { get; init; }
    /// <summary>Who is at work on the chest, how long still, and a way to call it off.</summary>
    public required SceneObject MissionGroup { get; init; }
    public required TWImage MinionImage { get; init; }
    public required Label MinionCancelMissionText { get; init; }
    public required Button MinionCancelMissionButton { get; init; }
    public required MinionList ActionMinionList { get; init; }
    public required SceneObject ActionMinionGroup { get; init; }
    /// <summary>Tells more of them, for a chest that can wait.</summary>
    public required Button MinionsButton { get; init; }

    public ChestResource Chest => data.Chest;
    public Tutorials.StepId RunTutorial { get; private set; }

    /// <summary>What the list of the contents teaches.</summary>
    public Tutorials.StepId OpenChestTutorial { get; private set; }

    MissionResource? Mission => NetMember is { } member && member.TryGetChestMission(Chest.ResourceId, out var mission) ? mission : null;

    public override void LoadData(MenuData? menuData) =>
        loadHandle = Engine.Tasks.StartSingle(LoadDataAsync(menuData!.As<InitData>()), loadHandle, SingleRule.Keep, under: Object);

    IEnumerator<Wait> LoadDataAsync(InitData initData)
    {
        (data, RunTutorial) = (initData, initData.RunChestActionTutorial);
        Actions.Opened = (_, contents) => ShowContents(contents);
        Actions.Salvaged = _ => Engine.Tasks.Start(SalvageChestAsync(), under: Object);
        ShowPrices(() =>
        {
            Actions.ShowPrices();
            ShowKeys();
        });
        var image = HoldInput();
        ChestImage.SetOnMainImageSet(OnChestImageSet);
        ChestImage.SetIconAddress(RewardUtility.GetResourceIconAddress(Chest.Hash, Chest.Tier, useLargeIcon: true));
        ChestType.SetIcon(Chest);
        ChestName.SetLocalizedText(Chest.GetChestName());
        ChestName.Color = ColorPaletteManager.GetColorForRarity(Chest.Tier + 1);
        Shine.SetStartColour(ChestName.Color, keepUniqueAlphaValues: true);
        var isLesson = GameVariables.Inst.Tutorial.IsTutorialChestRecipe(Chest.RecipeName);
        ChestLevel.SetLocalizedText(isLesson ? "[LEVEL_N]" : "[CHEST_LEVEL_N]", Chest.Level);
        ChestContents.SetLocalizedText(isLesson ? "[CHEST_CONTENTS_LESSON]" : $"[CHEST_CONTENTS_{Chest.Tier:00}]");
        BackgroundImage.SetImageAddress(data.BackgroundAddressOverride);
        Object.GetComponentInChildren<MenuBlocker>(includeInactive: true)!.ShowsMenus = data.BackgroundAddressOverride != "";
        MinionsButton.Object.SetActive(!data.MustBeActioned);
        ShowMinions(this, HoldInput());
        if (data.OriginatingChestIconRectTransform is { } icon) BeginAt(icon);
        yield return Wait.While(() => BusyRef > 0);
        OnDataLoaded();

        void OnChestImageSet(TWImage _)
        {
            ChestImage.RemoveOnMainImageSet(OnChestImageSet);
            image.Dispose();
        }
    }

    /// <param name="loading">Let go when the list is there.</param>
    void ShowMinions(VyrnMenu? parent, Hold? loading)
    {
        var minions = Mission == null && !Chest.IsUnlocked ? MinionList.GetAvailableMinionList(NetMember) : null;
        ActionMinionGroup.SetActive(minions != null);
        if (minions == null) loading?.Dispose();
        else ActionMinionList.SetData(minions, parent, () => loading?.Dispose(), Chest, NetMember);
    }

    /// <summary>The chest flies from where the player has pressed it.</summary>
    void BeginAt(RectTransform icon)
    {
        moveChestToStartPositionOnPush = true;
        foreach (var group in Groups) group.SetAlpha(0);
        var chest = ChestImage.Rectangle!;
        chestMovementOriginalLocalPosition = chest.LocalPosition;
        chestIconOriginalSize = chest.SizeDelta;
        chest.Position = icon.Position;
        chest.SizeDelta = icon.Size;
    }

    CanvasGroupController[] Groups => [ActionCanvasController, BackingCanvasController, ChestNameGroup];

    public override void OnPush()
    {
        if (moveChestToStartPositionOnPush) flyHandle = Engine.Tasks.StartSingle(FlyInAsync(), flyHandle, SingleRule.Keep, under: Object);
        else RunTutorialOnPush();
        base.OnPush();
    }

    IEnumerator<Wait> FlyInAsync()
    {
        using var hold = HoldInput();
        var chest = ChestImage.Rectangle!;
        var options = new TweenOptions(Ease.CubicInOut, FlyDelay);
        Engine.Tweens.Start(chest, Tweened.LocalPosition, chestMovementOriginalLocalPosition, FlySeconds, options);
        Engine.Tweens.Start(chest, Tweened.SizeDelta, chestIconOriginalSize, FlySeconds, options);
        yield return Wait.Seconds(SecondsToFade);
        foreach (var group in Groups) group.BeginFadeInByRate(FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        RunTutorialOnPush();
    }

    /// <summary>Among the minions the chest may have been opened, or one of them sent, woken or let go.</summary>
    public override void OnEnter()
    {
        var isThere = NetMember?.GetChest(Chest.ResourceId) != null;
        if (!isThere && data.OnActioned == null) CloseMenu();
        if (isThere && hasEntered) ShowMinions(this, loading: null);
        hasEntered = true;
        RefreshActions();
        base.OnEnter();
    }

    void RefreshActions()
    {
        if (NetMember is not { } member || member.GetChest(Chest.ResourceId) == null) return;
        Actions.SetData(Chest, member, isStored: !data.MustBeActioned);
        ShowKeys();
        var mission = Mission;
        MissionGroup.SetActive(mission != null);
        if (mission != null) ActionMinionGroup.SetActive(false);
        MinionImage.SetImageAddress(mission?.Minion is { } minion ? AssetAddressUtility.MinionIcon(minion.MinionId) : "");
        countdown.Kill();
        var isUnderWay = mission != null && !mission.IsTimerFinished(member.GetDate());
        MinionCancelMissionButton.Object.SetActive(isUnderWay);
        if (isUnderWay) countdown = MecUtility.BeginUpdateCountdownLabel(
            MinionCancelMissionText, mission!.Timer!.EndDate, member.GetDateOffset(), BeginRefreshChestActions, "[REMAINING:_N]");
        else MinionCancelMissionText.SetLocalizedText("[MISSION_COMPLETE!]");
    }

    /// <summary>While a minion is at work on the chest, none can be used.</summary>
    void ShowKeys()
    {
        // The key that has just opened it is not missed.
        if (NetMember is not { } member || member.GetChest(Chest.ResourceId) == null) return;
        KeyLine.Text = Mission == null ? ChestKeys.Describe(Chest, member) : "";
        KeyLine.Object.SetActive(KeyLine.Text != "");
    }

    void BeginRefreshChestActions() => Engine.Tasks.Start(RefreshChestActionsAsync(), under: Object);

    IEnumerator<Wait> RefreshChestActionsAsync()
    {
        ActionCanvasController.Deactivate();
        ActionCanvasController.BeginFadeOutByRate(FadeOutSeconds);
        yield return Wait.Seconds(FadeOutSeconds);
        yield return Wait.While(() => BusyRef > 0);
        ShowMinions(this, loading: null);
        RefreshActions();
        yield return Wait.Seconds(FadeOutSeconds);
        yield return Wait.For(ActionCanvasController.BeginFadeInByRate(FadeInSeconds, ActionCanvasController.Activate));
    }

    // What the player decides.

    public void ButtonStoreChest() => StoreChest(0);

    /// <summary>A lesson has just told what comes of it.</summary>
    public void ButtonActionChestWithMinion(long minionResourceId)
    {
        if (RunTutorial != Tutorials.StepId.Invalid) StoreChest(minionResourceId);
        else Actions.ConfirmMinion(minionResourceId, () => StoreChest(minionResourceId));
    }

    public void ButtonShowMinions() => Send(MenuMessages.ShowChest, Chest.ResourceId);

    public void ButtonCancelMission()
    {
        if (Mission is not { } mission) return;
        if (mission.IsTimerFinished(NetMember!.GetDate())) ChestOpening.Open(this, mission, ShowContents);
        else ChestOpening.CallBack(this, mission, BeginRefreshChestActions);
    }

    /// <param name="minionResourceId">Who opens it meanwhile; 0 for nobody.</param>
    void StoreChest(long minionResourceId)
    {
        if (data.MustBeActioned && NetMember is { } member && member.Chests.Count > member.MaxStoredChests)
            Engine.Tasks.Start(MakeRoomAsync(minionResourceId), under: Object);
        else Store(minionResourceId);
    }

    void Store(long minionResourceId)
    {
        if (minionResourceId == 0) ChestActioned(ResultType.Stored);
        else Ask((ClientRoom room) => room.Do_MissionNew(Chest.ResourceId, minionResourceId), _ => ChestActioned(ResultType.Stored));
    }

    IEnumerator<Wait> MakeRoomAsync(long minionResourceId)
    {
        var result = ChestActionMenu.ResultType.Error;
        yield return Wait.For(
            Owner!.BeginPushChildMenu(ChestActionMenu.Address, new ChestActionMenu.InitData(Chest.ResourceId, answer => result = answer)));
        yield return Wait.Until(IsOwnersActiveMenu, mayLast: true);
        if (result == ChestActionMenu.ResultType.Error) Debug.LogError("Chest action encountered an error");
        if (result == ChestActionMenu.ResultType.Stored) Store(minionResourceId);
    }

    void ChestActioned(ResultType result)
    {
        data.OnActioned?.Invoke(result);
        if (data.CloseOnActioned) CloseMenu();
    }

    public override bool OnControllerEvent(string message, object? eventData)
    {
        if (message == MenuEvent_OnPushComplete) return base.OnControllerEvent(message, eventData);
        if (InputBlocked) return true;
        if (message != ControllerEvent_Back) return base.OnControllerEvent(message, eventData);
        if (RunTutorial == Tutorials.StepId.Invalid) StoreChest(0);
        return true;
    }

    // What comes of it.

    void ShowContents(List<ResourceChange> contents) => Engine.Tasks.Start(UnlockChestAsync(contents), under: Object);

    IEnumerator<Wait> UnlockChestAsync(IReadOnlyList<ResourceChange> rewards)
    {
        var chapter = StoryQuestDataManager.GetChapterIndexFromQuestId(Chest.DungeonChapterId);
        var background = AssetAddressUtility.DungeonBackground(Math.Max(1, chapter));
        yield return Wait.For(Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_OpenChest, new OpenChestData(
            Chest.Hash, Chest.Tier, rewards, background, OpenChestTutorial, isFromRewardsList: true, onRewardListCloseOverride: null)));
        // What comes next may take a moment, and nobody opens it twice.
        content?.SetActive(false);
        yield return Wait.While(() => data.OnActioned != null && !IsOwnersActiveMenu(), mayLast: true);
        ChestActioned(ResultType.Unlocked);
    }

    /// <summary>What it has brought may be shown first.</summary>
    IEnumerator<Wait> SalvageChestAsync()
    {
        yield return Wait.NextFrame;
        yield return Wait.While(() => ChestOpening.IsWalletShown);
        ChestActioned(ResultType.Salvaged);
    }
}
