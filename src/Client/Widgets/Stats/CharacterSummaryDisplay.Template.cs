using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CharacterSummaryDisplay
{
    const float SignSize = 40;

    static readonly Template<HelpTooltip> tooltipTemplate = new("SpellOrStatusEffect", HelpTooltip.Create);

    /// <param name="isMirrored">For the one who stands on the right.</param>
    public static CharacterSummaryDisplay Create(bool isMirrored = false)
    {
        var name = Kit.Text("", FontSizes.Heading, bold: true);
        var level = Kit.Text("", FontSizes.Heading, Palette.Brass, bold: true);
        var sign = new Image { KeepsAspect = true, RaycastTarget = false };
        name.Wraps = false;
        name.Shrinks = true;
        _ = new SceneObject("Element", new RectTransform { SizeDelta = new Vector2(SignSize) }) { sign };
        name.Object.Add(sign.Object.Placed(new Vector2(0, 0.5f)));
        var life = ProgressBar.Create("bar_life", isTold: true);
        var mana = ProgressBar.Create("bar_mana", isTold: true);
        var stats = CharacterSummaryStatDisplay.Create(isMirrored);
        var effectsTitle = Kit.Heading("[STATUS_HEADER]", Palette.Brass);
        var statsTitle = Kit.Heading("[STATS_HEADER]", Palette.Brass);
        var content = Kit.Scroll(effectsTitle, statsTitle, stats.Object);
        var display = new CharacterSummaryDisplay
        {
            NameField = name, ElementIcon = new TWImage { Image = sign }, LevelField = level, LifeField = life.TextValue!,
            ManaField = mana.TextValue!, LifeProgress = life, ManaProgress = mana,
            ManaBar = mana.Object, ContentParent = content.Content!, StatusEffectsTitle = effectsTitle.Transform,
            StatsTitle = statsTitle.Transform, Stats = stats, SpellStatusDisplayPrefab = tooltipTemplate,
        };
        Kit.Column(10, Kit.Row(16, name.Object.Growing(), Kit.Note("[LEVEL_HEADER]"), level).Tall(SignSize + 8), life, mana,
            content.Object.Growing()).Add(display);
        display.Object.Add(display.ElementIcon);
        return display;
    }
}
