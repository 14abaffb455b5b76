using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows what a battle has brought: one reward flies in after the other, then the experience fills its bar. A press hurries
/// whatever is going on.</summary>
public sealed partial class RewardListGameResultMenu : VyrnMenu
{
    const float FlyHeight = 200;

    TaskHandle pushDelegate, xpTickUpHandle;
    bool isMiddleUsed;
    /// <summary>All rewards but the chest. Each has an entry.</summary>
    ResourceChange[] finds = [];

    public required HorizontalGroup[] RewardGroups { get; init; }
    public required CanvasGroupController RewardCanvasGroup { get; init; }
    /// <summary>The middle of everything: a chest, a score or the best of the rewards.</summary>
    public required TWImage ChestImage { get; init; }
    public required CanvasGroupController ChestCanvasGroupController { get; init; }
    public required GameGoalRewardsPanel GoalRewardsPanel { get; init; }
    /// <summary>Beside the score, which the goals explain.</summary>
    public required SceneObject GoalsPlace { get; init; }
    public required MerchantVaultContributionDisplay MerchantVaultDisplay { get; init; }
    public required ExperienceRewardBar Experience { get; init; }
    public required LevelUpBanner LevelUp { get; init; }

    public float DelayBetweenRewards { get; set; } = 0.1f;
    public float ExtraDelayBeforeChest { get; set; } = 0.1f;
    public float FadeInDuration { get; set; } = 0.2f;
    public float MovementDuration { get; set; } = 0.25f;
    public Ease MovementEaseType { get; set; } = Ease.BackOut;

    public IReadOnlyList<ResourceChange> Rewards { get; private set; } = [];
    public IReadOnlyList<ResourceChange> LevelUpChanges { get; private set; } = [];
    public List<SimpleListItem> RewardEntries { get; } = [];
    public SimpleListItem? ScoreEntry { get; private set; }
    public ResourceChange? ScoreChange { get; private set; }
    public ChangeExperienceAdd? ExperienceReward { get; private set; }

    /// <summary>The sum of what the goals have brought; none without goals.</summary>
    public int? TotalGoalPercentBonus { get; private set; }

    bool IsRevealing => pushDelegate.IsRunning;
    bool WaitForLevelUpEffect => Experience.HasHeroLevelUp || LevelUp.IsPlaying;

