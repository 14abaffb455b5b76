namespace Ostrevan.Client;

/// <summary>After a battle of the story: on to the next step, or to the same battle again.</summary>
public sealed partial class GameResultsContinueStoryMenu : VyrnMenu
{
    string picture = "";

    public StoryHandler StoryHandler { get; private set; } = null!;
    public required VyrnButton ContinueButton { get; init; }
    public required Label ContinueTextLabel { get; init; }
    public required Label ContinueSubTextLabel { get; init; }
    public required SceneObject NextBattleGroup { get; init; }
    public required Label NextBattleTestLabel { get; init; }
    public required TWImage EnvironmentBackground { get; init; }
    public required TWImage EnemyPortrait { get; init; }
    public required Label EnemyName { get; init; }
    public required EnemyDifficultyBadge EnemyDifficultyBadge { get; init; }
    public required EnemyGearScoreDisplay EnemyGearScoreDisplay { get; init; }
    public required AnchorHeroButton AnchorHeroButton { get; init; }
    public required AnchorGearButton AnchorGearButton { get; init; }
    ImprovementOffer Offer { get; } = new();
    MissedSign Missed { get; } = new();

    public bool WasVictory { get; private set; } = true;

    /// <summary>Whoever has won comes here from the rewards, by a press.</summary>
    public override bool ComesByItself => !WasVictory;

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData data)
        {
            WasVictory = data.WasVictory;
            picture = data.Picture;
        }
        Missed.Tell((menuData as InitData)?.MissedSignId);
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        var place = QuestProgressUtility.GetCurrentProgressData(NetMember?.GetActiveHero()?.StoryQuestProgress);
        var step = place?.StepType ?? ChapterPartQuestData.StepType.None;
        ContinueButton.SetVisualTheme($"{step}");
        ContinueTextLabel.SetLocalizedText(WasVictory ? "[CONTINUE]" : "[RETRY?]");
        ContinueSubTextLabel.SetLocalizedText(
            WasVictory ? $"[STORY_STEP_{step.ToString().ToUpperInvariant()}_DESC]" : "[STORY_STEP_RETRY_DESC]");
        SetNextBattleDisplayData(place?.NextBattleData);
        if (!WasVictory) Offer.Show(this);
        base.OnEnter();
    }

    void SetNextBattleDisplayData(BattleData? battle)
    {
        NextBattleTestLabel.Object.SetActive(WasVictory);
        foreach (var part in (SceneObject[])[AnchorHeroButton.Object, AnchorGearButton.Object, NextBattleGroup])
            part.SetActive(battle != null);
        if (battle == null || NetMember is not { } member || member.GetActiveHero() is not { } hero) return;
        AnchorHeroButton.SetData(member, NetClient);
        AnchorGearButton.SetData(member, notifyOnUniqueGearOnly: false);
        var place = AssetAddressUtility.EnvironmentPreview(battle.EnvironmentId);
        EnvironmentBackground.SetImageAddress(ClientAssetManager.Inst.DoesAssetExist<Sprite>(place) ? place : "");
        EnemyGearScoreDisplay.SetEnemyGearScore(MeasuredScores.OfStory(battle, hero.Level), hero.GetGearScore());
        // Something waits to be put on, or to be improved for a hard battle. After a defeat the offer leads to it.
        var leadsToGear = WasVictory && BetterGear.FindForBattle(member, EnemyGearScoreDisplay.Difficulty) != null;
        ShowNextStep(AnchorGearButton.Button, ContinueButton, isFirstDue: leadsToGear);
        // Whom the way there shows first, too.
        if (BattleCast.Of(battle, difficulty: 0).Boss is not { } enemy) return;
        EnemyPortrait.SetImageAddress(AssetAddressUtility.EnemyPortrait(enemy.GetFileBase()));
        EnemyName.SetLocalizedText(LocalizationCodesUtility.GetCharacterName(enemy.Id));
        EnemyDifficultyBadge.SetData(enemy, enemy.Level, (EnemyDifficultyType)battle.PlayerFacingDifficulty);
    }

    /// <summary>Who puts on what would have helped sees what it does.</summary>
    void RefreshGearScore()
    {
        if (NetMember?.GetActiveHero() is { } hero) EnemyGearScoreDisplay.RefreshHeroGearScore(hero.GetGearScore());
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || message != ControllerEvent_ButtonDown || data is not InputActionEvent { Action: InputAction.WestButton })
            return base.OnControllerEvent(message, data);
        if (AnchorGearButton.Object.ActiveInHierarchy) StoryHandler.ShowPrebattleMenu();
        return true;
    }

    /// <summary>Straight into the next fight, but for whoever has to be asked first whether they can bear to see who waits there.</summary>
    public void OnButtonContinueStory()
    {
        var step = QuestProgressUtility.GetCurrentProgressData(NetMember?.GetActiveHero()?.StoryQuestProgress)?.StepActionId ?? -1;
        if (PrebattlePhobiaPromptDisplay.IsDue(NetMember, DataManager<BattleData>.Get(step))) StoryHandler.ShowPrebattleMenu();
        else StoryHandler.PlayStory(skipPreBattle: true);
    }

    public void OnButtonReviewGear() => StoryHandler.ShowPrebattleMenu();
    public override void CloseMenu() => OnButtonHome();

    public void OnButtonHome() => StructureController.BeginLeaveGame(picture, RoomController.StoryMapMenu);
    public void ButtonReturnToAnchor() => StructureController.BeginLeaveGame(picture, StructureController.AnchorMenu);

    public sealed class InitData(bool wasVictory = true) : MenuData
    {
        public bool WasVictory { get; } = wasVictory;

        /// <summary>Of the place of the battle that is over.</summary>
        public string Picture { get; init; } = "";
        public string? MissedSignId { get; init; }
    }
}
