namespace Ostrevan.Client;

/// <summary>A row of a character's sheet: a name and what there is to say of it. A heading is a name alone.</summary>
public partial class CharacterSimpleStatDisplay : VyrnScrollListCellView
{
    public required Label Title { get; init; }
    public Label? Value { get; init; }
    public TWImage? Icon { get; init; }
    public Image? Divider { get; init; }
    /// <summary>Tells more when the row is pressed.</summary>
    public SimpleTooltipButton? TooltipButton { get; init; }
    /// <summary>For rows on the right of two: what follows the first part stands in reverse order.</summary>
    public bool MirrorChildern { get; init; }
    public RectTransform? IconTransform => Icon?.Image?.Rectangle;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!MirrorChildern) return;
        for (var place = Transform.ChildCount - 1; place > 0; place--) Transform.GetChild(1).SiblingIndex = place;
    }

    public void SetData(string value, string title)
    {
        Title.SetLocalizedText(title);
        Value?.SetLocalizedText(value);
        TooltipButton?.SetActive(false);
    }

    public void SetData(CharacterSimpleDisplayStatData data)
    {
        SetData(data.CompareValue == "" ? data.Value : $"{data.Value} {data.CompareValue}", data.LabelCode);
        SetIcon(data.IconAddress);
    }

    /// <summary>What the item is worn for. The damage of a weapon needs no name.</summary>
    public void SetData(ItemDataProgress item)
    {
        if (item.GetPrimaryDisplayableStat(compareToStats: null) is not { } stat)
        {
            ClearData();
            return;
        }
        SetData(stat.Value, item.BaseItemData!.Type == GearType.Weapon ? "" : $"{stat.LabelCode} {stat.CompareValue}");
        SetIcon(AssetAddressUtility.GearPrimaryStatIcon(item.BaseItemData.Type, item.CurrentRarity));
    }

    /// <param name="statBase">Names the text and the icon.</param>
    public void SetDataWithBase(string value, string statBase, int elementIndex = -1, bool smallIcon = true)
    {
        SetData(value, $"[{statBase.ToUpperInvariant()}{(elementIndex < 0 ? "" : $"_{elementIndex:00}")}_HEADER]");
        SetIcon(AssetAddressUtility.CharacterStatIcon(statBase.ToLowerInvariant(), elementIndex, smallIcon));
    }

    public void SetToolTipData(string title, string description)
    {
        TooltipButton?.SetToolTipData(title, description);
        TooltipButton?.SetActive(true);
    }

    public void SetIcon(string address) => Icon?.SetImageAddress(address);
    public void ClearIcon() => Icon?.ClearImage();
    public void ShowDivider(bool isShown) => Divider?.Object.SetActive(isShown);

    public void ClearData()
    {
        Title.Text = "";
        Value?.Text = "";
        ClearIcon();
        ShowDivider(false);
    }

    public void UpdateTitleAsHeader() => (Title.Color, Title.Alignment) = (ClientConstants.UI.LightBlue, Anchor.MiddleCenter);
    public void UpdateTitleAsLabel() => (Title.Color, Title.Alignment) = (Color.White, Anchor.MiddleLeft);
}
