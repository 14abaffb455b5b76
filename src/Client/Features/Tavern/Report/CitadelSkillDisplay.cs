using System.Reflection;

namespace Ostrevan.Client;

/// <summary>A skill of the citadel: what it gives to every hero, and how many points are in it. A new level is one more.</summary>
public sealed class CitadelSkillDisplay : VyrnBehaviour
{
    const float Width = 400;

    readonly CanvasGroup choice = new();
    CitadelSkillGroup group;
    int index, spentPoints;

    public required VyrnToggle Toggle { get; init; }
    public required TWImage SkillIcon { get; init; }
    public required Label SkillNameText { get; init; }
    public required Label SkillBonusText { get; init; }
    public required Label SkillCapText { get; init; }

    /// <param name="onChanged">The player has chosen another skill.</param>
    public static CitadelSkillDisplay Create(ToggleGroup toggles, Action onChanged)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var skill = new CitadelSkillDisplay
        {
            Toggle = new VyrnToggle { Group = toggles }, SkillIcon = new TWImage { Image = picture },
            SkillNameText = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter),
            SkillBonusText = Kit.Text("", FontSizes.Title, Palette.Ink, bold: true, Anchor.MiddleCenter),
            SkillCapText = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter),
        };
        skill.Toggle.ValueChanged += _ =>
        {
            skill.Refresh();
            onChanged();
        };
        var icon = Kit.Standing(new SceneObject("Icon", new RectTransform()) { skill.SkillIcon, picture }, TableKit.GoodsSize);
        var card = Kit.Goods(skill.Toggle, Kit.Row(0, icon), skill.SkillNameText, skill.SkillBonusText, skill.SkillCapText);
        card.Add(skill);
        card.Add(skill.choice);
        card.Add(new LayoutElement { PreferredWidth = Width, MinWidth = 0, FlexibleWidth = 0, LayoutPriority = 2 });
        return skill;
    }

    public void SetData(BuildingResource citadel, CitadelSkillGroup skillGroup, int skillIndex, bool isSelectable)
    {
        (group, index, spentPoints) = (skillGroup, skillIndex, citadel.GetSpentSkillPoints(skillGroup, skillIndex));
        SkillIcon.SetImageAddress(AssetAddressUtility.CitadelStatIcon(group, index));
        Toggle.SetIsOnWithoutNotify(false);
        // What one only reads is not pale.
        choice.Interactable = isSelectable;
        Toggle.Interactable = !isSelectable || !Data.HasSkillCap() || spentPoints < Data.SkillCap;
        Refresh();
    }

    CitadelSkillData Data => GameVariables.Inst.CitadelStatBonusesPerSkillPoint[(int)group][index];

    /// <summary>The chosen skill shows what it would be.</summary>
    void Refresh()
    {
        var points = spentPoints + Toggle.IsOn.AsInt();
        if (Data.HasSkillCap()) SkillCapText.SetLocalizedText("[CITADEL_SKILL_COUNT_CAPPED]", points, Data.SkillCap);
        else SkillCapText.SetLocalizedText("[N_PTS]", points);
        var bonus = Describe(Data.Stats!, points).First();
        SkillNameText.Text = bonus.LocalizedStatName;
        SkillBonusText.Text = bonus.Value;
    }

    static IEnumerable<CharacterSimpleDisplayStatData> Describe(CharacterStats stats, int points) =>
    [
        .. CharacterStatExtensions.GetStartManaDisplayableBonusStat(null, stats, points),
        .. from field in typeof(CharacterStats).GetFields(BindingFlags.Public | BindingFlags.Instance)
           where field.Name != nameof(CharacterStats.StartMana)
           from element in field.FieldType.IsArray ? Enumerable.Range(0, (int)ElementType.Count) : [-1]
           let bonus = CharacterStatExtensions.GetDisplayableBonusStat(null, stats, points, field.Name, element)
           where bonus != null
           select bonus,
    ];
}
