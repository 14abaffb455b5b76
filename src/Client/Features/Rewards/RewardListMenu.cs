using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows rewards one after the other, tells what each of them is, and lets the player use them at once.</summary>
public partial class RewardListMenu : VyrnMenu
{
    const float InformationFade = 0.15f, NavigationFade = 0.25f, RevealScale = 1.5f, SecondsToOptions = 0.5f;

    const double SecondsToSee = 0.7;

    /// <summary>Of the places side by side, the one in the middle shows the reward that is told of.</summary>
    const int FocusRewardAnchorIndex = 2, RewardAnchorCount = 5;

    RewardListData data = null!;
    TaskHandle loadHandle, revealRewardHandle, revealNextRewardTaskHandle, skipRewardsTaskHandle;
    int revealedCount;
    double seenAt;

    public required SceneObject RewardAnchorParent { get; init; }
    public required CycleValueInt RewardNavigation { get; init; }
    public required CanvasGroupController RewardNavigationController { get; init; }
    public required Button SkipButton { get; init; }
    public required Button ContinueButton { get; init; }

    /// <summary>Not seen: where keys and gamepads ask for the next reward, before there is a button for it.</summary>
    public required Button NextButton { get; init; }
    public required Label HeadingLabel { get; init; }
    public required ExperienceDisplay ExperienceDisplay { get; init; }
    public required TWImage BackgroundImage { get; init; }
    /// <summary>Shown without a background of its own.</summary>
    public required SceneObject EnvironmentImage { get; init; }
    /// <summary>What shines behind the reward that is told of, in the colour of its rarity.</summary>
    public required SetParticleSystemColour BackgroundEffectColourController { get; init; }
    public required SetParticleSystemColour OpenEffectColourController { get; init; }

    public float RewardScaleTime { get; set; } = 0.35f;
    public float RewardAppearTime { get; set; } = 0.25f;
    public float RewardAppearDelay { get; set; } = 0.15f;
    public float RewardNavigateMovementTime { get; set; } = 0.35f;

    /// <summary>Seconds for which a reward stands before the next one comes; below 0 it waits for a press.</summary>
    public float RewardLingerTimer { get; set; } = 1;
    public float NonFocusedScale { get; set; } = 0.8f;
    public Ease RewardScaleTween { get; set; } = Ease.ExpoIn;

    public ResourceChange[] PendingRewards { get; private set; } = [];
    public RewardListEntry[] RewardEntries { get; private set; } = [];

    /// <summary>−1 before the first.</summary>
    public int CurrentRewardDataIndex { get; private set; } = -1;

    /// <summary>A reward is being revealed, or the next one comes by itself.</summary>
    public bool IsAnimatingRewards => revealRewardHandle.IsRunning || revealNextRewardTaskHandle.IsRunning;

    bool IsLast => CurrentRewardDataIndex >= PendingRewards.Length - 1;
    bool IsAllRevealed => revealedCount == PendingRewards.Length;
    bool BringsExperience => Array.Exists(PendingRewards, reward => reward is ChangeExperienceAdd);
    ResourceChange? Focused => CurrentRewardDataIndex >= 0 ? PendingRewards[CurrentRewardDataIndex] : null;

    public override void LoadData(MenuData? menuData)
    {
        data = menuData as RewardListData ?? throw new ArgumentException("[RewardListMenu.InitialiseMenu] No valid init data passed in.");
        loadHandle = Engine.Tasks.StartSingle(LoadDataAsync(data), loadHandle, under: Object);
    }

    protected virtual IEnumerator<Wait> LoadDataAsync(RewardListData initData)
    {
        HeadingLabel.SetLocalizedText(initData.Heading);
        HeadingLabel.Object.SetActive(initData.Heading != "");
        BackgroundImage.SetImageAddress(initData.BackgroundImageAddress);
        EnvironmentImage.SetActive(initData.BackgroundImageAddress == "");
        OpenEffectColourController.SetStartColour(
            ColorPaletteManager.GetColorForRarity(initData.OpenRarityColor), keepUniqueAlphaValues: true);
        var rewards = RewardUtility.GetDisplayResourceChanges(initData.Rewards);
        ParseRewardsForDisplay(rewards);
        PendingRewards = [.. SortRewards(rewards).OfType<ResourceChange>()];
        overrideNames = [.. PendingRewards.Select(reward => IsGone(reward) ? NameWithFate(reward, "[SALVAGED_AFFIX]") : null)];
        RewardEntries = [.. PendingRewards.Select(CreateEntry)];
        // The display of experience lets them go on.
        if (BringsExperience) GameNotificationMenu.DisableNotificationContext(GameNotificationContext.HeroLevelUp);
        RewardNavigation.Init(0, PendingRewards.Length, 0);
        RewardNavigationController.Object.SetActive(false);
        ContinueButton.Object.SetActive(false);
        RewardInformationCanvas.SetAlpha(0);
        HideOptions();
        ListenToChest();
        ChooseTutorial(initData);
        var areMinionsThere = false;
        if (!ShowMinions(() => areMinionsThere = true)) areMinionsThere = true;
        yield return Wait.While(() => !areMinionsThere || BackgroundImage.IsLoadingAsset);
        ShineFor(PendingRewards.FirstOrDefault());
        OnDataLoaded();
    }

