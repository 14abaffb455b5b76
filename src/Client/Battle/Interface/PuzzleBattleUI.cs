using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What surrounds the board in a battle: both fighters, the hero's spells, and whose turn it is.</summary>
public sealed partial class PuzzleBattleUI : VyrnBehaviour
{
    readonly Label turn = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
    readonly SceneObject spells = new("Spells", new RectTransform { SizeDelta = new Vector2(5 * (PuzzleSpellUI.Width + 12), PuzzleSpellUI.Height) })
    {
        new HorizontalGroup { Spacing = 12, ControlsSizes = false, ChildAlignment = Anchor.MiddleCenter },
    };

    TaskHandle countdown;
    string aim = "";

    public PuzzleBattleUI()
    {
        Help = new BattleHelp { IsMoveTimerRunning = IsBattleMoveTimerRunning };
        (PlayerStatusEffects, EnemyStatusEffects) = (new() { Help = Help, IsOfEnemy = false }, new() { Help = Help, IsOfEnemy = true });
        ChestStars = new ChestStars { UI = this };
    }

    public BattleHelp Help { get; }
    public StatusEffectRow PlayerStatusEffects { get; }
    public StatusEffectRow EnemyStatusEffects { get; }
    public ChestStars ChestStars { get; }
    public DungeonBanner DungeonBanner { get; } = new();
    public ReviveTimer ReviveTimer { get; } = new();
    public EnemyPassiveCallout PassiveCallout { get; } = new();

    public required Action<int> Cast { get; init; }
    public required RectTransform Board { get; init; }
    public required Button EndTurnButton { get; init; }
    public HealthBar PlayerHealthDisplay { get; } = new();
    public HealthBar EnemyHealthDisplay { get; } = new();
    public PuzzleSpellUI[] SpellUIs { get; private set; } = [];

    /// <summary>Where effects fly, over everything else.</summary>
    public RectTransform EffectsArea { get; } = new();

    /// <summary>Effects that the next actions of the battle wait for.</summary>
    int BusyCounter { get; set; }
    public bool Busy => BusyCounter > 0;

    /// <summary>The parts that lie around the board.</summary>
    public SceneObject[] Build() =>
    [
        HealthBar.Build(PlayerHealthDisplay, isMirrored: false), HealthBar.Build(EnemyHealthDisplay, isMirrored: true), spells,
        EndTurnButton.Object, turn, PlayerStatusEffects.Build(), EnemyStatusEffects.Build(), ChestStars.Build(), DungeonBanner.Build(), ReviveTimer.Build(),
        PassiveCallout.Build(), new SceneObject("Effects", EffectsArea.Stretch()), Help.Build(),
    ];

    /// <summary>From what the board's picture calls the place of a gem, a row and a half below its middle.</summary>
    public Vector3? TransformBoardRenderTexturePositionToEffectsArea(Vector3? position) => position is { } place
        ? EffectsArea.ToLocal(Board.ToWorldPoint(place + new Vector3(Board.Rect.X, Board.Rect.Y + Board.Rect.Height / 4, 0)))
        : null;

    /// <summary>In an upright window the figures stand above the board, in a wide one beside it.</summary>
    public void Arrange(bool isWide)
    {
        // The tray around it must leave the names free.
        Board.SizeDelta = new Vector2(Board.SizeDelta.X, isWide ? 570 : 640);
        Board.Object.Placed(new Vector2(0.5f, isWide ? 1 : 0), new Vector2(0, isWide ? -128 : 395));
        spells.Placed(new Vector2(0.5f, 0), new Vector2(0, isWide ? 0 : 96));
        EndTurnButton.Object.Placed(new Vector2(isWide ? 1 : 0.5f, 0));
        PlaceRow(PlayerStatusEffects, 0);
        PlaceRow(EnemyStatusEffects, 1);
        ChestStars.Object.Placed(isWide ? Vector2.Zero : new Vector2(0.5f, 1), new Vector2(0, isWide ? 92 : -230));
        PassiveCallout.Object.Placed(new Vector2(0.5f, 1), new Vector2(3000, -300));
        turn.Alignment = Anchor.MiddleRight;
        turn.Object.Placed(Vector2.UnitX, new Vector2(0, isWide ? 92 : 20));
        turn.Rectangle!.SizeDelta = new Vector2(isWide ? 420 : 300, 44);
    }

    static void PlaceRow(StatusEffectRow row, float side)
    {
        row.Object.Placed(new Vector2(side, 1), new Vector2(0, -154));
        row.Rectangle!.SizeDelta = new Vector2(470, StatusEffectIcon.Size);
    }

    public void Initialise(BattleGame game)
    {
        PlayerHealthDisplay.Init(game.PlayerCharacter);
        EnemyHealthDisplay.Init(game.EnemyCharacter);
        SpellUIs = [.. game.PlayerCharacter.CharacterProgress!.Spells!.Select((spell, i) => CreateSpell(i, spell))];
        Refresh(game, 0);
    }

    PuzzleSpellUI CreateSpell(int index, SpellDataProgress spell)
    {
        var slot = new PuzzleSpellUI { Cast = Cast };
        slot.Build().Awaken();
        slot.Transform.SetParent(spells.Transform, keepWorldPlacement: false);
        slot.Init(index, spell);
        return slot;
    }

    public void SetSpellsEnabled(bool enabled)
    {
        foreach (var spell in SpellUIs) spell.Button.Interactable = enabled;
    }

    public void SetEndTurnButtonActive(bool active) => EndTurnButton.Interactable = active;

    // What to aim a spell at.

    public void ShowTargetingUI(string message)
    {
        aim = message;
        turn.Text = message;
    }

    public void HideTargetingUI() => aim = "";

    // The clock of boards by time.

    public bool IsBattleMoveTimerRunning() => countdown.IsRunning;

    public void BeginCountdownBattleMoveTimer(long endDateMs, Action? onComplete) =>
        countdown = Engine.Tasks.StartSingle(CountDownAsync(endDateMs, onComplete), countdown, under: Object);

    public void StopCountdown(float time)
    {
        countdown.Kill();
        if (time > 0) ShowTime(time);
    }

    IEnumerator<Wait> CountDownAsync(long endDateMs, Action? onComplete)
    {
        for (long left; (left = endDateMs - Utc.GetDateMs()) > 0;)
        {
            ShowTime(left / 1000f);
            yield return Wait.NextFrame;
        }
        onComplete?.Invoke();
    }

    void ShowTime(float seconds) => turn.Text = LocalizationManager.Localize(MathF.Ceiling(seconds));

    /// <summary>Shows everything as the rules have it now.</summary>
    public void Refresh(BattleGame game, float seconds)
    {
        PlayerStatusEffects.Show(game.PlayerCharacter);
        EnemyStatusEffects.Show(game.EnemyCharacter);
        PlayerHealthDisplay.Show(game.PlayerCharacter, seconds);
        EnemyHealthDisplay.Show(game.EnemyCharacter, seconds);
        for (var i = 0; i < SpellUIs.Length; i++) SpellUIs[i].Show(game.PlayerCharacter.SpellManaPools[i]);
        if (aim != "" || countdown.IsRunning) return;
        if (game.ActiveCharacter == game.PlayerCharacter) turn.SetLocalizedText("[MOVES_LEFT_N]", game.PuzzleBoard.MoveCounters.GetValueOrDefault(game.ActiveCharacterId));
        else turn.SetLocalizedText("[TURN_OF_N]", LocalizationManager.GetText(game.EnemyCharacter.GetName()));
    }
}
