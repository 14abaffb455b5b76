using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PuzzleCharacterStatList
{
    /// <summary>Of what stands beside a description, the widest.</summary>
    const float PortraitSize = 112, BadgeSize = 38, BesideDescription = 100;

    readonly TWImage portrait = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly TWImage enemyTypeIcon = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Label enemyTypeText = Kit.Note("");
    readonly EnemyDifficultyBadge badge = EnemyDifficultyBadge.CreateSign(BadgeSize);
    readonly SceneObject enemyTypeGroup;
    readonly Label textSizer = Kit.Note("");
    float measuredWidth;
    ListCell? summary;

    public PuzzleCharacterStatList()
    {
        enemyTypeGroup = Kit.Row(8, Picture(enemyTypeIcon, 34), enemyTypeText);
        CharacterHealthBar = EnemyHealthBar.CreatePlain(badge);
    }

    ListCell Summary => summary ??= BuildSummary();

    ListCell BuildSummary()
    {
        var picture = Picture(portrait, PortraitSize);
        picture.Add(badge.Object.Placed(Vector2.One));
        return Cell(Kit.Row(18, picture, Kit.Column(4, HeroName, HeroLevel, enemyTypeGroup).Growing()), CharacterHealthBar, CoreStats());
    }

    static SceneObject Picture(TWImage picture, float size) =>
        new SceneObject("Picture", new RectTransform()) { picture, Kit.Stretched(picture.Image!).Object }.Sized(size, size);

    static float HeightOf(CharacterDisplayStatData entry) => entry switch
    {
        CharacterSimpleDisplayStatData => HeightOf(CharacterSimpleStatDisplay.Stat),
        CharacterStatusDisplayData => HeightOf(CharacterSimpleStatusDisplay.Template),
        CharacterGearSetEffectDisplayData => HeightOf(CharacterSimpleGearSetEffectDisplay.Template),
        CharacterSpellDisplayData spell =>
            HeightOf(CharacterSimpleSpellDisplay.Template) + (spell.SpellSetText == "" ? 0 : CharacterSimpleSpellDisplay.SpellGroupHeight),
        _ => HeightOf(CharacterSimpleStatDisplay.Header),
    };

    static float HeightOf(Template template) => ((RectTransform)template.Prototype.Transform).SizeDelta.Y;

    /// <summary>Rows have room for two lines of a description.</summary>
    protected override float GetExtraHeight(CharacterDisplayStatData? entry)
    {
        measuredWidth = Rectangle!.Width;
        var description = entry switch
        {
            CharacterStatusDisplayData status => status.Description,
            CharacterGearSetEffectDisplayData effect => effect.Description,
            CharacterSpellDisplayData spell => spell.Description,
            _ => "",
        };
        if (description == "" || measuredWidth < BesideDescription) return 0;
        textSizer.Text = description;
        return MathF.Max(0, textSizer.Measure(measuredWidth - BesideDescription).Y - textSizer.Measure(null, "I\nI").Y);
    }

    protected override void OnRectangleChanged()
    {
        if (HeroDetailScroller.CellCount > 0 && Rectangle!.Width != measuredWidth) HeroDetailScroller.ReloadInPlace();
    }
}
