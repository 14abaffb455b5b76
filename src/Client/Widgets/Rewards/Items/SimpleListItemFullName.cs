using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Says in words what it shows, in a colour of the shop, and can be chosen.</summary>
public sealed class SimpleListItemFullName : SimpleListItem
{
    /// <summary>A light behind the picture.</summary>
    public required Image BackgroundColorImage { get; init; }
    protected override bool NamesRarity => true;

    public static SimpleListItemFullName CreateRow()
    {
        var light = Kit.Stretched(new Image { Sprite = Kit.Effect("soft"), RaycastTarget = false }, -14);
        var icon = TWResourceIcon.Create();
        icon.Object.Add(light.Object);
        light.Transform.SiblingIndex = 0;
        return OnRow(new SimpleListItemFullName { Icon = icon, BackgroundColorImage = light });
    }

    public override void SetColorScheme(ShopColorScheme scheme) =>
        BackgroundColorImage.SetRGB(ColorPaletteManager.GetColorForShop(scheme, text: false));

    public void SetData(ResourceChange? change, ShopColorScheme scheme, bool setSubLabelActive = false)
    {
        SetColorScheme(scheme);
        SetData(change, setSubLabelActive);
    }

    public override string GetNumberString(int number, string resourceName) =>
        LocalizationUtility.GetAmountOf(base.GetNumberString(number), resourceName);
    public override string GetNumberString(int number, int resourceHash = 0) =>
        LocalizationUtility.GetAmountOf(base.GetNumberString(number, resourceHash), GetResourceName(resourceHash, plural: number != 1));
    public override string GetNumberString(long number, int resourceHash = 0) =>
        LocalizationUtility.GetAmountOf(base.GetNumberString(number, resourceHash), GetResourceName(resourceHash, plural: number != 1));
    public override string GetEnergyNumberString(int number, string tokenType) =>
        LocalizationUtility.GetAmountOf(base.GetNumberString(number), GetEnergyName(tokenType, plural: number != 1));
    public override string GetCollectableNumberString(int number, int resourceHash, int collectableId, int rarityIndex) =>
        $"{LocalizationManager.GetText("[LV_N]", number)} {GetCollectableNameString(resourceHash, collectableId, rarityIndex)}";

    /// <summary>Rarity and name; empty for what is not known.</summary>
    public static string GetCollectableNameString(int resourceHash, int collectableId, int rarityIndex)
    {
        var name = ResourceCache.HashType.GetValueOrDefault(resourceHash) switch
        {
            "Spell" => SpellName(collectableId),
            "Item" => DataManager<ItemData>.Get(collectableId)?.Name(),
            "Minion" => MinionName(collectableId),
            _ => null,
        };
        return name == null ? "" : LocalizationUtility.GetRarityCollectableName(name, rarityIndex);
    }
}
