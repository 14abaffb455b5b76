namespace Ostrevan.Client;

/// <summary>A reward that is revealed with an effect of its rarity, and can show who looks after it.</summary>
public sealed class RewardListEntry : SimpleListItem
{
    /// <summary>Of what is to be looked at closely.</summary>
    public const float HugeSize = 1.35f;

    const float Width = 190, Height = 233;

    public static Template<RewardListEntry> EntryTemplate { get; } = new("RewardListEntry", () => Build(1));

    public static Template<RewardListEntry> HugeEntryTemplate { get; } = new("RewardListHugeEntry", () => Build(HugeSize));

    static RewardListEntry Build(float size)
    {
        var second = TWResourceIcon.Create();
        second.Object.Within(new(0.58f, 0.6f), new(1.08f, 1.04f)).SetActive(false);
        var entry = OnTile(new RewardListEntry { Icon = TWResourceIcon.Create(), SecondaryOverlayResource = second }, second.Object);
        entry.Object.Sized(Width * size, Height * size);
        return entry;
    }

    public TWResourceIcon? SecondaryOverlayResource { get; init; }

    /// <summary>The effect is there.</summary>
    public bool HasLoaded => RevealEffect != null;

    public void SetSecondaryIcon(string iconAddress)
    {
        SecondaryOverlayResource?.SetIconAddress(iconAddress);
        SecondaryOverlayResource?.Object.SetActive(iconAddress != "");
    }

    public void SetSecondaryData(ICollectable? collectable)
    {
        if (collectable != null) SecondaryOverlayResource?.SetCollectableIcon(collectable);
        SecondaryOverlayResource?.Object.SetActive(collectable != null);
    }
}
