using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows rewards one after the other, tells what each of them is, and lets the player use them at once.</summary>
public partial class RewardListMenu : VyrnMenu
{
    const float InformationFade = 0.15f, NavigationFade = 0.25f, RevealScale = 1.5f, SecondsToOptions = 0.5f;

    /// <summary>Of the places side by side, the one in the middle shows the reward that is told of.</summary>
    const int FocusRewardAnchorIndex = 2, RewardAnchorCount = 5;

    InitData data = null!;
    TaskHandle revealRewardHandle, revealNextRewardTaskHandle, skipRewardsTaskHandle;
    int revealedCount;

    public required SceneObject RewardAnchorParent { get; init; }
    public required CycleValueInt RewardNavigation { get; init; }
    public required CanvasGroupController RewardNavigationController { get; init; }
    public required Button SkipButton { get; init; }
    public required Button ContinueButton { get; init; }
    public required ExperienceDisplay ExperienceDisplay { get; init; }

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

    bool IsLast => CurrentRewardDataIndex >= PendingRewards.Length - 1;
    bool IsAllRevealed => revealedCount == PendingRewards.Length;
    ResourceChange? Focused => CurrentRewardDataIndex >= 0 ? PendingRewards[CurrentRewardDataIndex] : null;

    public override void LoadData(MenuData? menuData)
    {
        data = menuData as InitData ?? throw new ArgumentException("[RewardListMenu.InitialiseMenu] No valid init data passed in.");
        var rewards = RewardUtility.GetDisplayResourceChanges(data.Rewards);
        ParseRewardsForDisplay(rewards);
        PendingRewards = [.. SortRewards(rewards).OfType<ResourceChange>()];
        overrideNames = new string[PendingRewards.Length];
        RewardEntries = [.. PendingRewards.Select(CreateEntry)];
        RewardNavigation.Init(0, PendingRewards.Length, 0);
        RewardNavigationController.SetAlpha(0);
        RewardNavigationController.Deactivate();
        ContinueButton.Object.SetActive(false);
        RewardInformationCanvas.SetAlpha(0);
        HideOptions();
        base.LoadData(menuData);
    }

    RewardListEntry CreateEntry(ResourceChange reward)
    {
        var entry = RewardListEntry.EntryTemplate.Instantiate(RewardAnchorParent.Transform);
        entry.Object.Placed(new Vector2(0.5f));
        entry.SetData(reward);
        entry.BeginLoadRevealEffect(Math.Clamp(RewardUtility.GetResourceRarityColorIndex(reward), 0, (int)RarityType.Mythic));
        if (reward is ChangeObjectAdd added && NetMember is { } member && member.TryGetChestMission(added.ResourceId, out var mission))
        {
            ChestRewardActioned = true;
            entry.SetSecondaryData(member.GetMinion(mission!.MinionResourceId)?.GetProgress(0));
        }
        entry.Alpha = 0;
        return entry;
    }

    public override void OnPush()
    {
        if (data.OnPushAudioEvent != "") AudioManager.PostEvent(data.OnPushAudioEvent);
        if (PendingRewards.Length == 0) ShowNavigationMenu();
        RevealNextReward(disableExtraOptions: false);
        base.OnPush();
    }

