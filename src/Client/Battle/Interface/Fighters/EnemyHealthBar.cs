using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The enemy's bar, with its spells and their mana.</summary>
public sealed class EnemyHealthBar : HealthBar
{
    const float SpellSpacing = 8, BadgeSize = 38;

    /// <summary>Lets a spell say what it does when it is touched.</summary>
    public required Action<VyrnButton, SpellDataProgress, PuzzleCharacter> ExplainSpell { get; init; }

    public static EnemyHealthBar Create(Action<VyrnButton, SpellDataProgress, PuzzleCharacter> explainSpell)
    {
        var spells = new RectTransform();
        var badge = new Image { RaycastTarget = false };
        var bar = new EnemyHealthBar { SpellParentTransform = spells, ExplainSpell = explainSpell, DifficultyBadge = new TWImage { Image = badge } };
        Dress(bar, isMirrored: true, new SceneObject("Spells", spells)
        {
            new HorizontalGroup { FillsAcross = false, Spacing = SpellSpacing, ChildAlignment = Anchor.MiddleRight },
        }.Sized(PanelWidth, PuzzleSpellUI.SmallSize));
        bar.Object.Add(bar.DifficultyBadge);
        var corner = new SceneObject("Difficulty", new RectTransform { SizeDelta = new Vector2(BadgeSize) }) { badge }.Placed(Vector2.One);
        corner.SetActive(false);
        bar.PictureImage!.Object.Add(corner);
        bar.MakePanelPressable();
        return bar;
    }

    void MakePanelPressable()
    {
        var (panel, hover, focus) = (HealthBarArea!.GetComponent<Image>()!, Kit.Ornament("hover"), Kit.Ornament("focus"));
        panel.RaycastTarget = true;
        foreach (var sign in new[] { hover, focus })
        {
            Kit.Stretched(sign).Object.Add(new LayoutElement { IgnoresLayout = true });
            HealthBarArea.Add(sign.Object);
            sign.Enabled = false;
        }
        HealthBarArea.Add(PanelButton);
        HealthBarArea.Add(new ControlLook { Body = panel, Normal = panel.Sprite, Hover = hover, Focus = focus });
    }

    /// <summary>The panel tells more about the enemy when it is pressed.</summary>
    public VyrnButton PanelButton { get; } = new();

    /// <summary>How much harder the battle is than others of its kind.</summary>
    public required TWImage DifficultyBadge { get; init; }

    public Template<PuzzleSpellUI> SpellUIPrefab { get; } = PuzzleSpellUI.EnemyTemplate;
    public required RectTransform SpellParentTransform { get; init; }

    /// <summary>By the spell's index.</summary>
    public PuzzleSpellUI[] SpellUIs { get; private set; } = [];

    /// <summary>By the mana that fills them.</summary>
    public PuzzleSpellUI[][] ManaSourceSpellUIs { get; private set; } = PuzzleSpellUI.GroupByManaSource([]);

    public void ShowDifficulty(BattleData battle) =>
        DifficultyBadge.SetImageAddress(AssetAddressUtility.EnemyDifficultyBadgeIcon(BadgeDisplayType.Small, battle.PlayerFacingDifficulty));

    public override void Initialise(PuzzleCharacter character)
    {
        base.Initialise(character);
        var pools = character.SpellManaPools;
        foreach (var surplus in SpellUIs.Skip(pools.Length)) surplus.Object.Destroy();
        SpellUIs = [.. SpellUIs.Take(pools.Length)];
        while (SpellUIs.Length < pools.Length) SpellUIs = [.. SpellUIs, SpellUIPrefab.Instantiate(SpellParentTransform)];
        for (var i = 0; i < pools.Length; i++) Show(SpellUIs[i], i, character, pools[i]);
        ManaSourceSpellUIs = PuzzleSpellUI.GroupByManaSource(SpellUIs);
    }

    void Show(PuzzleSpellUI slot, int index, PuzzleCharacter owner, ProgressMaxValue pool)
    {
        var spell = owner.CharacterProgress!.Spells![index]!;
        ExplainSpell(slot.Button, spell, owner);
        slot.SetManaSource(spell.SpellData!.ManaSource);
        slot.BeginInit(index, AssetAddressUtility.SpellIcon(spell.SpellId), pool.Current, pool.CurrentMax, pool.MaxValues);
        slot.BeginSetManaPoolValue(pool);
    }
}