    /// <summary>A follower is a feast, whatever else comes along.</summary>
    void ShineFor(ResourceChange? reward)
    {
        var rarity = Array.Exists(PendingRewards, change => change is ChangeObjectAdd added && added.IsFollower())
            ? (int)RarityType.Legendary : RewardUtility.GetRevealRarity(reward);
        BackgroundEffectColourController.SetStartColour(ColorPaletteManager.GetColorForRarity(rarity), keepUniqueAlphaValues: true);
    }

    public override void OnPush()
    {
        OpenEffectColourController.Play();
        if (data.OnPushAudioEvent != "") AudioManager.PostEvent(data.OnPushAudioEvent);
        if (PendingRewards.Length == 0)
        {
            ShowNavigationMenu();
            InitialSelection = ContinueButton.Rectangle;
        }
        RevealNextReward(disableExtraOptions: false);
        IShop.Current?.TellSeen();
        base.OnPush();
    }

    public override void OnPop()
    {
        base.OnPop();
        // The place behind the menus would cover a map.
        if (ReferenceHandle.Get<Camera>("BaseCamera") is { } camera) camera.Enabled = !WorldMapController.IsShown;
        BringBarBack(Owner?.CurrentMenu);
    }

    /// <summary>It was hidden here, and begins with the amounts from before.</summary>
    void BringBarBack(VyrnMenu? next) => next?.UpdateSystemBar(new SystemBarMenuFull.InitData(PendingRewards));

    public override void OnPopComplete()
    {
        base.OnPopComplete();
        // Below the last popup it is the screen that has a bar.
        if (Owner?.CurrentMenu == null) BringBarBack(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu);
        if (MenuSystem.Get(MenuSystem.LayerType.Utility) is { } bars)
            Engine.Tasks.Start(FlyIntoBarAsync(bars, PendingRewards), under: bars.Object);
    }

    /// <summary>Only what the bar counts flies there. All else has been seen here.</summary>
    static IEnumerator<Wait> FlyIntoBarAsync(MenuSystem bars, ResourceChange[] gains)
    {
        yield return Wait.While(() => bars.InputBlocked);
        if (bars.CurrentMenu is SystemBarMenuFull bar)
            StructureController.UpdateDisplayedCurrenciesWithRewards(
                [.. gains.OfType<ChangeIntField>().Where(gain => bar.GetCurrencyLabel(gain.Hash) != null)], skipWallet: true);
    }

    protected override void OnDestroyed()
    {
        revealNextRewardTaskHandle.Kill();
        if (BringsExperience) GameNotificationMenu.EnableNotificationContext(GameNotificationContext.HeroLevelUp);
        statusEffects.Unload();
        if (MenuSystem.Get(MenuSystem.LayerType.Anchor) is { } hub && hub.Object.ActiveInHierarchy)
            hub.BroadcastControllerEvent(MenuMessages.ShowCharacterPreview.Name);
        base.OnDestroyed();
    }

    public override void CloseMenu()
    {
        if (data.OnCloseOverride != null) data.OnCloseOverride();
        else base.CloseMenu();
    }

    // One after the other.

    public void RevealNextReward(bool disableExtraOptions)
    {
        if (CurrentRewardDataIndex + 1 >= RewardEntries.Length) return;
        SkipButton.Object.SetActive(RewardEntries.Length > 2 && CurrentRewardDataIndex + 1 < RewardEntries.Length - 1);
        LeadOn();
        revealNextRewardTaskHandle.Kill();
        ExperienceDisplay.Hide();
        CurrentRewardDataIndex++;
        revealedCount = Math.Max(revealedCount, CurrentRewardDataIndex + 1);
        ArrangeEntries(RewardAppearTime, exceptFocused: true);
        RewardInformationCanvas.BeginFadeOutByRate(InformationFade);
        revealRewardHandle = Engine.Tasks.StartSingle(RevealRewardAsync(disableExtraOptions), revealRewardHandle, under: Object);
    }

