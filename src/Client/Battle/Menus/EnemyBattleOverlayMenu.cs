using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Who the enemy is, and on the board itself which gems feed its spells. The battle waits meanwhile.</summary>
public sealed class EnemyBattleOverlayMenu : VyrnMenu
{
    public const string Address = AssetAddressConstants.Menu_BattleEnemyOverlay;
    const float CardWidth = 560, Margin = 24, PortraitSize = 58;

    static readonly Template<TWImage> gemPortrait = new("GemPortrait", () =>
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        return new SceneObject("Portrait", new RectTransform { SizeDelta = new Vector2(PortraitSize) })
        {
            new TWImage { Image = picture }, Kit.Ornament("ring"), Kit.Stretched(picture, 3).Object,
        }.GetComponent<TWImage>()!;
    });

    readonly RectTransform boardParent = new(), iconParent = new();
    readonly GameHelpTooltip enemyCallout = GameHelpTooltip.Create();
    readonly TWImage typeIcon = CreateIcon(), enemyBonusManaIcon = CreateIcon();
    readonly Label typeText = Kit.Text("", bold: true);
    readonly SceneObject typeRow, gemsRow;

    InitData data = null!;
    readonly Dictionary<PuzzleGem, TWImage> marks = [];
    HashSet<int> manaSources = [];
    string portrait = "";
    Transform? board, boardHome;
    LiftedRectangle? boardRectangle;
    int boardPlace;

    EnemyBattleOverlayMenu() => (typeRow, gemsRow) = (
        Kit.Row(14, typeIcon, typeText.Object.Growing()),
        Kit.Row(14, enemyBonusManaIcon, Kit.Text("[ENEMY_GEMS_HELP]").Object.Growing()));

    public int MarkedGems => marks.Count;

    [Template(Address)]
    static SceneObject Build()
    {
        var menu = new EnemyBattleOverlayMenu { MenuReplaceType = ReplaceType.PopOver };
        var outside = Kit.NewButton();
        outside.Clicked = menu.OnCloseButton;
        return Kit.Menu(
            menu, new SceneObject("Blocker", new RectTransform().Stretch()) { new Image { Color = Palette.Shade }, outside },
            new SceneObject("Shown", new RectTransform().Stretch())
            {
                new CanvasGroup { BlocksRaycasts = false }, new SceneObject("Board", menu.boardParent.Stretch()),
                new SceneObject("Gems", menu.iconParent.Stretch()), menu.BuildCard(),
            });
    }

    SceneObject BuildCard() => new SceneObject("Card", new RectTransform { SizeDelta = new Vector2(CardWidth, 0) })
    {
        new VerticalGroup { Spacing = 8 }, new ContentFitter { Height = FitMode.Preferred }, enemyCallout,
        new SceneObject("Facts", new RectTransform())
        {
            Kit.Ornament("panel"), new VerticalGroup { Padding = new Padding(24, 18), Spacing = 10 },
            typeRow, gemsRow,
        },
    }.Placed(Vector2.One, new Vector2(-Margin));

    static TWImage CreateIcon()
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var icon = new TWImage { Image = picture };
        new SceneObject("Icon", new RectTransform()) { icon, Kit.Stretched(picture).Object }.Sized(PortraitSize, PortraitSize);
        return icon;
    }

    public override void LoadData(MenuData? menuData)
    {
        data = menuData!.As<InitData>();
        var enemy = DataManager<CharacterData>.Get(data.EnemyId)
            ?? throw new InvalidOperationException($"Nobody knows the opponent {data.EnemyId}");
        var isPlayer = data.EnemyId is >= 0 and < CharacterData.BASE_ENEMY_CHARACTER_ID;
        enemyCallout.Object.SetActive(!isPlayer);
        if (!isPlayer) enemyCallout.SetCharacterData(enemy);
        ShowType(enemy.GetMonsterTypeTag());
        portrait = isPlayer
            ? AssetAddressUtility.ChatPortraitImage(enemy.FileBase, data.BattleCharacter?.CharacterProgress!.SkinId ?? -1)
            : AssetAddressUtility.EnemyBattlePortrait(enemy.GetFileBase());
        manaSources = FindManaSources(enemy);
        // Some learn their first spell only later.
        gemsRow.SetActive(manaSources.Count > 0);
        if (gemsRow.ActiveSelf) Load(enemyBonusManaIcon, portrait);
        data.GameController.SetPuzzleHintsActive(false);
        data.GameController.PauseAIAutoPlay();
        MarkGems();
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () => base.LoadData(menuData));
    }

    /// <summary>Rivals in duels have none.</summary>
    void ShowType(string? tag)
    {
        typeRow.SetActive(tag != null);
        typeIcon.SetImageAddress(tag == null ? "" : AssetAddressUtility.GoalGroupIcon(tag));
        typeText.SetLocalizedText(tag == null ? "" : LocalizationCodesUtility.EnemyTag(tag));
    }

    /// <summary>They share their numbers with the colours of the gems.</summary>
    HashSet<int> FindManaSources(CharacterData enemy)
    {
        var spells = data.BattleCharacter is { } fighter
            ? fighter.CharacterProgress!.Spells!.Select(spell => spell.SpellData)
            : enemy.Progress_SpellIds?.Values.Select(DataManager<SpellData>.Get) ?? [];
        return [.. spells.OfType<SpellData>().Select(spell => (int)spell.ManaSource)];
    }

    /// <summary>The board moves with the window's shape, and a spell that is still on its way changes gems.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsLoaded) MarkGems();
    }

    void MarkGems()
    {
        foreach (var (gem, mark) in marks)
            if (!IsFood(gem))
            {
                mark.Object.Destroy();
                marks.Remove(gem);
            }
        foreach (var gem in data.GameController.GetBoardGems() ?? new PuzzleGem?[0, 0])
        {
            if (!IsFood(gem)) continue;
            if (!marks.TryGetValue(gem, out var mark)) marks[gem] = mark = CreateGemOverlayPortrait();
            mark.Transform.LocalPosition = data.GameController.TransformUI3DRenderTextureSpaceToLocalSpace(gem.Transform, iconParent);
        }
    }

    bool IsFood([NotNullWhen(true)] PuzzleGem? gem) => gem.Exists() && manaSources.Contains((int)gem.Color);

    TWImage CreateGemOverlayPortrait()
    {
        var mark = gemPortrait.Instantiate(iconParent);
        mark.SetImageAddress(portrait);
        return mark;
    }

    void Load(TWImage picture, string address)
    {
        var hold = HoldInput();
        picture.SetImageAddress(address, _ => hold.Dispose());
    }

    public override void OnPush()
    {
        board = data.GameController.GetPuzzleBoardImageObject().Transform;
        (boardHome, boardPlace, boardRectangle) = (board.Parent, board.SiblingIndex, new LiftedRectangle((RectTransform)board));
        boardRectangle.LiftTo(boardParent);
        base.OnPush();
    }

    public override void OnPop()
    {
        data.GameController.SetPuzzleHintsActive(true);
        data.GameController.ResumeAIAutoPlay();
        base.OnPop();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The board counts as destroyed with the menu until it is home.
        if (board == null || !boardHome.Exists()) return;
        boardRectangle!.ReturnTo(boardHome);
        board.SiblingIndex = boardPlace;
    }

    /// <param name="battleCharacter">As it stands in the battle.</param>
    public sealed class InitData(IGameController gameController, int enemyId, PuzzleCharacter? battleCharacter) : MenuData
    {
        public IGameController GameController { get; } = gameController;
        public int EnemyId { get; } = enemyId;
        public PuzzleCharacter? BattleCharacter { get; } = battleCharacter;
    }
}