    public override bool InputBlocked => base.InputBlocked || IsRevealing;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        var rewards = RewardUtility.GetDisplayResourceChanges(data.Rewards);
        RewardListMenu.ParseRewardsForDisplay(rewards);
        Rewards = [.. RewardListMenu.SortRewards(rewards).OfType<ResourceChange>()];
        LevelUpChanges = data.LevelUpRewards ?? [];
        ChestRewards = data.ChestRewards ?? [];
        OnCloseOverride = data.OnCloseOverride;
        BackgroundAddressOverride = data.BackgroundAddressOverride;
        if (BackgroundAddressOverride != "") ResultFrame.Centre(Object);
        ChestReward = Rewards.OfType<ChangeObjectAdd>().LastOrDefault(reward => reward.IsChest());
        LoadPanels(data);
        finds = [.. Rewards.Where(reward => reward is not ChangeObjectAdd added || !added.IsChest())];
        CreateEntries(finds);
        FillMiddle(data.ScoreChange, data.ScoreIconAddress);
        RewardCanvasGroup.SetAlpha(0);
        ChooseChestTutorial();
        if (data.OnPushAudioEvent != "") AudioManager.PostEvent(data.OnPushAudioEvent);
        base.LoadData(menuData);
    }

    void LoadPanels(InitData data)
    {
        GoalRewardsPanel.SetActive(false, instant: true);
        GoalsPlace.SetActive(data.GoalRewards is { Count: > 0 });
        if (data.GoalRewards is { Count: > 0 } goals)
        {
            TotalGoalPercentBonus = goals.Sum(goal => goal.Reward);
            GoalRewardsPanel.LoadData(goals);
        }
        MerchantVaultDisplay.SetActive(false, instant: true);
        // What could not be had yet is no news.
        if (NetMember is { } member && member.IsAccountFlagSet(AccountFlag.MerchantVaultUnlocked))
            MerchantVaultDisplay.Initialize(member, data.MerchantVaultRewards);
    }

    /// <summary>In one row while they fit.</summary>
    void CreateEntries(ResourceChange[] rewards)
    {
        var last = rewards.Length > EntriesOfRow ? RewardGroups.Length - 1 : 0;
        for (var i = 0; i < rewards.Length; i++)
        {
            var row = (int)MathF.Round((float)i / rewards.Length + 0.001f, MidpointRounding.ToEven);
            var group = RewardGroups[Math.Clamp(row, 0, last)];
            group.Object.SetActive(true);
            var entry = SimpleListItem.Template.Instantiate(group.Transform);
            entry.Object.Sized(EntryWidth, EntryHeight);
            RewardEntries.Add(entry);
            entry.SetData(rewards[i], member: NetMember);
            if (rewards[i] is not ChangeExperienceAdd experience || NetMember is not { } member) continue;
            ExperienceReward = experience;
            Experience.Attach(experience, entry, member);
        }
    }

    /// <summary>A chest is worth more than a score.</summary>
    void FillMiddle(ResourceChange? score, string scoreIcon)
    {
        if (ChestReward is { } chest)
        {
            if (score != null) Debug.LogError("We have a score change, but we also have a chest! How should we handle this??");
            ChestImage.SetImageAddress(RewardUtility.GetResourceIconAddress(chest.Hash, chest.GetChestTier(), useLargeIcon: true));
        }
        else if (score != null)
        {
            (ScoreChange, ScoreEntry) = (score, CreateScoreEntry(score, scoreIcon));
        }
        isMiddleUsed = ChestReward != null || ScoreChange != null;
        ChestCanvasGroupController.Object.SetActive(isMiddleUsed);
    }

    SimpleListItem CreateScoreEntry(ResourceChange score, string icon)
    {
        var parent = ChestCanvasGroupController.Transform;
        SimpleListItem entry;
        if (score is ChangeIntAdd)
        {
            var banner = BanneredEntry.Instantiate(parent);
            var bonus = TotalGoalPercentBonus is { } percent ? $"({PuzzleGoalRewardCellView.GetText(percent)})" : null;
            banner.SetData(score, overrideSpriteName: icon, additionalBannerText: bonus);
            entry = banner;
        }
        else
        {
            entry = SimpleListItem.Template.Instantiate(parent);
            entry.SetData(score, overrideSpriteName: icon);
        }
        entry.Object.Placed(new Vector2(0.5f));
        entry.Rectangle!.SizeDelta = new Vector2(MiddleSize);
        if (score is ChangeObjectAdd added && added.IsCollectable())
        {
            added.GetCollectableVariables(out _, out var rarity, out _, out _);
            entry.BeginLoadRevealEffect(rarity);
        }
        return entry;
    }

    // One after the other.

    IEnumerator<Wait> RevealAsync()
    {
        // A press may end this in the first frame.
        if (MerchantVaultDisplay.RewardAmount > 0) MerchantVaultDisplay.SetActive(true);
        if (GoalRewardsPanel.HasGoals) GoalRewardsPanel.AnimateIn();
        RewardCanvasGroup.DisableRaycasts();
        // The groups have placed everything by then; from there on the entries fly.
        yield return Wait.NextFrame;
        foreach (var group in RewardGroups) group.Enabled = false;
        var flights = RewardEntries.Select(FlyIn).ToList();
        if (isMiddleUsed) flights.Add(FlyInMiddle());
        RewardCanvasGroup.SetAlpha(1);
        foreach (var flight in flights) yield return Wait.For(flight);
        FinishReveal();
    }

    Tween FlyIn(SimpleListItem entry, int index)
    {
        var place = entry.Transform.LocalPosition;
        entry.Alpha = 0;
        entry.Transform.LocalPosition = place with { Y = place.Y - FlyHeight };
        return Engine.Tweens.Start(entry.Transform, Tweened.LocalPosition, place, MovementDuration, new TweenOptions(
            MovementEaseType, DelayBetweenRewards * index,
            OnStart: () =>
            {
                Engine.Tweens.Start(entry.CanvasGroup!, Tweened.GroupAlpha, 1, FadeInDuration);
                RewardAudio.PlayDrop(finds[index]);
            }));
    }

    Tween FlyInMiddle()
    {
        var middle = ChestCanvasGroupController;
        var place = middle.Transform.LocalPosition;
        middle.SetAlpha(0);
        middle.Transform.LocalPosition = place with { Y = place.Y - FlyHeight };
        return Engine.Tweens.Start(middle.Transform, Tweened.LocalPosition, place, MovementDuration, new TweenOptions(
            MovementEaseType, ExtraDelayBeforeChest + DelayBetweenRewards * RewardEntries.Count,
            OnStart: () =>
            {
                middle.BeginFade(0, 1, FadeInDuration);
                RewardAudio.PlayDrop(ChestReward ?? ScoreChange!);
            },
            OnDone: () =>
            {
                if (ScoreChange is ChangeObjectAdd) ScoreEntry!.PlayEffect();
            }));
    }

    void SkipRewardPush()
    {
        pushDelegate.Kill();
        foreach (var entry in RewardEntries)
        {
            Engine.Tweens.Finish(entry.Object);
            entry.Alpha = 1;
        }
        Engine.Tweens.Finish(ChestCanvasGroupController.Object);
        ChestCanvasGroupController.SetAlpha(1);
        RewardCanvasGroup.SetAlpha(1);
        FinishReveal();
    }

    void FinishReveal()
    {
        RewardListMenu.HoldPresses(this);
        GameNotificationMenu.EnableNotificationContext(GameNotificationContext.ResourceReward);
        xpTickUpHandle = Engine.Tasks.StartSingle(TickUpAsync(), xpTickUpHandle, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> TickUpAsync()
    {
        yield return Wait.For(Experience.TickUpAsync(RewardCanvasGroup.Activate, CelebrateLevel));
        yield return Wait.While(() => WaitForLevelUpEffect, mayLast: true);
        GameNotificationMenu.EnableNotificationContext(GameNotificationContext.HeroLevelUp);
    }

    TaskHandle CelebrateLevel(LevelStep step) => Engine.Tasks.Start(CelebrateLevelAsync(step), under: Object);

    /// <summary>Of several levels at once the last tells what they have opened.</summary>
    IEnumerator<Wait> CelebrateLevelAsync(LevelStep step)
    {
        // It stands still while something else lies over the menu.
        using var hold = HoldInput(mayLast: true);
        RewardCanvasGroup.Deactivate();
        yield return Wait.For(LevelUp.Play(step.Level, step.IsLast ? LevelUpChanges : []));
        Experience.HasHeroLevelUp = !step.IsLast;
        RewardCanvasGroup.Activate();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        var isPress = message is ControllerEvent_Okay or ControllerEvent_Back;
        if (message == MenuEvent_OnPushComplete)
            pushDelegate = Engine.Tasks.StartSingle(RevealAsync(), pushDelegate, SingleRule.Keep, under: Object);
        else if (isPress && IsRevealing) SkipRewardPush();
        else if (isPress && WaitForLevelUpEffect) LevelUp.Hurry();
        else if (!InputBlocked) return isPress && Dismiss(message) || base.OnControllerEvent(message, data);
        return true;
    }
}