    public override void OnPop()
    {
        base.OnPop();
        if (ReferenceHandle.Get<Camera>("BaseCamera") is { } camera) camera.Enabled = true;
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
        var (index, entry) = (CurrentRewardDataIndex, RewardEntries[CurrentRewardDataIndex]);
        ShowPlace(index);
        Engine.Tweens.Stop(entry.Transform);
        (entry.Transform.LocalPosition, entry.Transform.LocalScale) = (PlaceOf(FocusRewardAnchorIndex), new Vector3(RevealScale));
        while (!entry.HasLoaded) yield return Wait.NextFrame;
        Engine.Tweens.Start(entry.Transform, Tweened.LocalScale, Vector3.One, RewardScaleTime, new TweenOptions(RewardScaleTween, RewardAppearDelay, OnStart: entry.PlayEffect));
        AudioManager.PostEvent("PlayNextDrop");
        yield return Wait.For(Engine.Tweens.Start(
            entry.CanvasGroup!, Tweened.GroupAlpha, 1, RewardAppearTime, new TweenOptions(RewardScaleTween, RewardAppearDelay)));

        SetRewardData(index, disableExtraOptions);
        RewardInformationCanvas.BeginFadeInByRate(InformationFade);
        if (NetMember is { } member) ExperienceDisplay.Play(PendingRewards[index], member);
        if (index < PendingRewards.Length - 1)
        {
            if (RewardLingerTimer < 0) yield break;
            while (ExperienceDisplay.IsPlaying) yield return Wait.NextFrame;
            revealNextRewardTaskHandle = MecUtility.DoActionAfterDelay(this, RewardLingerTimer, () => RevealNextReward(disableExtraOptions: true));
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
        revealNextRewardTaskHandle = MecUtility.DoActionAfterDelay(this, SecondsToOptions, () => SetRewardData(CurrentRewardDataIndex));
    }

    public void ShowNavigationMenu()
    {
        ContinueButton.Object.SetActive(true);
        if (PendingRewards.Length < 2) return;
        RewardNavigationController.Activate();
        RewardNavigationController.BeginFadeInByRate(NavigationFade);
    }

    public void ButtonSkipRewards()
    {
        if (!InputBlocked) skipRewardsTaskHandle = Engine.Tasks.StartSingle(SkipAsync(), skipRewardsTaskHandle, SingleRule.Keep, under: Object);
    }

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

    // Looking back.

    public void ChangeReward(int newIndex)
    {
        if (newIndex < 0 || newIndex >= PendingRewards.Length || newIndex == CurrentRewardDataIndex) return;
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
        for (var index = 0; index < revealedCount; index++)
        {
            var place = index - CurrentRewardDataIndex + FocusRewardAnchorIndex;
            if (exceptFocused && index == CurrentRewardDataIndex) continue;
            var (entry, isFocused) = (RewardEntries[index], index == CurrentRewardDataIndex);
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
    }

    public override bool OnControllerEvent(string message, object? eventData)
    {
        if (message is "SendMinionOnMission" or MenuEvent_OnPushComplete) return base.OnControllerEvent(message, eventData);
        if (InputBlocked) return true;
        switch (message)
        {
            case "PurchaseCompleted":
                if (!IsOwnersActiveMenu()) SetRewardData(CurrentRewardDataIndex);
                break;
            case ControllerEvent_Okay or ControllerEvent_Back when HurryOrFinish(message):
                return true;
            case ControllerEvent_BumperLeft or ControllerEvent_BumperRight when RewardNavigationController.Alpha >= 1 && !revealNextRewardTaskHandle.IsRunning:
                (message == ControllerEvent_BumperRight ? RewardNavigation.ButtonIncrease : RewardNavigation.ButtonDecrease)?.Click();
                return true;
            case ControllerEvent_ButtonDown when eventData is InputActionEvent { Action: InputAction.WestButton } && SkipButton.Object.ActiveInHierarchy:
                ButtonSkipRewards();
                return true;
        }
        return base.OnControllerEvent(message, eventData);
    }

    bool HurryOrFinish(string message)
    {
        if (ExperienceDisplay.IsPlaying || skipRewardsTaskHandle.IsRunning) return true;
        if (!IsAllRevealed)
        {
            RevealNextReward(disableExtraOptions: true);
            return true;
        }
        if (revealRewardHandle.IsRunning && message == ControllerEvent_Back || StoreChest()) return true;
        if (message != ControllerEvent_Back || data.OnCloseOverride == null) return false;
        data.OnCloseOverride();
        return true;
    }

    public sealed class InitData(IReadOnlyList<ResourceChange> rewards) : MenuData
    {
        public IReadOnlyList<ResourceChange> Rewards { get; } = rewards;

        /// <summary>The rarity whose colour the list opens in.</summary>
        public int OpenRarityColor { get; init; }
        public IReadOnlyList<ResourceChange> LevelUpRewards { get; init; } = [];

        /// <summary>Whose score is won; Count for none.</summary>
        public PvPTourneyData.TourneyType TourneyType { get; init; } = PvPTourneyData.TourneyType.Count;

        /// <summary>0 for none.</summary>
        public long LiveEventId { get; init; }
        public string BackgroundImageAddress { get; init; } = "";

        /// <summary>In place of closing.</summary>
        public Action? OnCloseOverride { get; init; }

        /// <summary>What a beginner is taught here; Invalid lets the list choose.</summary>
        public Tutorials.StepId RunTutorial { get; init; }
        public string OnPushAudioEvent { get; init; } = "";

        /// <summary>The owner of currencies that the account does not hold itself.</summary>
        public IResourceCurrencyParent? ResourceCurrencyParent { get; init; }
    }
}
