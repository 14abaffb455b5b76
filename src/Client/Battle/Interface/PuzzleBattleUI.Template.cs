using System.Numerics;

namespace Ostrevan.Client;

// The places of all parts. In a wide window the fighters stand beside the board, in an upright one above it.
public sealed partial class PuzzleBattleUI
{
    /// <summary>From which height on there is room to spare above and below the board of a wide window, and how much larger all beside it
    /// is then.</summary>
    const float LeastTall = 1420, SizeInTall = 1.2f;
    const float EndTurnSize = 60, CardSpacing = 12, TrayRoom = 476, ColumnTop = HealthBar.PanelHeight + 20;

    static readonly Vector2 cards = new(SpellPlaces * (PuzzleSpellUI.Width + CardSpacing), PuzzleSpellUI.Height), turnCard = new(384, 96);

    readonly RectTransform playerSide = new(), enemySide = new(), turnPlace = new() { SizeDelta = turnCard };

    readonly CanvasGroup turnCards = new();

    public CanvasGroupController EnemyCanvasGroup { get; } = new() { CanvasGroup = new CanvasGroup() };

    /// <summary>The places of the spells, from left to right.</summary>
    RectTransform[] UISpellParents { get; } = [.. Enumerable.Range(0, SpellPlaces).Select(static _ => new RectTransform())];
    public CanvasGroupController SpellsArea { get; } = new() { CanvasGroup = new CanvasGroup() };
    CanvasGroupController TargetingUIGroup { get; } = CreateHidden();
    CanvasGroupController EndTurnCanvasGroupController { get; } = CreateHidden();
    public SpellNameCallout SpellNameCallout { get; } = new();

    static CanvasGroupController CreateHidden() =>
        new() { CanvasGroup = new CanvasGroup { Alpha = 0, BlocksRaycasts = false, Interactable = false } };

    public SceneObject[] Build()
    {
        PlayerHealthDisplay.Object.Add(PlayerStatusEffects.Build());
        EnemyHealthDisplay.Object.Add(EnemyStatusEffects.Build());
        EnemyHealthDisplay.Object.Add(EnemyStatusEffects.Threat!.Build());
        Board.Object.Add(BuildStagedSkulls());
        EndTurnButton.Object.Add(EndTurnCanvasGroupController);
        EndTurnButton.Object.Add(EndTurnCanvasGroupController.CanvasGroup!);
        return
        [
            new SceneObject("PlayerSide", playerSide) { PlayerHealthDisplay },
            new SceneObject("EnemySide", enemySide) { EnemyHealthDisplay, EnemyCanvasGroup, EnemyCanvasGroup.CanvasGroup! },
            BuildPortraits(), ChestStars.Build(), BuildSpells(), BuildTargeting(),
            new SceneObject("Turn", turnPlace)
            {
                new SceneObject("Cards", new RectTransform().Stretch())
                {
                    turnCards, PlayerTurnsActiveTurnDisplay, PlayerTimerActiveTurnDisplay, EnemyActiveTurnDisplay,
                },
                NextEnemyDisplay, Kit.IconButton("SA_MenuIcons[hourglass]", OfferEndOfTurn, EndTurnSize).Object.Placed(
                    new Vector2(0, 0), new Vector2(-EndTurnSize - 8, 0)),
            },
            EndTurnButton, BuildServerStatus().Placed(Vector2.UnitY, new Vector2(0, -ColumnTop)), DungeonBanner.Build(),
            ReviveTimer.Build(), PassiveCallout.Build(), Buttons.Placed(Vector2.Zero), new SceneObject("Effects", EffectsArea.Stretch()),
            SpellNameCallout.Build(), new SceneObject("Texts", FloatingTextEffectsArea.Stretch()), Help.Build(),
        ];
    }

    SceneObject BuildSpells() => new("Spells", new RectTransform { SizeDelta = cards })
    {
        SpellsArea, SpellsArea.CanvasGroup!, new HorizontalGroup { Spacing = CardSpacing, ChildAlignment = Anchor.MiddleCenter },
        UISpellParents.Select(static place => new SceneObject("Spell", place).Sized(PuzzleSpellUI.Width, PuzzleSpellUI.Height)),
    };

    SceneObject BuildTargeting() => new("Targeting", new RectTransform { SizeDelta = new Vector2(cards.X, cards.Y / 2) })
    {
        TargetingUIGroup, TargetingUIGroup.CanvasGroup!, Kit.Ornament("parchment"), Kit.Stretched(TargetingMessage, 20),
        Kit.IconButton("SA_MenuIcons[close]", CancelCast, 64).Object.Placed(new Vector2(1, 0.5f), new Vector2(-22, 0)),
    };

    /// <param name="room">Of the window.</param>
    public void Arrange(Vector2 room)
    {
        var isWide = room.X > room.Y;
        var isTall = room.X > room.Y && room.Y > LeastTall;
        // The tray round the board must leave the names free.
        Board.SizeDelta = new Vector2(Board.SizeDelta.X, isTall ? 660 : isWide ? 570 : 640);
        Board.Object.Placed(new Vector2(0.5f, isWide ? 1 : 0), new Vector2(0, isTall ? -256 : isWide ? -128 : 395));
        foreach (var part in (SceneObject[])[PlayerHealthDisplay.Object.Parent!, EnemyHealthDisplay.Object.Parent!, SpellsArea.Object,
            turnPlace.Object, Buttons])
            part.Transform.LocalScale = new Vector3(isTall ? SizeInTall : 1);
        var middle = isWide ? TrayRoom : 8;
        playerSide.Object.Within(Vector2.UnitY, new Vector2(0.5f, 1));
        enemySide.Object.Within(new Vector2(0.5f, 1), Vector2.One);
        playerSide.Pivot = Vector2.UnitY;
        enemySide.Pivot = Vector2.One;
        EnemyStatusEffects.Threat!.Arrange(isBesideSpells: !isTall);
        playerSide.OffsetMin = new Vector2(0, -HealthBar.PanelHeight);
        playerSide.OffsetMax = new Vector2(-middle, 0);
        enemySide.OffsetMin = new Vector2(middle, -HealthBar.PanelHeight);
        enemySide.OffsetMax = Vector2.Zero;
        var bottom = isTall ? 130 : isWide ? 0 : 108;
        SpellsArea.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, bottom));
        TargetingUIGroup.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, bottom + cards.Y / 4));
        // It is seen only now and then, above what is always there.
        EndTurnButton.Object.Placed(
            new Vector2(isWide ? 1 : 0.5f, 0), isWide ? new Vector2(0, turnCard.Y + CardSpacing) : new Vector2(14, 0));
        turnPlace.Object.Placed(Vector2.UnitX);
        portraitRows.SizeDelta = new Vector2(isTall ? 690 : isWide ? 800 : 1024, CharacterPortrait.Size);
        portraitRows.Object.Placed(new Vector2(0.5f, isWide ? 1 : 0), new Vector2(0, isWide ? 14 : 1130));
        // In an upright window between the portraits: of enemies there may be one more than of partners, and a count.
        ChestStars.Object.Placed(isWide ? Vector2.Zero : new Vector2(0.5f, 0), isWide ? new Vector2(0, 92) : new Vector2(-86, 1130));
        PassiveCallout.Hide();
    }
}
