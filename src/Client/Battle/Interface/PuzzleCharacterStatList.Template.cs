namespace Ostrevan.Client;

public sealed partial class PuzzleCharacterStatList
{
    const int CoreStatBonusTextSize = 60;
    const float PortraitSize = 112;

    readonly TWImage portrait = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly TWImage enemyTypeIcon = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Label enemyTypeText = Kit.Note("");
    readonly ProgressBar health = ProgressBar.Create("bar_life", isTold: true);
    readonly SceneObject enemyTypeGroup;
    ListCell? summary;

    public PuzzleCharacterStatList() => enemyTypeGroup = Kit.Row(8, Picture(enemyTypeIcon, 34), enemyTypeText);

    ListCell Summary => summary ??= Cell(Kit.Row(18, Picture(portrait, PortraitSize), Kit.Column(4, HeroName, HeroLevel, enemyTypeGroup).Growing()), health, CoreStats());

    static SceneObject Picture(TWImage picture, float size) =>
        new SceneObject("Picture", new RectTransform()) { picture, Kit.Stretched(picture.Image!).Object }.Sized(size, size);

    static float HeightOf(CharacterDisplayStatData entry) => entry switch
    {
        CharacterSimpleDisplayStatData => HeightOf(CharacterSimpleStatDisplay.Stat),
        CharacterStatusDisplayData => HeightOf(CharacterSimpleStatusDisplay.Template),
        CharacterGearSetEffectDisplayData => HeightOf(CharacterSimpleGearSetEffectDisplay.Template),
        CharacterSpellDisplayData spell => HeightOf(CharacterSimpleSpellDisplay.Template) + (spell.SpellSetText == "" ? 0 : CharacterSimpleSpellDisplay.SpellGroupHeight),
        _ => HeightOf(CharacterSimpleStatDisplay.Header),
    };

    static float HeightOf(Template template) => ((RectTransform)template.Prototype.Transform).SizeDelta.Y;
}
