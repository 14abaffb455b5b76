using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The picture of something that can be owned, given or paid: a main picture, and one over it. Every part but the
/// object itself may be missing.</summary>
public sealed partial class TWResourceIcon : VyrnBehaviour
{
    const float LargeFrom = 140, HugeFrom = 320;

    // The resource whose picture may need another size once the icon is laid out.
    (int Hash, int Data, string Address, int Frame) shownResource;

    public TWImage? MainIcon { get; set; }
    /// <summary>An element's layer or a rarity's frame.</summary>
    public TWImage? SubIcon { get; set; }
    public TWSoftMask? MainIconMask { get; set; }
    public CanvasGroup? AlphaGroup { get; set; }
    /// <summary>Explains whatever the icon shows.</summary>
    public ResourceToolTipButton? ToolTipButton { get; set; }
    public bool AlwaysUseLargeIcon { get; set; }
    /// <summary>The main picture fills the area that is asked for.</summary>
    public bool UpdateMainAnchors { get; set; } = true;
    /// <summary>The icon takes the size of each picture that it shows.</summary>
    public bool UseNativeSize { get; set; }
    /// <summary>Spells stand in a frame of their rarity, with round corners.</summary>
    public bool UseSpellFrame { get; set; } = true;

    public float Alpha
    {
        get => AlphaGroup.Exists() ? AlphaGroup.Alpha : 1;
        set
        {
            if (AlphaGroup.Exists()) AlphaGroup.Alpha = value;
        }
    }

    public bool ShouldUseLargeIcon => AlwaysUseLargeIcon || IsAtLeast(LargeFrom);
    public bool ShouldUseHugeIcon => IsAtLeast(HugeFrom);

    public bool IsMainImageOverriden() => MainIcon.Exists() && MainIcon.IsImageOverriden();

    public void SetIconAddress(string? mainAddress, string? subAddress = "", string? maskAddress = "", Color? subColor = null) =>
        SetIconAddress(mainAddress, Vector2.Zero, Vector2.One, subAddress, maskAddress, subColor);

    public void SetIconAddress(
        string? mainAddress, Vector2 anchorMin, Vector2 anchorMax, string? subAddress = "",
        string? maskAddress = "", Color? subColor = null)
    {
        MainIcon?.SetImageAddress(mainAddress);
        MainIconMask?.SetMaskAddress(maskAddress);
        if (UpdateMainAnchors && MainIcon?.Image?.Rectangle is { Parent: not null } place) place.Object.Within(anchorMin, anchorMax);
        SubIcon?.SetImageAddress(subAddress);
        if (!string.IsNullOrEmpty(subAddress)) SubIcon?.SetColor(subColor ?? Color.White);
    }

    /// <param name="data">A tier, a skin or the like; −1 for none.</param>
    public void SetBaseResourceIcon(int hash, int data = -1)
    {
        var address = RewardUtility.GetResourceIconAddress(hash, data, ShouldUseLargeIcon, ShouldUseHugeIcon);
        SetIconAddress(address);
        ToolTipButton?.SetData(hash, data);
        shownResource = (hash, data, address, Engine.Clock.Frame);
    }

    public void SetCollectableIcon(ICollectable collectable) => SetCollectableIcon(
        collectable.CollectableId, collectable.RarityIndex, collectable.ElementIndex, collectable.ResourceId);

    /// <param name="resourceId">The one that is owned; 0 for none.</param>
    public void SetCollectableIcon(int collectableId, int rarityIndex, int elementIndex, long resourceId = 0)
    {
        if (ItemData.IsInItemIdRange(collectableId)) SetItemIcon(DataManager<ItemData>.Get(collectableId), rarityIndex, elementIndex);
        else if (SpellData.IsInIdRange(collectableId)) SetSpellIcon(collectableId, rarityIndex);
        else if (MinionData.IsInIdRange(collectableId)) SetIconAddress(AssetAddressUtility.MinionIcon(collectableId));
        else throw new ArgumentException($"Unknown collectable id type: {collectableId}");
        ToolTipButton?.SetData(
            CollectableUtility.GetCollectableHashFromId(collectableId), collectableId, rarityIndex, elementIndex, resourceId);
    }

    public void SetItemIcon(ItemDataProgress item) => SetItemIcon(item.BaseItemData, item.CurrentRarity, item.ItemElement);

    /// <param name="item">Whose look the owned one has.</param>
    public void SetItemIcon(ItemData item, ItemResource owned) => ShowItem(
        AssetAddressUtility.ItemIcon(owned, item.FileBase, out var layer), layer, owned.Element);

    public void SetItemIcon(ItemData? item, int rarityIndex, int elementIndex) => ShowItem(
        AssetAddressUtility.ItemIcon(item?.FileBase, item?.Type ?? GearType.Count, (RarityType)rarityIndex, out var layer), layer,
        elementIndex);

    public void SetIconColor(Color color, bool keepAlpha = true) => MainIcon?.SetColor(color, keepAlpha);

    /// <summary>A handler is held once.</summary>
    public void SetOnMainImageSet(Action<TWImage> handler)
    {
        if (!MainIcon.Exists()) return;
        MainIcon.OnImageSet -= handler;
        MainIcon.OnImageSet += handler;
    }

    public void RemoveOnMainImageSet(Action<TWImage> handler)
    {
        if (MainIcon.Exists()) MainIcon.OnImageSet -= handler;
    }

    public void ClearImage()
    {
        MainIcon?.ClearImage();
        SubIcon?.ClearImage();
        StopCyclingRewards();
        CyclingResourceChanges = null;
        ParentResource = null;
    }

    protected override void OnCreated()
    {
        if (UseNativeSize) SetOnMainImageSet(TakeNativeSize);
    }

    protected override void OnUpdate()
    {
        if (shownResource.Frame == 0 || shownResource.Frame == Engine.Clock.Frame) return;
        var (hash, data, address, _) = shownResource;
        shownResource = default;
        if (!MainIcon.Exists() || !MainIcon.IsSetAddress(address)) return;
        var fitting = RewardUtility.GetResourceIconAddress(hash, data, ShouldUseLargeIcon, ShouldUseHugeIcon);
        if (fitting != address) SetIconAddress(fitting);
    }

    protected override void OnDestroyed()
    {
        StopCyclingRewards();
        base.OnDestroyed();
    }

    bool IsAtLeast(float side) => MainIcon?.Image?.Rectangle is { } place && place.Width >= side && place.Height >= side;

    void SetSpellIcon(int spellId, int rarityIndex)
    {
        var icon = DataManager<SpellData>.Get(spellId).IconAddress();
        if (UseSpellFrame) SetIconAddress(icon, AssetAddressUtility.SpellFrameIcon(rarityIndex), AssetAddressUtility.SpellFrameMask());
        else SetIconAddress(icon);
    }

    void ShowItem(string address, string elementLayer, int elementIndex) =>
        SetIconAddress(address, elementLayer, subColor: ColorPaletteManager.GetColorForElement(elementIndex));

    void TakeNativeSize(TWImage image)
    {
        if (image.Image.GetSprite() is { } sprite) Rectangle!.SetSize(sprite.Size);
    }
}
