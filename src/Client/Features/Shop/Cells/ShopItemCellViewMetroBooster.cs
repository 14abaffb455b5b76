using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>Help on an adventure: who offers it stands behind it.</summary>
public sealed class ShopItemCellViewMetroBooster : ShopItemCellViewMetro
{
    const string UnlimitedEnergy = "UnlimitedEnergy";

    public required TWImage BackgroundImage { get; init; }
    public required TWImage CharacterDisplayImage { get; init; }
    /// <summary>The effect in battles that is sold, if it is one.</summary>
    public required SimpleListItem RewardItem { get; init; }
    public required SceneObject RewardItemGroup { get; init; }
    /// <summary>There is more in it than one thing.</summary>
    public required SceneObject AndMoreText { get; init; }

    private protected override ShopItemFace Describe(PurchasableItem product)
    {
        var face = base.Describe(product);
        if (face.Config.MainResource is not ChangeIntFlagAdd { ResourceType: UnlimitedEnergy }) return face;
        face.Config.IconOverrideAddress = face.Confirmation!.IconOverrideAddress = AssetAddressUtility.EnergyIcon("Adventure");
        return face;
    }

    private protected override InitData Confirm(PurchasableItem product, ShopItemUILayout.Config config) => new(product, config)
    {
        MenuStyle = RewardUtility.GetDisplayResourceChangeRewards(product.GetResourceChanges() ?? []).Length > 1
            ? Style.Bundle : Style.SingleItem,
    };

    private protected override void Show(PurchasableItem? product, ShopItemFace face)
    {
        base.Show(product, face);
        RewardItemGroup.SetActive(false);
        AndMoreText.SetActive(false);
        if (product is not PurchasableAdventureProduct booster) return;
        var isEffect = face.Config.MainResource.IsBattleModifier();
        RewardItemGroup.SetActive(isEffect);
        if (isEffect) RewardItem.SetData(face.Config.MainResource);
        AndMoreText.SetActive((booster.GetRawResourceChanges() ?? []).GetResourceRewardChanges().Length > 1);
        CharacterDisplayImage.SetImageAddress(
            string.IsNullOrEmpty(booster.PortraitFileBase) ? "" : AssetAddressUtility.ConversationPortrait(booster.PortraitFileBase));
        BackgroundImage.SetImageAddress(booster.Data.BackgroundAddress);
    }
}
