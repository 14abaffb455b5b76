using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The enemy's bar, with its spells and their mana.</summary>
public sealed class EnemyHealthBar : HealthBar
{
    const float SpellSpacing = 8, BadgeSize = 38, MoveSize = 24;

    readonly RectTransform nextMoves = new() { SizeDelta = new Vector2(PanelWidth / 2, MoveSize) };

    BattleData? battle;

    /// <summary>Lets a spell say what it does when it is touched.</summary>
    public Action<VyrnButton, SpellDataProgress, PuzzleCharacter>? ExplainSpell { get; init; }

    /// <summary>The panel tells which gems feed the enemy when it is pressed, the face all about it.</summary>
    public VyrnButton PanelButton { get; } = new();
    public VyrnButton FaceButton { get; } = new();

    /// <summary>How much harder the enemy is than others of its kind.</summary>
    public required EnemyDifficultyBadge DifficultyBadge { get; init; }

    /// <summary>Without one the bar shows no spells.</summary>
    public Template<PuzzleSpellUI>? SpellUIPrefab { get; init; }
    public RectTransform? SpellParentTransform { get; init; }

    /// <summary>How many moves the enemy's next turn will bring.</summary>
    public int NextMoves { get; private set; }

    /// <summary>By the spell's index.</summary>
    public PuzzleSpellUI[] SpellUIs { get; private set; } = [];

    /// <summary>By the mana that fills them.</summary>
    public PuzzleSpellUI[][] ManaSourceSpellUIs { get; private set; } = PuzzleSpellUI.GroupByManaSource([]);

    public static EnemyHealthBar Create(Action<VyrnButton, SpellDataProgress, PuzzleCharacter> explainSpell)
    {
        var spells = new RectTransform();
        var bar = new EnemyHealthBar
        {
            SpellUIPrefab = PuzzleSpellUI.EnemyTemplate, SpellParentTransform = spells, ExplainSpell = explainSpell,
            DifficultyBadge = EnemyDifficultyBadge.CreateSign(BadgeSize),
        };
        Dress(bar, isMirrored: true, new SceneObject("Spells", spells)
        {
            new HorizontalGroup { FillsAcross = false, Spacing = SpellSpacing, ChildAlignment = Anchor.MiddleRight },
        }.Sized(PanelWidth, PuzzleSpellUI.SmallSize));
        bar.PictureImage!.Object.Add(bar.DifficultyBadge.Object.Placed(Vector2.One));
        bar.HealthBarArea!.Add(new SceneObject("NextMoves", bar.nextMoves)
        {
            new HorizontalGroup { FillsAcross = false, ChildAlignment = Anchor.MiddleLeft }, new LayoutElement { IgnoresLayout = true },
        }.Placed(Vector2.UnitY, new Vector2(20, MoveSize / 2)));
        MakePressable(bar.HealthBarArea!, bar.PanelButton);
        MakePressable(bar.PictureImage.Object, bar.FaceButton);
        return bar;
    }

    /// <summary>Without a panel, a picture and spells.</summary>
    public static EnemyHealthBar CreatePlain(EnemyDifficultyBadge badge) => DressPlainly(new EnemyHealthBar { DifficultyBadge = badge });

    static void MakePressable(SceneObject part, VyrnButton button)
    {
        var body = part.GetComponent<Image>()!;
        var hover = Kit.Ornament("hover");
        var focus = Kit.Ornament("focus");
        body.RaycastTarget = true;
        foreach (var sign in new[] { hover, focus })
        {
            Kit.Stretched(sign).Object.Add(new LayoutElement { IgnoresLayout = true });
            part.Add(sign.Object);
            sign.Enabled = false;
        }
        part.Add(button);
        part.Add(new ControlLook { Body = body, Normal = body.Sprite, Hover = hover, Focus = focus });
    }

    /// <summary>From now on each enemy wears its badge.</summary>
    public void ShowDifficulty(BattleData ofBattle) => battle = ofBattle;

    /// <param name="battleData">None where enemies wear no badge.</param>
    public void Initialise(PuzzleCharacter character, BattleData? battleData, bool enableBadge)
    {
        battle = enableBadge ? battleData : null;
        Initialise(character);
    }

    public override void Initialise(PuzzleCharacter character)
    {
        DifficultyBadge.SetBadgeIconActive(battle != null);
        DifficultyBadge.SetData(character.CharacterProgress, character.CharacterProgress!.Level, battle);
        base.Initialise(character);
        if (SpellUIPrefab != null) ShowSpells(character, SpellUIPrefab);
    }

    /// <summary>In the signs of the card that tells in that turn how many are left: they sit on the rim, where they leave names their
    /// room.</summary>
    public void ShowNextMoves(int count)
    {
        if (count == NextMoves) return;
        foreach (var sign in nextMoves.Children.ToArray()) sign.Object.Destroy();
        for (var i = 0; i < count; i++) nextMoves.Object.Add(Kit.Icon("SA_CommonComponents[pip]", MoveSize).Object);
        NextMoves = count;
    }

    void ShowSpells(PuzzleCharacter character, Template<PuzzleSpellUI> template)
    {
        var pools = character.SpellManaPools;
        foreach (var surplus in SpellUIs.Skip(pools.Length)) surplus.Object.Destroy();
        SpellUIs = [.. SpellUIs.Take(pools.Length)];
        while (SpellUIs.Length < pools.Length) SpellUIs = [.. SpellUIs, template.Instantiate(SpellParentTransform)];
        for (var i = 0; i < pools.Length; i++) Show(SpellUIs[i], i, character, pools[i]);
        ManaSourceSpellUIs = PuzzleSpellUI.GroupByManaSource(SpellUIs);
    }

    void Show(PuzzleSpellUI slot, int index, PuzzleCharacter owner, ProgressMaxValue pool)
    {
        var spell = owner.CharacterProgress!.Spells![index]!;
        ExplainSpell?.Invoke(slot.Button, spell, owner);
        slot.SetManaSource(spell.SpellData!.ManaSource);
        slot.BeginInit(index, AssetAddressUtility.SpellIcon(spell.SpellId), pool.Current, pool.CurrentMax, pool.MaxValues);
        slot.BeginSetManaPoolValue(pool);
    }
}
