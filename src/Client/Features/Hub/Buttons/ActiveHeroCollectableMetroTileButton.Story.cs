namespace Ostrevan.Client;

// How far the hero's story is, and whether the hero is fit for the next battle.
public sealed partial class ActiveHeroCollectableMetroTileButton
{
    public ProgressBar? ProgressBar { get; init; }
    public Label? DifficultySubtitle { get; init; }
    public GearScoreRow? GearScores { get; init; }
    public VyrnButton? FightButton { get; init; }
    /// <summary>From so hard a battle on the hero had better practise first.</summary>
    public BattleChallengeDifficulty SkirmishButtonMinDifficulty { get; init; } = BattleChallengeDifficulty.Count;
    public SceneObject? SkirmishButton { get; init; }
    /// <summary>For heroes who find the story too easy.</summary>
    public SceneObject? HuntsButton { get; init; }
    public SceneObject? StoryHolder { get; init; }
    public SceneObject? StoryCompleteHolder { get; init; }

    public void SetStoryData(Member member)
    {
        var hero = member.GetActiveHero();
        SetStoryData(hero?.StoryQuestProgress, hero, member.HasUnlockedSkirmish(), member.HasUnlockedHunts(), difficulty: 0);
    }

    public void SetStoryData(QuestProgressResource? progress, HeroResource? hero, bool showSkirmishButtonIfTooDifficult,
        bool showHuntsButtonIfTooEasy, int difficulty)
    {
        var place = QuestProgressUtility.GetCurrentProgressData(progress);
        var isComplete = place is { QuestComplete: true };
        StoryHolder?.SetActive(!isComplete);
        StoryCompleteHolder?.SetActive(isComplete);
        FightButton?.Object.SetActive(!isComplete);
        DifficultySubtitle?.Object.SetActive(difficulty > 0);
        DifficultySubtitle?.SetLocalizedText(LocalizationCodesUtility.GetStoryDifficulty(difficulty, header: true));
        var (part, parts) = place is { ChapterIndex: >= 0 } ? (place.PartsCompletedForChapter, place.PartsForChapter) : (0, 0);
        SetProgressBar(!isComplete, part, parts);
        var enemyGearScore = place?.NextBattleData is { } battle ? battle.GetGearScore(difficulty)?.GetEnemyGearScore(battle) ?? -1 : -1;
        CompareGear(hero, enemyGearScore, showSkirmishButtonIfTooDifficult, showHuntsButtonIfTooEasy);
    }

    void SetProgressBar(bool isShown, int part, int parts)
    {
        if (ProgressBar == null) return;
        ProgressBar.Object.SetActive(isShown);
        ProgressBar.ProgressLocalization = "[PART_N_SLASH_N]";
        ProgressBar.Initialise(part, parts);
    }

    /// <param name="enemyGearScore">0 or less when nobody waits in this part any more.</param>
    void CompareGear(HeroResource? hero, int enemyGearScore, bool canPractise, bool canHunt)
    {
        var (heroGearScore, hasEnemy) = (hero?.GetGearScore() ?? 0, enemyGearScore > 0);
        GearScores?.Object.SetActive(hasEnemy);
        GearScores?.SetData(heroGearScore, enemyGearScore);
        var isTooHard = hasEnemy && (BattleChallengeDifficulty)GameVariables.GetBattleChallengeDifficulty(heroGearScore, enemyGearScore)
            >= SkirmishButtonMinDifficulty;
        SkirmishButton?.SetActive(canPractise && isTooHard);
        HuntsButton?.SetActive(canHunt && !isTooHard && hero?.IsMainHero() == false
            && GameVariables.Inst.GearScoreHuntHintMutiplier * enemyGearScore < heroGearScore);
    }
}