    IEnumerator<Wait> RevealRewardAsync(bool disableExtraOptions)
    {
        var index = CurrentRewardDataIndex;
        var entry = RewardEntries[CurrentRewardDataIndex];
        ShowPlace(index);
        Engine.Tweens.Stop(entry.Transform);
        entry.Transform.LocalPosition = PlaceOf(FocusRewardAnchorIndex);
        entry.Transform.LocalScale = new Vector3(RevealScale);
        yield return Wait.Until(() => entry.HasLoaded);
        Engine.Tweens.Start(entry.Transform, Tweened.LocalScale, Vector3.One, RewardScaleTime,
            new TweenOptions(RewardScaleTween, RewardAppearDelay, OnStart: entry.PlayEffect));
        RewardAudio.PlayNextDrop(PendingRewards[index], index);
        yield return Wait.For(Engine.Tweens.Start(
            entry.CanvasGroup!, Tweened.GroupAlpha, 1, RewardAppearTime, new TweenOptions(RewardScaleTween, RewardAppearDelay)));

        SetRewardData(index, disableExtraOptions, firstTimeReveal: true);
        RewardInformationCanvas.BeginFadeInByRate(InformationFade);
        if (NetMember is { } member) ExperienceDisplay.Play(PendingRewards[index], member, data.LevelUpRewards);
        TryRunRewardRevealTutorial(PendingRewards[index], entry);
        yield return Wait.While(() => ShowingRevealTutorial, mayLast: true);
        if (index < PendingRewards.Length - 1)
        {
            if (RewardLingerTimer < 0) yield break;
            yield return Wait.While(() => ExperienceDisplay.IsPlaying, mayLast: true);
            revealNextRewardTaskHandle = MecUtility.DoActionAfterDelay(
                this, RewardLingerTimer, () => RevealNextReward(disableExtraOptions: true));
        }
        else FinishReveal();
    }

    void FinishReveal()
    {
        if (Focused is ChangeObjectAdd chest && chest.IsChest() && NetMember?.GetChest(chest.ResourceId) == null)
        {
            ChestRewardActioned = true;
            Rename(CurrentRewardDataIndex, "[ACTIONED_AFFIX]");
        }
        SkipButton.Object.SetActive(false);
        ShowNavigationMenu();
        revealNextRewardTaskHandle = MecUtility.DoActionAfterDelay(this, SecondsToOptions, () =>
        {
            SetRewardData(CurrentRewardDataIndex);
            SelectNextStep();
            HoldPresses(this);
            seenAt = Engine.Clock.RealTime + SecondsToSee;
            TryRunEndOfRewardsTutorial();
        });
    }

    /// <summary>Whoever has hurried everything here has not seen it yet.</summary>
    internal static void HoldPresses(VyrnMenu menu) =>
        Engine.Navigator.IgnorePresses(menu.Object, until: Engine.Clock.RealTime + SecondsToSee);

    public void ShowNavigationMenu()
    {
        ContinueButton.Object.SetActive(true);
        NextButton.Object.SetActive(false);
        LeadOn();
        if (PendingRewards.Length < 2 || RewardNavigationController.Object.ActiveSelf) return;
        RewardNavigationController.Object.SetActive(true);
        RewardNavigationController.SetAlpha(0);
        RewardNavigationController.BeginFadeInByRate(NavigationFade);
    }

    public void ButtonSkipRewards() =>
        skipRewardsTaskHandle = Engine.Tasks.StartSingle(SkipAsync(), skipRewardsTaskHandle, SingleRule.Keep, under: Object);

    /// <summary>Each call replaces the reveal before, so that only the last one plays to its end.</summary>
    IEnumerator<Wait> SkipAsync()
    {
        SkipButton.Object.SetActive(false);
        while (!IsLast)
        {
            RewardEntries[Math.Max(CurrentRewardDataIndex, 0)].Alpha = 1;
            RevealNextReward(disableExtraOptions: true);
            yield return Wait.NextFrame;
        }
    }

    void Hurry()
    {
        if (!IsAllRevealed || ExperienceDisplay.LevelUp.IsPlaying) SendOkayButtonEvent();
    }

    // Looking back.

