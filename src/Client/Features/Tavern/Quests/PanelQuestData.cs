namespace Ostrevan.Client;

/// <summary>Presents a part of a quest: its steps, what it gives or who waits in it, and the button that goes on with it. Whoever shows the
/// panel reads here what was chosen.</summary>
public sealed partial class PanelQuestData : VyrnBehaviour
{
    const int StandIn = CharacterData.BASE_ENEMY_CHARACTER_ID, Places = 4;

    static readonly ResourceChange[] unknownRewards = [new ChangeIntAdd("Coin", 0), new ChangeLongAdd("Experience", 0)];

    TaskHandle transition;

    public required Label TextQuestName { get; init; }
    public required Label TextChapterNumber { get; init; }
    public required TWButton StartButton { get; init; }
    public required Toggle DetailsButton { get; init; }
    public required Label DetailsButtonLabel { get; init; }
    /// <summary>Says that the rewards come at the end.</summary>
    public required SceneObject QuestRewardsLockedGroup { get; init; }
    /// <summary>Whoever the quest leads to.</summary>
    public required ConversationCharacterLoader CharacterPreview { get; init; }
    public required QuestProgressBar QuestProgressBar { get; init; }
    public required SceneObject RewardsGroup { get; init; }
    public required ResourceList ResourceList { get; init; }
    public required SceneObject EnemyDetailsGroup { get; init; }
    public required CharacterList EnemyList { get; init; }
    public required GearScoreRow GearScoreGroup { get; init; }
    public required HeaderLoadoutItems Equipment { get; init; }
    public required MenuTransition SlideOnTransition { get; init; }
    public required MenuTransition SlideOffTransition { get; init; }

    /// <summary>All that is told in words.</summary>
    public SceneObject Card { get; private set; } = null!;

    public bool IsShowing { get; private set; }
    public bool IsSliding => transition.IsRunning;
    public int EnvironmentId { get; private set; } = -1;
    public int SelectedBattleId { get; private set; } = -1;
    public int SelectedQuestId { get; private set; } = -1;
    public int SelectedQuestProgressFlags { get; private set; } = -1;
    public long SelectedQuestProgressResourceId { get; private set; }

    protected override void OnCreated() => SlideOffTransition.InstantSkip();

    /// <param name="questRewards">None when they are not known.</param>
    /// <param name="firstTimeClearRewards">What the part gives once more.</param>
    /// <param name="isInParty">Nobody can fight then.</param>
    public void SetStoryData(DisplayableQuestData quest, HeroResource hero, ResourceChange[]? questRewards,
        ResourceChange[]? firstTimeClearRewards, bool isInParty)
    {
        SelectedBattleId = -1;
        SelectedQuestId = quest.DataId;
        SelectedQuestProgressFlags = quest.QuestProgressFlags;
        SelectedQuestProgressResourceId = quest.QuestProgressResourceId;
        TextQuestName.SetLocalizedText(quest.NameText);
        TextChapterNumber.SetLocalizedText("[CHAPTER_N]", quest.ChapterNumber.ToNumeral());

        var part = DataManager<ChapterQuestData>.Get(quest.DataId)?.GetPart(QuestData.GetPartIndexByFlag(quest.QuestProgressFlags))
            ?? throw new ArgumentException($"Quest {quest.DataId} has no such part.");
        var steps = part.Steps ?? [];
        var reached = QuestData.GetStepIndexByFlag(quest.QuestProgressFlags);
        var encounter = QuestEncounter.Find(steps, reached);
        var canCollect = part.CanCollectRewards(reached - 1);
        QuestRewardsLockedGroup.SetActive(!canCollect);
        QuestProgressBar.Object.SetActive(true);
        QuestProgressBar.SetData(quest.DataId, quest.QuestProgressFlags);

        ShowEncounter(encounter, hero);
        ShowRewards(questRewards, firstTimeClearRewards, hero);
        var isBattle = encounter?.Enemies.Count > 0;
        OfferStart(
            reached == 0 ? "[QUEST_START_HEADER]" : canCollect ? "[COLLECT_HEADER]" : isBattle ? "[BATTLE_HEADER]" : "[TALK_HEADER]",
            isRefused: isBattle && isInParty, hasDetails: isBattle && !canCollect);
    }

