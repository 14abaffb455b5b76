using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PanelItemData
{
    const int MostAttributes = 4;
    const float PageHeight = 168, BetterSize = 52;

    /// <param name="onClose">Of a panel that can be closed by itself.</param>
    public static PanelItemData Create(PanelParts parts, Action? onClose = null)
    {
        var compare = NewPicture();
        var ability = NewPicture();
        var set = NewPicture();
        var setName = Words(bold: true);
        var setCount = Words();
        var flavour = Words();
        var text = Words();
        var bonusName = Words();
        var cycle = new CycleValueInt { CanWrapValue = false };
        var gearSet = GearSetBonusDisplay.Create(bonusName);
        var more = Kit.IconButton("SA_MenuIcons[search]", gearSet.ButtonShowGearSetDetails, 52);
        var pages = new[]
        {
            Page(Picture(ability, 72, out var abilityIcon), text),
            Page(Picture(set, 72, out var setIcon),
                Kit.Column(2, setName, setCount, Kit.Row(12, gearSet.BonusIconsGroup!, bonusName.Object.Sized(flexible: 1))), more),
            Page(flavour),
        };
        var panel = new PanelItemData
        {
            TextAbility = text, CoreStat = CharacterSimpleStatDisplay.Stat.Build().GetComponent<CharacterSimpleStatDisplay>()!,
            ElementAttribute = AttributeIcon.Create(), CompareIcon = new TWImage { Image = compare },
            AttributeIcons = [.. Enumerable.Range(0, MostAttributes).Select(_ => AttributeIcon.Create())],
            AbilityAreaCanvasGroups = pages, AbilityAreaCycle = cycle, AbilityIcon = abilityIcon,
            AbilityIconLockedEffect = new GroupEffect(), GearSetDisplay = gearSet,
            GearSetIcon = setIcon, GearSetNameLabel = setName, GearSetCountLabel = setCount, FlavourTextLabel = flavour,
        };
        ability.Object.Add(panel.AbilityIconLockedEffect);
        more.Object.Add(gearSet);
        cycle.OnValueChanged += panel.CycleIntSetAbilityAreaDisplay;
        var core = Line(panel.CoreStat.Object.Sized(flexible: 1));
        var attributes = new SceneObject("Attributes", new RectTransform())
        {
            new GridGroup { CellSize = new Vector2(380, 46), Spacing = new Vector2(8, 4) }, panel.ElementAttribute.Object,
            panel.AttributeIcons.Select(icon => icon.Object),
        };
        var pager = Pager(cycle, pages);
        if (!parts.HasFlag(PanelParts.Steps)) panel.ShowBumpers(cycle.ButtonDecrease!, cycle.ButtonIncrease!);
        List<SceneObject> information = [core, attributes, pager];
        if (parts.HasFlag(PanelParts.Steps)) information.Add((panel.TextRarityBonuses = Kit.Note("", Palette.Good)).Object);
        Build(panel, parts, onClose, [.. information]);
        // On the picture it speaks of the whole piece; beside a stat it would seem to speak of that.
        panel.UpgradeEffectAreaTransform!.Object.Add(new SceneObject("Better", new RectTransform { SizeDelta = new Vector2(BetterSize) })
        {
            panel.CompareIcon, Kit.Stretched(compare),
        }.Placed(Vector2.One, new Vector2(BetterSize / 4)));
        return panel;
    }

    static Label Words(bool bold = false) => Kit.Text("", FontSizes.Note + 2, bold: bold);

    static SceneObject Picture(Image picture, float size, out TWImage image) =>
        new SceneObject("Picture", new RectTransform())
        {
            (image = new TWImage { Image = picture }),
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[ring_quiet]"), RaycastTarget = false },
            Kit.Stretched(picture, size * 0.14f),
        }.Sized(size, size);

    static CanvasGroupController Page(params SceneObject[] content)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        _ = new SceneObject("Page", new RectTransform().Stretch())
        {
            group, group.CanvasGroup,
            new HorizontalGroup { FillsAcross = false, Spacing = 16, ChildAlignment = Anchor.MiddleLeft }, content,
        };
        foreach (var part in content)
            if (part.GetComponent<LayoutElement>() == null) part.Sized(flexible: 1);
        return group;
    }

    static SceneObject Pager(CycleValueInt cycle, CanvasGroupController[] pages)
    {
        cycle.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, 52);
        cycle.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, 52);
        var room = new SceneObject("Pages", new RectTransform()) { cycle, pages.Select(page => page.Object) }.Growing();
        var sheet = new SceneObject("Sheet", new RectTransform())
        {
            Kit.Ornament("field"),
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(18, 12), Spacing = 14, ChildAlignment = Anchor.MiddleCenter },
            cycle.ButtonDecrease, room, cycle.ButtonIncrease,
        };
        sheet.Sized(height: PageHeight).GetComponent<LayoutElement>()!.FlexibleHeight = 0;
        return sheet;
    }
}