    public void ChangeReward(int newIndex)
    {
        if (newIndex < 0 || newIndex >= PendingRewards.Length || newIndex == CurrentRewardDataIndex) return;
        // What the lesson is about must stay where it is.
        if (RunTutorial != Tutorials.StepId.Invalid && IsAllRevealed)
        {
            ShowPlace(CurrentRewardDataIndex);
            return;
        }
        revealNextRewardTaskHandle.Kill();
        if (newIndex >= revealedCount)
        {
            RevealNextReward(disableExtraOptions: false);
            return;
        }
        ExperienceDisplay.Hide();
        CurrentRewardDataIndex = newIndex;
        ArrangeEntries(RewardNavigateMovementTime, exceptFocused: false);
        ShowPlace(newIndex);
        SetRewardData(newIndex);
    }

    /// <summary>Those that are revealed stand in their order; the focused one is the largest.</summary>
    void ArrangeEntries(float seconds, bool exceptFocused)
    {
        // What stands further away is not seen, and stays there.
        const int reach = FocusRewardAnchorIndex + 1;
        for (var index = Math.Max(0, CurrentRewardDataIndex - reach);
            index < Math.Min(revealedCount, CurrentRewardDataIndex + reach + 1); index++)
        {
            var place = index - CurrentRewardDataIndex + FocusRewardAnchorIndex;
            if (exceptFocused && index == CurrentRewardDataIndex) continue;
            var entry = RewardEntries[index];
            var isFocused = index == CurrentRewardDataIndex;
            Engine.Tweens.Finish(entry.Object);
            Engine.Tweens.Start(entry.Transform, Tweened.LocalPosition, PlaceOf(place), seconds, new TweenOptions(Ease.CubicOut));
            Engine.Tweens.Start(entry.Transform, Tweened.LocalScale, new Vector3(isFocused ? 1 : NonFocusedScale), seconds / 2);
            Engine.Tweens.Start(entry.CanvasGroup!, Tweened.GroupAlpha, place is >= 0 and < RewardAnchorCount ? 1 : 0, seconds / 2);
        }
    }

    static Vector3 PlaceOf(int anchor) => new((anchor - FocusRewardAnchorIndex) * AnchorDistance, 0, 0);

    void ShowPlace(int index)
    {
        RewardNavigation.Init(index, PendingRewards.Length, 0);
        RewardNavigation.Text?.SetLocalizedText("[ITEM_N_SLASH_N]", index + 1, PendingRewards.Length);
        ShowAmountsOnTiles();
    }

    public override bool OnControllerEvent(string message, object? eventData)
    {
        if (message == MenuEvent_OnPushComplete) return base.OnControllerEvent(message, eventData);
        if (message is ControllerEvent_Okay or ControllerEvent_Back && ExperienceDisplay.LevelUp.IsPlaying)
            ExperienceDisplay.LevelUp.Hurry();
        if (InputBlocked) return true;
        if (message == MenuMessages.PurchaseCompleted.Name && !IsOwnersActiveMenu()) SetRewardData(CurrentRewardDataIndex);
        switch (message)
        {
            case ControllerEvent_Okay or ControllerEvent_Back when HurryOrFinish(message):
                return true;
            case ControllerEvent_BumperLeft or ControllerEvent_BumperRight
                when RewardNavigationController.Alpha >= 1 && !revealNextRewardTaskHandle.IsRunning:
                (message == ControllerEvent_BumperRight ? RewardNavigation.ButtonIncrease : RewardNavigation.ButtonDecrease)?.Click();
                return true;
            case ControllerEvent_ButtonDown
                when eventData is InputActionEvent { Action: InputAction.WestButton } && SkipButton.Object.ActiveInHierarchy:
                ButtonSkipRewards();
                return true;
        }
        return base.OnControllerEvent(message, eventData);
    }

    /// <summary>One press too many must not decide about a chest before the ways to open it have been seen.</summary>
    bool IsChestTooNew =>
        ChestIndex >= 0 && !ChestRewardActioned && (revealNextRewardTaskHandle.IsRunning || Engine.Clock.RealTime < seenAt);

    bool HurryOrFinish(string message)
    {
        if (ExperienceDisplay.IsPlaying || skipRewardsTaskHandle.IsRunning) return true;
        if (!IsAllRevealed)
        {
            RevealNextReward(disableExtraOptions: true);
            return true;
        }
        if (revealRewardHandle.IsRunning || IsChestTooNew || RunTutorial != Tutorials.StepId.Invalid) return true;
        TriggerCloseTutorial();
        if (StoreChest(0)) return true;
        if (message != ControllerEvent_Back || data.OnCloseOverride == null) return false;
        data.OnCloseOverride();
        return true;
    }
}
