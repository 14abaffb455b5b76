using static Ostrevan.Utility.CollectableUtility.FlagTypes;

namespace Ostrevan.Client;

/// <summary>A collectable, or a unit of a resource, that can be chosen.</summary>
public sealed class CollectableItemToggle : CollectableButton
{
    public required TWImage IconBackground { get; init; }
    public Action<bool>? Toggled { get; set; }

    public static CollectableItemToggle Create(float size)
    {
        var background = CollectableFace.Picture(ImageMode.Sliced);
        var mark = Kit.Ornament("chosen");
        CollectableItemToggle item = null!;
        item = new CollectableItemToggle
        {
            IconBackground = background, Toggle = new VyrnToggle { Mark = mark, ValueChanged = isOn => item.Toggled?.Invoke(isOn) },
        };
        var face = CollectableFace.Create(item, background).Within(new(0), new(1));
        Kit.Pressable("Material", item.Toggle, "slot", face, Kit.Stretched(mark).Object).Sized(size, size).Add(item);
        return item;
    }

    public void SetData(ICollectable collectable, bool isOn)
    {
        SetData(collectable);
        SetFlags(collectable.DisplayFlags & DisablyableEvolveFlags);
        Show(collectable.RarityIndex, isOn, canBeChosen: (collectable.DisplayFlags & NotConsumable) == 0);
    }

    public void SetData(int resourceHash, bool isOn)
    {
        IconItem?.SetBaseResourceIcon(resourceHash);
        SetIconOffsets(EmptyLeftRightTopBottomOffset);
        SetIconActive(true);
        SetLevel(0, -1);
        SetElement(-1);
        SetFlags(None);
        Show(RewardUtility.GetResourceRarityColorIndex(resourceHash), isOn, canBeChosen: true);
    }

    void Show(int rarity, bool isOn, bool canBeChosen)
    {
        IconBackground.SetImageAddress(AssetAddressUtility.ResourceBackground(rarity, small: true));
        SetRarity(rarity);
        SetInteractable(canBeChosen);
        ((VyrnToggle)Toggle!).SetIsOnWithoutNotify(isOn);
    }
}
