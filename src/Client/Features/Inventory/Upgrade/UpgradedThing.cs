namespace Ostrevan.Client;

/// <summary>Something that has got better, as its celebration shows it.</summary>
/// <param name="Kind">Names the sounds.</param>
/// <param name="Element">−1 for none.</param>
public sealed record UpgradedThing(string Kind, int Level, int Rarity, int Element, Action<TWResourceIcon> ShowIn)
{
    public static UpgradedThing Of(ICollectable collectable) => new(
        $"{collectable.GetCollectableType()}", collectable.ActualLevel, collectable.RarityIndex, collectable.ElementIndex,
        icon => icon.SetCollectableIcon(collectable));

    public static UpgradedThing Of(BuildingResource follower) => new(
        "Follower", follower.Level, follower.CurrentRarity, Element: -1,
        icon => icon.SetIconAddress(AssetAddressUtility.CitadelFollowerPortrait(follower.FileBase)));
}
