namespace Ostrevan.Client;

/// <summary>The battle: the board between the hero and the foe, and what surrounds it.</summary>
public sealed partial class BattleGameController : PuzzleGameController<BattleGame, BattleInstance>, IGuideEnemyIdContainer
{
    public required PuzzleBattleUI UI { get; init; }
    protected override PuzzleGameUI GameUI => UI;
    public required CanvasGroupController BoardCanvasController { get; init; }
    public required VyrnButton HelpGuideButton { get; init; }
    public required Selectable OptionsButton { get; init; }

    /// <summary>Puts off what the automatic player is about to do.</summary>
    public required VyrnButton WaitButton { get; init; }

    /// <summary>Before the story proper, where players learn.</summary>
    public bool IsPrologueBattle { get; private set; }
    public BattleData? GetCurrentBattleData => GameInstance.BattleInformation;

    public PuzzleCharacter PlayerCharacter => Game.PlayerCharacter;
    public PuzzleCharacter EnemyCharacter => Game.EnemyCharacter;
    protected override bool HasOpponent => !EnemyCharacter.IsDead;

    // The parts of it, each with what it shows or asks.

    public BattleAutoPlay AutoPlay => field ??= new BattleAutoPlay(this);
    internal BattleLessons Lessons => field ??= new BattleLessons(this);
    internal BattleFighters Fighters => field ??= new BattleFighters(this);
    internal BattleCameras Cameras => field ??= new BattleCameras(Stage);
    internal BattlePortraits Portraits => field ??= new BattlePortraits(this);
    internal FighterBars Bars => field ??= new FighterBars(UI, GameInstance, Game);
    internal BattleBlows Blows => field ??= new BattleBlows(this);
    BattlePartners Partners => field ??= new BattlePartners(this);
    internal FighterStatusEffects StatusEffects => field ??= new FighterStatusEffects(this);
    internal BattleTurns Turns => field ??= new BattleTurns(UI, Game);
    BattleMana Mana => field ??= new BattleMana(this);
    internal BattleSpells Spells => field ??= new BattleSpells(this);
    internal EnemyWave Wave => field ??= new EnemyWave(this);
    internal HeroRevival Revival => field ??= new HeroRevival(this);
    internal BattleStops Stops => field ??= new BattleStops(this);
    internal ScriptedPoses Poses => field ??= new ScriptedPoses(UI, Game, Fighters);
    internal SpellButtons SpellButtons => field ??= new SpellButtons(this);
    internal BattleGuide Guide => field ??= new BattleGuide(this);
    private protected override GameResults Results => field ??= new BattleResults(this);

    public BattleCharacterController? PlayerBattleCharacter => Fighters.PlayerBattleCharacter;
    public BattleCharacterController? EnemyBattleCharacter => Fighters.EnemyBattleCharacter;
    public CharacterMeshSwapper? EnemyMeshSwapper => Fighters.EnemyMeshSwapper;
    public BattleCharacterController? GetBattleCharacter(int characterId) => Fighters.Find(characterId);

    protected override void OnPlayerTurnStart() => Lessons.OnPlayerTurnStart();
    protected override bool IsAIAutoplayCurrentlyRunning => AutoPlay.IsMoving;

    protected override void EnableAutoPlay(bool enable)
    {
        AutoPlay.TogglePublicGameAI(enable);
        WaitButton.Object.SetActive(AutoPlay.IsGameAIRunning);
    }

    protected override void SetPlayerInteractionAIDelayTime() => AutoPlay.SetPlayerInteractionAIDelayTime();
    public override void PauseAIAutoPlay() => AutoPlay.PauseAIAutoPlay();
    public override void ResumeAIAutoPlay() => AutoPlay.ResumeAIAutoPlay();

    public override void LoadData(MenuData? menuData)
    {
        RejoinedGame = menuData is InitData { RejoiningBattle: true };
        base.LoadData(menuData);
        Engine.Tasks.Start(DoLoadAsync(), under: Owner!.Object);
    }

    public override void InitGame(long memberId, BattleInstance gameInstance)
    {
        // The state in which the battle is now comes first.
        if (gameInstance.PopAction() is not PuzzleInstanceAction_Reset)
            throw new InvalidOperationException("expecting a reset to start with!");
        AudioManager.Battle = new(gameInstance.GetNumEnemies(), gameInstance.GetNumEnemiesRemaining(), playerHealth: 1, enemyHealth: 1);
        if (gameInstance.BattleInformation is { } battle)
        {
            AudioManager.SetAudioEnvironment(battle.EnvironmentId);
            RichPresence.Set(RichPresence.Of(battle.BattleType));
            IsPrologueBattle = StoryQuestDataManager.GetChapterIndexFromBattleId(battle.Id) == 0;
        }
        base.InitGame(memberId, gameInstance);
        UI.InitialiseUI(NetClient);
        ShowHelpGuide();
        AddCheats();
    }

    /// <summary>Who learns gets help for what they have learned so far.</summary>
    void ShowHelpGuide()
    {
        if (IsPrologueBattle)
        {
            var lesson = GetCurrentBattleData!.Id == Variables.Tutorial.BasicSpellsBattleId
                ? Tutorials.Id.BasicSpells : Tutorials.Id.BasicBattle;
            if (NetMember?.HasCompletedTutorial(lesson) == true) HelpTutorialId = lesson;
        }
        HelpGuideButton.Object.SetActive(!IsPrologueBattle || HelpTutorialId != Tutorials.Id.Invalid);
    }

    /// <summary>Those who can still be met in this battle, in their places.</summary>
    public int[] GetEnemyIds() => [.. GameInstance.PuzzleCharacters.Select(static character =>
        character.IsPlayer || character.IsDead || character.CharacterProgress!.Id < CharacterData.BASE_ENEMY_CHARACTER_ID
            ? 0 : character.CharacterProgress.Id)];

    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) =>
        Enemies.FirstOrDefault(enemy => !enemy.IsDead && enemy.CharacterProgress!.Id == enemyId) is { } met
            ? Guide.DescribeEnemy(met.CharacterId) : null;

    protected override void OnRectangleChanged()
    {
        base.OnRectangleChanged();
        UI.Arrange(Rectangle!.Rect.Size);
    }

    public override void OnPop()
    {
        Wave.EndWaiting();
        base.OnPop();
    }

    /// <summary>Whoever would rather not see such a creature sees another one from now on.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (!sync.Is(Requests.ChangePhobiaSetting)) return;
        foreach (var enemy in Enemies)
            if (DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id) is { IsPhobia: true })
                UI.GetCharacterPortrait(enemy.CharacterId)?.BeginSetPortrait(
                    AssetAddressUtility.EnemyBattlePortrait(BattlePortraits.FileBaseOf(enemy)), onComplete: null);
        Fighters.ShowOtherModel();
    }

    /// <summary>Below another screen the fight stands still. Whoever waited there for the next enemy could never leave.</summary>
    protected override void OnDisabled()
    {
        Wave.EndWaiting();
        base.OnDisabled();
    }

    public sealed class InitData : MenuData
    {
        /// <summary>The battle was under way when the player came.</summary>
        public bool RejoiningBattle { get; init; }
    }
}
