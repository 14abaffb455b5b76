using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What an attribute of a piece of gear does, and what it adds up to on the hero.</summary>
public sealed class AttributeTooltipMenu : TooltipMenu
{
    [Template(AssetAddressConstants.Menu_AttributeTooltip)]
    static SceneObject Build() =>
        Build(HelpTooltip.Create(), (panel, area) => new AttributeTooltipMenu { ToolTipPanel = panel, ToolTipSafeArea = area });

    [Sample]
    static MenuData Sample() => new AttributeInitData("Power", 3, 2, null, null, default);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<AttributeInitData>();
        if (!GameVariables.Inst.CharacterAttributes.AttributeUnitValues.ContainsKey(data.AttributeBase))
        {
            // Closing waits for a menu that is still loading.
            OnDataLoaded();
            CloseMenu();
            return;
        }
        data.PanelPosition = data.GetPosition(Owner!);
        data.HeaderTextId = LocalizationCodesUtility.GetAttributeName(data.AttributeBase);
        data.DescriptionTextId = Describe(data);
        data.IconAddress = AssetAddressUtility.AttributeIcon(data.AttributeBase);
        base.LoadData(data);
        if (NetMember is { IsDeveloper: true } member && member.TryGetItem(data.AttachedItemResourceId, out var item))
            AttributeCheats.Add(this, item, data.AttributeBase);
    }

    public override void OnPop()
    {
        AttributeCheats.Remove();
        base.OnPop();
    }

    string Describe(AttributeInitData data)
    {
        var attributes = GameVariables.Inst.CharacterAttributes;
        var attribute = data.AttributeBase;
        var stats = GameVariables.Inst.CharacterStats;
        var effect = attributes.ToEffectValue(attribute, data.Value, data.Rarity);
        var counts = NetMember?.GetActiveHeroAttributes().GetValueOrDefault(attribute) ?? [];
        var total = counts.Select((count, rarity) => attributes.ToEffectValue(attribute, count, rarity)).Sum();
        var percent = stats.IsPercentAttribute(attribute) ? "_PERCENT" : "";
        var capped = stats.IsCappedAttribute(attribute, out var cap) ? "_CAPPED" : "";
        var ownEffect = TextUtility.ColorString("Text_White", effect.Localize());
        return $"""
            {LocalizationCodesUtility.GetCharacterStatDescription(attribute).Localize()}

            <align=center>{$"[STAT_EQUIPPED_N_{attribute.ToUpperInvariant()}]".Localize(ownEffect)}

            {$"[STAT_EQUIPPED_ATTRIBUTE_TOTAL{percent}{capped}]".Localize(total.Localize(), cap.Localize())}
            {Compare()}</align>
            """;

        string Compare()
        {
            if (data is not { CompareValue: { } compareValue, CompareRarity: { } compareRarity })
                return "[STAT_CURRENTLY_EQUIPPED]".Localize();
            var change = effect - (compareValue > 0 ? attributes.ToEffectValue(attribute, compareValue, compareRarity) : 0);
            var color = change > 0 ? "Text_Green" : change < 0 ? "Text_Red" : "Text_White";
            return $"[STAT_EQUIPPED_ATTRIBUTE_CHANGE{percent}]".Localize(
                (total + change).Localize(), (change > 0 ? "+" : "") + change.Localize(), TextUtility.ColorToHex(color));
        }
    }

    /// <param name="compareValue">Of the piece that it would replace.</param>
    /// <param name="iconPlace">What was pressed; without it the position holds.</param>
    /// <param name="attachedItemResourceId">The piece that has it; 0 for one that nobody owns.</param>
    public sealed class AttributeInitData(
        string attribute, int value, int rarity, int? compareValue, int? compareRarity, Vector3 tooltipWorldPosition,
        RectTransform? iconPlace = null, Anchor anchorPoint = Anchor.LowerCenter, Anchor toolTipIconAnchorPoint = Anchor.MiddleCenter,
        long attachedItemResourceId = 0)
        : InitData(tooltipWorldPosition, anchorPoint: anchorPoint)
    {
        public string AttributeBase { get; } = attribute;
        public int Value { get; } = value;
        public int Rarity { get; } = rarity;
        public int? CompareValue { get; } = compareValue;
        public int? CompareRarity { get; } = compareRarity;
        public long AttachedItemResourceId { get; } = attachedItemResourceId;

        internal Vector3 GetPosition(MenuSystem system)
        {
            if (iconPlace == null) return system.Transform.ToLocal(PanelPosition);
            var point = iconPlace.Rect.Min + iconPlace.Size * ClientConstants.UI.GetPivotVectorForAnchor(toolTipIconAnchorPoint);
            return system.Transform.ToLocal(iconPlace.ToWorldPoint(new Vector3(point, 0)));
        }
    }
}
