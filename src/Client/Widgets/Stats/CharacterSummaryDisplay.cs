namespace Ostrevan.Client;

/// <summary>One who fights: how it stands, what its spells do, and what is on it.</summary>
public sealed partial class CharacterSummaryDisplay : VyrnBehaviour
{
    const float IconMargin = 10;

    readonly List<HelpTooltip> createdSpellItems = [], createdStatusEffectItems = [];

    public required Label NameField { get; init; }
    public TWImage? ElementIcon { get; init; }
    public required Label LevelField { get; init; }
    public required Label LifeField { get; init; }
    public required Label ManaField { get; init; }
    public required ProgressBar LifeProgress { get; init; }
    public required ProgressBar ManaProgress { get; init; }
    public required SceneObject ManaBar { get; init; }
    /// <summary>Holds spells, status effects and stats, each above the title of the next.</summary>
    public required Transform ContentParent { get; init; }
    public required Transform StatusEffectsTitle { get; init; }
    public required Transform StatsTitle { get; init; }
    public required CharacterSummaryStatDisplay Stats { get; init; }
    public required Template SpellStatusDisplayPrefab { get; init; }
    public IReadOnlyList<HelpTooltip> CreatedSpellItems => createdSpellItems;
    public IReadOnlyList<HelpTooltip> CreatedStatusEffectItems => createdStatusEffectItems;

    /// <param name="statusEffectDictionary">Those that can be told of, by their ids.</param>
    public void SetData(PuzzleCharacter character, IReadOnlyDictionary<string, BattleStatusEffect>? statusEffectDictionary = null)
    {
        var progress = character.CharacterProgress!;
        NameField.SetLocalizedText(LocalizationCodesUtility.GetCharacterName(progress.Id));
        ShowElement(progress.ElementAffinity);
        LevelField.SetLocalizedText(progress.Level);
        LifeProgress.Set(character.LifePoints.Value);
        LifeField.Text = $"{character.LifePoints.Current.Localize()} / {character.LifePoints.TotalMax.Localize()}";
        ShowMana(character);
        ShowStatusEffects(character, statusEffectDictionary);
        ShowSpells(progress.Spells ?? [], character);
    }

    public HelpTooltip GetSpellItemDisplay(int index) => GetTooltip(createdSpellItems, index, StatusEffectsTitle);
    public HelpTooltip GetStatusItemDisplay(int index) => GetTooltip(createdStatusEffectItems, index, StatsTitle);
    public CharacterSimpleStatDisplay GetSimpleStatDisplay(int index) => Stats.GetSimpleStatDisplay(index);

    void ShowElement(ElementType element)
    {
        var hasIcon = element != ElementType.None && ElementIcon.Exists();
        NameField.LeftInset = hasIcon ? ElementIcon!.Image!.Rectangle!.Width + IconMargin : 0;
        ElementIcon.IfExists()?.SetImageAddress(hasIcon ? AssetAddressUtility.MasteryIcon(element) : "");
    }

    /// <summary>Enemies gather mana for the spell that they cast next.</summary>
    void ShowMana(PuzzleCharacter character)
    {
        var hasMana = character is { IsPlayer: false, HasSpells: true };
        ManaBar.SetActive(hasMana);
        if (!hasMana) return;
        var pool = character.SpellManaPools[character.CastSpellIndex];
        ManaProgress.Set(pool.Value);
        ManaField.Text = $"{pool.Current.Localize()} / {pool.CurrentMax.Localize()}";
    }

    void ShowStatusEffects(PuzzleCharacter character, IReadOnlyDictionary<string, BattleStatusEffect>? known)
    {
        var shown = 0;
        foreach (var (id, stacks) in character.CurrentStatusEffects)
        {
            if (stacks.Count == 0 || known?.GetValueOrDefault(id) is not { } effect) continue;
            var (name, description, turns) = effect.Describe(character);
            var end = turns < 0 ? "" : $"\n{"[STATUS_DURATION_REMAINING_N]".Localize(turns.Localize())}";
            Show(GetStatusItemDisplay(shown++), new HelpTooltip.InitData(name, $"{description}{end}",
                effect.IconAddress(stacks.GetElement()))
            {
                RarityIndex = (int)(effect.InvokeIsDebuff() ? RarityType.Mythic : RarityType.Uncommon),
            });
        }
        HideFrom(createdStatusEffectItems, shown);
        StatusEffectsTitle.Object.SetActive(shown > 0);
    }

    void ShowSpells(IEnumerable<SpellDataProgress?> spells, PuzzleCharacter owner)
    {
        var shown = 0;
        foreach (var spell in spells)
        {
            if (spell?.SpellData is not { } data) break;
            Show(GetSpellItemDisplay(shown++), new HelpTooltip.InitData(data.Name,
                LocalizationUtility.SpellDescriptionInBattle(spell, owner), data.IconAddress())
            {
                RarityIndex = data.ManaSource.ToRarityColorIndex(),
            });
        }
        HideFrom(createdSpellItems, shown);
    }

    static void Show(HelpTooltip tooltip, HelpTooltip.InitData data)
    {
        tooltip.Object.SetActive(true);
        tooltip.Init(data with { SetTextPosition = true, IsOnlyColored = true });
    }

    static void HideFrom(List<HelpTooltip> tooltips, int first)
    {
        foreach (var tooltip in tooltips[first..]) tooltip.Object.SetActive(false);
    }

    /// <summary>Those of a kind stand in their order above the title that follows them.</summary>
    HelpTooltip GetTooltip(List<HelpTooltip> created, int index, Transform before)
    {
        if (index < created.Count) return created[index];
        var tooltip = InstantiateChild<HelpTooltip>(SpellStatusDisplayPrefab, ContentParent);
        tooltip.Transform.SiblingIndex = before.SiblingIndex;
        created.Add(tooltip);
        return tooltip;
    }
}
