namespace Ostrevan.Client;

// Where the player goes from the rewards: to the chest, to a word about gear, and on.
public sealed partial class RewardListGameResultMenu
{
    const string ChestActionMenu = AssetAddressConstants.Menu_ChestActionSingle, ChestMenu = AssetAddressConstants.Menu_OpenChest;

    static readonly (Tutorials.Id Tutorial, Tutorials.StepId Step)[] openChestTutorials =
    [
        (Tutorials.Id.OpenChest, Tutorials.StepId.OpenChest1), (Tutorials.Id.EquipAccessory, Tutorials.StepId.EquipAccessory1),
        (Tutorials.Id.OpenChestLevelWeapon, Tutorials.StepId.OpenChestLevelWeapon1),
        (Tutorials.Id.OpenChestLevelGear, Tutorials.StepId.OpenChestLevelGear1),
        (Tutorials.Id.OpenChestLevelSpell, Tutorials.StepId.OpenChestLevelSpell1),
        (Tutorials.Id.AcquireMinion, Tutorials.StepId.AcquireMinion1), (Tutorials.Id.UseMinion, Tutorials.StepId.UseMinion1),
        (Tutorials.Id.OpenChestEvolveWeapon, Tutorials.StepId.OpenChestEvolveWeapon1),
    ];

    TaskHandle gearGuideHandle;

    public IReadOnlyList<ResourceChange> ChestRewards { get; private set; } = [];
    public ChangeObjectAdd? ChestReward { get; private set; }
    public bool HasChestReward => ChestReward != null;
    public bool ChestRewardActioned { get; private set; }
    public Tutorials.StepId ChestActionRunTutorialId { get; private set; }
    public Action? OnCloseOverride { get; private set; }
    public string BackgroundAddressOverride { get; private set; } = "";

    /// <summary>Not before a new level has been celebrated.</summary>
    public void ButtonOpenChestActionMenu()
    {
        if (WaitForLevelUpEffect) return;
        if (ChestRewardActioned || !TryOpenChest()) CloseMenu();
    }

    public override void CloseMenu()
    {
        if (OnCloseOverride != null) OnCloseOverride();
        else base.CloseMenu();
    }

    /// <summary>False when nothing stands between the player and the way that the press has anyway.</summary>
    bool Dismiss(string message)
    {
        var hasGear = Rewards.Append(ScoreChange).Any(reward => reward is ChangeObjectAdd { ResourceType: "Item" });
        if (!ChestRewardActioned && TryOpenChest() || TryStartGearGuide(hasGear)) return true;
        if (message != ControllerEvent_Back || OnCloseOverride == null) return false;
        OnCloseOverride();
        return true;
    }

    void ChooseChestTutorial()
    {
        if (NetMember is not { } member || ChestReward == null) return;
        ResourceChange[] rewards = [.. Rewards];
        ChestActionRunTutorialId = openChestTutorials.FirstOrDefault(row =>
            Tutorials.CheckIfRewardsHaveMatchingTutorialChest(member, rewards, row.Tutorial)).Step;
        if (ChestActionRunTutorialId == Tutorials.StepId.Invalid && !member.HasCompletedTutorial(Tutorials.Id.OpenChest)
            && member.GetChest(ChestReward.ResourceId) != null)
            ChestActionRunTutorialId = Tutorials.StepId.OpenChest1;
    }

    bool TryOpenChest()
    {
        if (ChestReward is not { } reward || Owner is not { } owner) return false;
        if (NetMember is { } member && member.GetChest(reward.ResourceId) is { } chest)
        {
            var ownedGear = member.Items.Count;
            owner.BeginPushChildMenu(ChestActionMenu, new ChestActionSingleMenu.InitData(
                chest, result => OnChestActioned(result, ownedGear), ChestActionRunTutorialId, ChestImage.Rectangle,
                BackgroundAddressOverride, closeOnActioned: OnCloseOverride == null));
            return true;
        }
        if (ChestRewards.Count == 0) return false;
        OpenChest(owner, reward);
        return true;
    }

    void OpenChest(MenuSystem owner, ChangeObjectAdd chest)
    {
        var quest = NetMember?.GetActiveHero()?.StoryQuestProgress;
        var chapter = quest == null ? -1 : StoryQuestDataManager.GetChapterIndexFromQuestId(quest.QuestId);
        ChestRewardActioned = true;
        owner.BeginPushChildMenu(ChestMenu, new OpenChestData(
            chest.Hash, chest.GetChestTier(), ChestRewards, AssetAddressUtility.DungeonBackground(chapter < 0 ? 1 : chapter),
            FindLessonInside(chest), isFromRewardsList: true, OnCloseOverride));
    }