    /// <summary>For a battle that belongs to no quest.</summary>
    public void SetBattleData(string nameCode, int battleId)
    {
        SelectedBattleId = battleId;
        SelectedQuestId = -1;
        SelectedQuestProgressFlags = -1;
        TextQuestName.Text = LocalizationManager.GetText(nameCode).ToUpperInvariant();
        TextChapterNumber.Text = "";
        QuestProgressBar.Object.SetActive(false);
        GearScoreGroup.Object.SetActive(false);
        ShowRewards(null, null, null);
        OfferStart("[BATTLE_START_HEADER]");
    }

    public void OnPlayerLoadoutChanged(HeroResource hero) =>
        GearScoreGroup.SetData(hero.GetGearScore(), GearScoreGroup.EnemyGearScore.Enemies);

    /// <param name="showsEnemies">In place of the rewards.</param>
    public void ToggleMode(bool showsEnemies)
    {
        DetailsButtonLabel.SetLocalizedText(showsEnemies ? "[SHOW_REWARDS_HEADER]" : "[SHOW_DETAILS]");
        EnemyDetailsGroup.SetActive(showsEnemies);
        RewardsGroup.SetActive(!showsEnemies);
    }

    public void Show()
    {
        if (IsShowing && Object.ActiveSelf) return;
        transition.Kill();
        transition = SlideOnTransition.BeginTransition();
        IsShowing = true;
    }

    public void Hide(bool instant)
    {
        IsShowing = false;
        transition.Kill();
        if (instant) SlideOffTransition.InstantSkip();
        else transition = SlideOffTransition.BeginTransition();
    }

    /// <param name="isRefused">Whoever presses the button all the same reads why.</param>
    void OfferStart(string text, bool isRefused = false, bool hasDetails = false)
    {
        StartButton.SetText(text);
        StartButton.SetInteratable(true);
        StartButton.SetCustomVisualState(isRefused ? VisualStateFlagType.Disabled : VisualStateFlagType.None);
        DetailsButton.Interactable = hasDetails;
        DetailsButton.SetWithoutNotify(false);
        ToggleMode(showsEnemies: false);
        Show();
    }

    void ShowEncounter(QuestEncounter? encounter, HeroResource hero)
    {
        if (encounter == null) Debug.LogError($"Failed to find an appropriate Enemy File Base for quest {SelectedQuestId}");
        EnvironmentId = encounter?.Battle.EnvironmentId ?? Random.Shared.Next(Places);
        CharacterPreview.BeginSetCharacter(
            encounter?.Leader?.Id ?? StandIn, null, mirror: true, isEpic: encounter?.Leader?.IsEpic() == true);
        var isBattle = encounter?.Enemies.Count > 0;
        GearScoreGroup.Object.SetActive(isBattle);
        if (!isBattle) return;
        GearScoreGroup.SetData(hero.GetGearScore(), MeasuredScores.OfStory(encounter!.Battle, hero.Level));
        EnemyList.SetCharacters(encounter.Enemies, EnvironmentId);
    }

    void ShowRewards(ResourceChange[]? rewards, ResourceChange[]? firstTimeRewards, HeroResource? hero)
    {
        if (rewards == null) ResourceList.SetResources(unknownRewards);
        else ResourceList.SetResources(
            RewardUtility.GetDisplayResourceChanges(rewards),
            firstTimeRewards is { Length: > 0 } ? RewardUtility.GetDisplayResourceChanges(firstTimeRewards) : [],
            associatedHeroClass: DataManager<CharacterData>.Get(hero?.CharacterId ?? -1)?.Profession ?? ProfessionType.None);
    }
}
