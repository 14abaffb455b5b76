using System.Numerics;

namespace Ostrevan.Client;

/// <summary>All that surrounds the board in a battle. It shows what the battle has decided and decides nothing. Each topic has a file:
/// spells, turns, portraits, what is collected, what flies, what is explained.</summary>
public sealed partial class PuzzleBattleUI : PuzzleGameUI
{
    const float TurnOverSeconds = 0.4f;

    static readonly Vector3 healthBarOffset = new(0, -50, 0);

    public PuzzleBattleUI()
    {
        Help = new BattleHelp { IsMoveTimerRunning = IsBattleMoveTimerRunning };
        PlayerStatusEffects = new StatusEffectRow { Help = Help, IsOfEnemy = false };
        EnemyStatusEffects = new StatusEffectRow { Help = Help, IsOfEnemy = true, Threat = new ThreatCard() };
        ChestStars = new ChestStars { UI = this, FindPortrait = id => GetCharacterPortrait(id)?.Rectangle };
        EnemyHealthDisplay = EnemyHealthBar.Create(Help.Explain);
        PlayerActionPointsDisplay = ActionPointsDisplay.Create(TurnLabel("[YOUR_TURN]", Palette.Ink));
        EnemyActionPointsDisplay = ActionPointsDisplay.Create(EnemyTurnLabel);
        PlayerTurnsActiveTurnDisplay = CharacterTurnDisplay.Create("parchment", PlayerActionPointsDisplay.Object.Growing());
        PlayerTimerActiveTurnDisplay = CharacterTurnDisplay.Create("parchment", BattleMoveTimerLabel, BuildMoveTimer());
        EnemyActiveTurnDisplay = CharacterTurnDisplay.Create("panel", EnemyActionPointsDisplay.Object.Growing());
    }

    public HealthBar PlayerHealthDisplay { get; } = HealthBar.Create();
    public EnemyHealthBar EnemyHealthDisplay { get; }
    public StatusEffectRow PlayerStatusEffects { get; }
    public StatusEffectRow EnemyStatusEffects { get; }
    public BattleHelp Help { get; }
    public ChestStars ChestStars { get; }
    public DungeonBanner DungeonBanner { get; } = new();
    public ReviveTimer ReviveTimer { get; } = new();
    public EnemyPassiveCallout PassiveCallout { get; } = new();

    public required Action<int> Cast { get; init; }
    public Func<bool>? CanCast { get; init; }
    public Action? CancelCast { get; init; }

    /// <summary>What the game's own controller lets the player press.</summary>
    public SceneObject Buttons { get; init; } = Kit.Row();

    /// <summary>Asks with <see cref="EndTurnButton"/> whether the player means it.</summary>
    public Action? OfferEndOfTurn { get; init; }

    public required Button EndTurnButton { get; init; }

    /// <summary>Nothing is made or loaded in the heat of a battle.</summary>
    protected override Template[] PooledEffects => Effects.All;

    public void Initialise(BattleGame game, bool showEmptySpellSlots, Action onSpellsCreated)
    {
        PlayerHealthDisplay.Initialise(game.PlayerCharacter);
        ShowEnemy(game.EnemyCharacter);
        InitialisePoints(PlayerActionPointsDisplay, game, game.PlayerCharacter);
        InitialisePoints(EnemyActionPointsDisplay, game, game.EnemyCharacter);
        Refresh(game, 0);
        BeginCreateAllSpellUI(
            game.PlayerCharacter.CharacterProgress!, game.PlayerCharacter.SpellManaPools, showEmptySpellSlots, onSpellsCreated);
    }

    static void InitialisePoints(ActionPointsDisplay display, BattleGame game, PuzzleCharacter character) => display.Initialise(
        game.PuzzleBoard.MaxTotalActionPoints, game.PuzzleBoard.MoveCounters.GetValueOrDefault(character.CharacterId),
        game.PuzzleBoard.GetBaseCharacterActionPoints(character.Stats.Speed));

    // Who fights.

    /// <param name="place">Where the figure stands; the bar hangs over it.</param>
    public void InitialisePlayerHealthDisplay(
        PuzzleCharacter character, Transform place, Camera renderTextureCamera, RectTransform renderTextureTransform)
    {
        PlayerHealthDisplay.AttachToCharacter(renderTextureCamera, renderTextureTransform, place, healthBarOffset);
        PlayerHealthDisplay.Initialise(character);
    }

    /// <inheritdoc cref="InitialisePlayerHealthDisplay"/>
    public void InitialiseEnemyHealthDisplay(
        PuzzleCharacter character, Transform place, Camera renderTextureCamera, RectTransform renderTextureTransform)
    {
        EnemyHealthDisplay.AttachToCharacter(renderTextureCamera, renderTextureTransform, place, healthBarOffset);
        ShowEnemy(character);
    }

    void ShowEnemy(PuzzleCharacter enemy)
    {
        ReturnMarkersOfEnemy();
        EnemyHealthDisplay.Initialise(enemy);
        EnemyTurnLabel.SetLocalizedText("[TURN_OF_N]", LocalizationManager.GetText(enemy.GetName()));
        EnemyHealthDisplay.Object.SetActive(true);
        PassiveCallout.SetData(enemy.CharacterProgress!.MonsterAbilityFileBase ?? "",
            DataManager<CharacterData>.Get(enemy.CharacterProgress.Id)!.MonsterAbilityIconFileBase ?? "");
    }

    /// <summary>Shows everything as the rules have it now.</summary>
    public void Refresh(BattleGame game, float seconds)
    {
        PlayerStatusEffects.Show(game.PlayerCharacter);
        EnemyStatusEffects.Show(game.EnemyCharacter);
        PlayerHealthDisplay.BeginSet(game.PlayerCharacter, seconds);
        EnemyHealthDisplay.BeginSet(game.EnemyCharacter, seconds);
        ShowMana(SpellUIs, game.PlayerCharacter);
        ShowMana(EnemyHealthDisplay.SpellUIs, game.EnemyCharacter);
        ShowTurn(game);
    }

    void ShowTurn(BattleGame game)
    {
        var isPlayers = game.ActiveCharacter == game.PlayerCharacter;
        var points = game.PuzzleBoard.MoveCounters.GetValueOrDefault(game.ActiveCharacterId);
        if (game.TimedPuzzleBoard is { } board)
            SetPlayerTurnActive(
                isPlayers, () => board.GetBasePlayerMoveTime(game.PlayerCharacter.Stats.SpeedValue), timerValue: 1, TurnOverSeconds);
        else SetPlayerTurnActive(isPlayers, isPlayers ? points : -1, TurnOverSeconds);
        SetEnemyTurnActiveState(!isPlayers, isPlayers ? -1 : points, TurnOverSeconds);
    }

    static void ShowMana(PuzzleSpellUI[] slots, PuzzleCharacter owner)
    {
        foreach (var (slot, pool) in slots.Zip(owner.SpellManaPools)) slot.BeginSetManaPoolValue(pool);
    }
}
