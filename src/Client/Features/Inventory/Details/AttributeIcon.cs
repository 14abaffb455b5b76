using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>One attribute of a piece of gear. Pressed, it tells what the attribute does.</summary>
public sealed class AttributeIcon : VyrnBehaviour
{
    const string Random = "random";

    public TWImage? Icon { get; init; }
    public Label? Label { get; init; }
    public SceneObject? LabelGroup { get; init; }
    public VyrnButton? Button { get; init; }
    public MenuSystem.LayerType TooltipMenuSystemLayer { get; init; } = MenuSystem.LayerType.Popup;
    public Anchor TooltipAnchor { get; init; } = Anchor.LowerCenter;
    public Anchor IconAnchorPoint { get; init; } = Anchor.MiddleCenter;

    public string AttributeBase { get; private set; } = "";
    public int Value { get; private set; }
    public int Rarity { get; private set; }
    /// <summary>None when there is nothing else to compare with.</summary>
    public int? CompareValue { get; private set; }
    public int? CompareRarity { get; private set; }
    /// <summary>The piece that has it; 0 for one that nobody owns.</summary>
    public long ItemResourceId { get; private set; }

    /// <summary>A picture and its words in a row that can be pressed.</summary>
    /// <param name="ink">Of the words.</param>
    public static AttributeIcon Create(Color? ink = null, float height = 52)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var label = Kit.Text("", FontSizes.Note + 2, ink ?? Palette.Cream);
        AttributeIcon icon = null!;
        var button = new VyrnButton { Clicked = () => icon.ButtonShowTooltip() };
        icon = new AttributeIcon { Icon = new TWImage { Image = picture }, Label = label, LabelGroup = label, Button = button };
        var row = new SceneObject("Attribute", new RectTransform())
        {
            new Image { Color = Color.Clear }, button, icon, icon.Icon,
            new HorizontalGroup { FillsAcross = false, Spacing = 12, ChildAlignment = Anchor.MiddleLeft },
            new SceneObject("Icon", new RectTransform()) { picture }.Sized(height - 12, height - 12), label.Object.Sized(flexible: 1),
        };
        row.Framed().Sized(height: height);
        return icon;
    }

    /// <param name="compareItem">What the owner would replace, or itself.</param>
    public void SetAttribute(string attribute, int value, ItemDataProgress ownerItem, ItemDataProgress? compareItem = null)
    {
        AttributeBase = attribute;
        Value = value;
        Rarity = ownerItem.CurrentRarity;
        ItemResourceId = ownerItem.Id;
        var isKnown = GameVariables.Inst.CharacterAttributes.AttributeUnitValues.ContainsKey(attribute);
        LabelGroup?.SetActive(isKnown);
        Button?.Interactable = isKnown;
        if (!isKnown)
        {
            Icon?.ClearImage();
            return;
        }
        (CompareValue, CompareRarity) = FindCompared(attribute, ownerItem, compareItem);
        Show(attribute, value, ownerItem);
    }

    /// <summary>One that is drawn later.</summary>
    public void SetRandom(int value, ItemDataProgress ownerItem)
    {
        LabelGroup?.SetActive(true);
        Show(Random, value, ownerItem);
        Button?.Interactable = false;
    }

    public void Clear()
    {
        AttributeBase = "";
        Value = 0;
        LabelGroup?.SetActive(false);
        Icon?.ClearImage();
        Button?.Interactable = false;
    }

    public void ButtonShowTooltip()
    {
        if (AttributeBase == "") return;
        MenuSystem.BeginPushChildMenu(TooltipMenuSystemLayer, Menu_AttributeTooltip, new AttributeTooltipMenu.AttributeInitData(
            AttributeBase, Value, Rarity, CompareValue, CompareRarity, Transform.Position, Icon?.Image?.Rectangle,
            TooltipAnchor, IconAnchorPoint, ItemResourceId));
    }

    static (int? Value, int? Rarity) FindCompared(string attribute, ItemDataProgress owner, ItemDataProgress? other)
    {
        if (other == null) return (0, 0);
        if (other.Id == owner.Id) return (null, null);
        return other.Attributes?.TryGetValue(attribute, out var value) == true ? (value, other.CurrentRarity) : (0, 0);
    }

    /// <summary>A value that the hero's level holds down says so.</summary>
    void Show(string attribute, int value, ItemDataProgress owner)
    {
        var text = value < owner.GetActualLevelAttributeValue() ? TextUtility.LevelSync(value.Localize()) : value.Localize();
        Label?.SetLocalizedText(LocalizationCodesUtility.GetAttributeNameValue(attribute), text);
        Icon?.SetImageAddress(AssetAddressUtility.AttributeIcon(attribute));
    }
}