    /// <summary>For beginners who were cut off when they opened it. Some lessons are over by then.</summary>
    Tutorials.StepId FindLessonInside(ChangeObjectAdd chest)
    {
        var recipe = chest.Then?.OfType<ChangeStringSet>().FirstOrDefault(field => field.ResourceType == "RecipeName")?.Value;
        var (lesson, step) = Array.Find(openChestTutorials, row => Tutorials.TutorialChestRecipe(row.Tutorial) == recipe);
        return lesson is Tutorials.Id.Invalid or Tutorials.Id.OpenChest or Tutorials.Id.UseMinion
            || NetMember?.HasCompletedTutorial(lesson) != false ? Tutorials.StepId.Invalid : step + 1;
    }

    /// <param name="ownedGear">Before the chest was opened.</param>
    void OnChestActioned(ChestActionSingleMenu.ResultType result, int ownedGear)
    {
        var isLastLesson = ChestActionRunTutorialId == Tutorials.StepId.UseMinion1 && result == ChestActionSingleMenu.ResultType.Stored;
        ChestActionRunTutorialId = Tutorials.StepId.Invalid;
        if (isLastLesson)
            TutorialMenu.ShowHighlightTutorial(Tutorials.StepId.UseMinion7, [], default, onTutorialClose: GoOn);
        else GoOn();

        void GoOn()
        {
            if (TryStartGearGuide(NetMember?.Items.Count > ownedGear)) return;
            if (OnCloseOverride != null) CloseMenu();
            else MecUtility.DoActionWhenTrue(this, IsOwnersActiveMenu, CloseMenu, mayLast: true);
        }
    }

    /// <summary>Beginners who find their first gear read what it is for.</summary>
    bool TryStartGearGuide(bool hasGear)
    {
        if (NetMember is not { } member || member.HasCompletedTutorial(Tutorials.Id.Gear)) return false;
        if (member.HighestHeroLevel > GameVariables.Inst.Tutorial.MaxLevelForGearGuidePopup)
        {
            Send(MenuMessages.CompleteTutorial, Tutorials.Id.Gear);
            return false;
        }
        if (!hasGear || !Engine.Templates.Exists(AssetAddressUtility.HowToPlayMenu(Tutorials.Id.Gear))) return false;
        Send(MenuMessages.ShowPages, new HowToPagedMenu.InitData(Tutorials.Id.Gear));
        // The chest may still hide this menu.
        gearGuideHandle = Engine.Tasks.StartSingle(CloseAfterGuideAsync(), gearGuideHandle, under: Owner!.Object);
        return true;
    }

    IEnumerator<Wait> CloseAfterGuideAsync()
    {
        yield return Wait.Until(IsGuideOpen);
        yield return Wait.While(IsGuideOpen, mayLast: true);
        if (this.Exists()) CloseMenu();

        static bool IsGuideOpen() => MenuSystem.Get(MenuSystem.LayerType.Popup)?.HasMenuOfType<HowToPagedMenu>() == true;
    }

    /// <param name="backgroundAddressOverride">For the menu of the chest.</param>
    /// <param name="onCloseOverride">In place of closing.</param>
    /// <param name="scoreChange">Shown in the middle.</param>
    public sealed class InitData(
        IReadOnlyList<ResourceChange> rewards, IReadOnlyList<ResourceChange>? levelUpRewards = null,
        IReadOnlyList<ResourceChange>? chestRewards = null,
        IReadOnlyList<ResourceChange>? merchantVaultRewards = null, IReadOnlyList<PuzzleGoalReward>? goalRewards = null,
        string backgroundAddressOverride = "", Action? onCloseOverride = null, string onPushAudioEvent = "",
        ResourceChange? scoreChange = null,
        string scoreIconAddress = "") : MenuData
    {
        public IReadOnlyList<ResourceChange> Rewards { get; } = rewards;
        public IReadOnlyList<ResourceChange>? LevelUpRewards { get; } = levelUpRewards;
        /// <summary>What a chest has held that is opened at once.</summary>
        public IReadOnlyList<ResourceChange>? ChestRewards { get; } = chestRewards;
        public IReadOnlyList<ResourceChange>? MerchantVaultRewards { get; } = merchantVaultRewards;
        public IReadOnlyList<PuzzleGoalReward>? GoalRewards { get; } = goalRewards;
        public string BackgroundAddressOverride { get; } = backgroundAddressOverride;
        public Action? OnCloseOverride { get; } = onCloseOverride;
        public string OnPushAudioEvent { get; } = onPushAudioEvent;
        public ResourceChange? ScoreChange { get; } = scoreChange;
        public string ScoreIconAddress { get; } = scoreIconAddress;
    }
}
