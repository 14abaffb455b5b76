using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CharacterPreviewDetailedMenu
{
    const float AbilityHeight = 262;

    static readonly Template<AbilityCell> abilityTemplate = new("PF_AbilityCell", () =>
    {
        var tooltip = HelpTooltip.Create();
        var cell = new AbilityCell { Tooltip = tooltip };
        _ = new SceneObject("Ability", new RectTransform { SizeDelta = new Vector2(0, AbilityHeight) })
        {
            cell, ((RectTransform)tooltip.Object.Transform).Stretch().Object,
        };
        return cell;
    });

    [Template(AssetAddressConstants.Menu_CharacterPreview_Detailed)]
    static SceneObject Build()
    {
        Label title = Kit.Heading(""), type = Kit.Text("", color: Palette.Light, bold: true), element = Kit.Text("", bold: true);
        var affinity = Kit.Icon("SA_MenuIcons[star]", 64);
        var family = Kit.Icon("SA_MenuIcons[star]", 44);
        var stars = DifficultyRating.Create(DifficultyRating.MostForEnemies);
        var menu = new CharacterPreviewDetailedMenu
        {
            Stage = HeroStage.Create(), TitleText = title, DetailedDescriptionText = Kit.Text("", alignment: Anchor.MiddleCenter),
            TypeImage = new TWImage { Image = family }, TypeLabel = type, ElementImage = new TWImage { Image = affinity },
            ElementLabel = element, DifficultyRatingDetails = stars, Scroller = Kit.List(),
            PlayerCharacterActiveObject = Kit.Row(10, Kit.Note("[HERO_DIFFICULTY]").Object),
            EnemyCharacterActiveObject = Kit.Row(18, family.Object, type.Object, affinity.Object, element.Object),
            MenuReplaceType = ReplaceType.PopOver,
        };
        affinity.Object.Add(menu.ElementImage);
        family.Object.Add(menu.TypeImage);
        var panel = Kit.Panel(
            title.Object, Kit.Divider(), menu.DetailedDescriptionText.Object, menu.EnemyCharacterActiveObject,
            Kit.Row(10, menu.PlayerCharacterActiveObject, stars.Object), menu.Scroller.Object.Growing()).Half();
        panel.AddClose(menu);
        var table = Kit.Halves(menu.Stage.Object.Half(), panel);
        table.Add(new ScreenFrame { Menu = menu });
        return Kit.Menu(menu, MenuBlocker.Build(), table);
    }

    [Sample]
    static MenuData Sample() => new DetailedInitData(characterId: 100006, level: 12);
}
