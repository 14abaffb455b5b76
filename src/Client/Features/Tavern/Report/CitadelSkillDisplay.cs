using System.Reflection;

namespace Ostrevan.Client;

/// <summary>A skill of the citadel: what it gives to every hero, and how many points are in it. A new level is one more.</summary>
public sealed class CitadelSkillDisplay : VyrnBehaviour
{
    const float Height = 96, IconSize = 72;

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
        var (picture, mark) = (new Image { KeepsAspect = true, RaycastTarget = false }, Kit.Stretched(Kit.Ornament("focus"), -4));
        var skill = new CitadelSkillDisplay
        {
            Toggle = new VyrnToggle { Group = toggles, Mark = mark }, SkillIcon = new TWImage { Image = picture },
            SkillNameText = Kit.Text("", bold: true), SkillBonusText = Kit.Text("", color: Palette.Good), SkillCapText = Kit.Note(""),
        };
        skill.Toggle.ValueChanged += _ =>
        {
            skill.Refresh();
            onChanged();
        };
        var line = Kit.Row(
            16, new SceneObject("Icon", new RectTransform()) { skill.SkillIcon, picture }.Sized(IconSize, IconSize),
            skill.SkillNameText.Object.Growing(), skill.SkillBonusText.Object, skill.SkillCapText.Object.Sized(110));
        skill.SkillCapText.Alignment = Anchor.MiddleRight;
        ((RectTransform)line.Transform).Stretch(16, 8, 16, 8);
        Kit.Pressable("Skill", skill.Toggle, "row", mark.Object, line).Tall(Height).Add(skill);
        return skill;
    }

    public void SetData(BuildingResource citadel, CitadelSkillGroup skillGroup, int skillIndex, bool isSelectable)
    {
        (group, index, spentPoints) = (skillGroup, skillIndex, citadel.GetSpentSkillPoints(skillGroup, skillIndex));
        SkillIcon.SetImageAddress(AssetAddressUtility.CitadelStatIcon(group, index));
        Toggle.SetIsOnWithoutNotify(false);
        Toggle.Interactable = isSelectable && (!Data.HasSkillCap() || spentPoints < Data.SkillCap);
        Refresh();
    }

    CitadelSkillData Data => GameVariables.Inst.CitadelStatBonusesPerSkillPoint[(int)group][index];

    /// <summary>The chosen skill shows what it would be.</summary>
    void Refresh()
    {
        var points = spentPoints + Toggle.IsOn.AsInt();
        if (Data.HasSkillCap()) SkillCapText.SetLocalizedText("[CITADEL_SKILL_COUNT_CAPPED]", points, Data.SkillCap);
        else SkillCapText.SetLocalizedText("[CITADEL_SKILL_COUNT]", points);
        var bonus = Describe(Data.Stats!, points).First();
        (SkillNameText.Text, SkillBonusText.Text) = (bonus.LocalizedStatName, bonus.Value);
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
