namespace Ostrevan.Client;

/// <summary>Something that has got better, as its celebration shows it.</summary>
/// <param name="Kind">Names the sounds.</param>
public sealed record UpgradedThing(string Kind, int Level, int Rarity, Action<TWResourceIcon> ShowIn)
{
    public static UpgradedThing Of(ICollectable collectable) => new(
        $"{collectable.GetCollectableType()}", collectable.ActualLevel, collectable.RarityIndex,
        icon => icon.SetCollectableIcon(collectable));

    public static UpgradedThing Of(BuildingResource follower) => new(
        "Follower", follower.Level, follower.CurrentRarity,
        icon => icon.SetIconAddress(AssetAddressUtility.CitadelFollowerPortrait(follower.FileBase)));
}
