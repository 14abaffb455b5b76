namespace Ostrevan.Client;

/// <summary>Something that the player has, and what it becomes with what an offer brings.</summary>
public sealed class OfferUpgradePanel : VyrnBehaviour
{
    readonly Label calloutTitle = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter);
    readonly Label calloutDescription = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.UpperCenter);

    public OfferUpgradePanel()
    {
        var icons = Kit.Row(20, Kit.Standing(CurrentStateIcon, TableKit.GoodsSize), UpgradeIcon,
            Kit.Standing(UpgradedStateIcon, TableKit.GoodsSize));
        Kit.Goods(icons, calloutTitle, calloutDescription).Add(this);
    }

    public TWResourceIcon CurrentStateIcon { get; } = TWResourceIcon.Create();
    public SceneObject UpgradeIcon { get; } = Kit.Icon("SA_MenuIcons[next]", 48).Object;
    public TWResourceIcon UpgradedStateIcon { get; } = TWResourceIcon.Create();
    public string Title => calloutTitle.Text;

    /// <param name="contents">Of the offer.</param>
    public void SetData(ICollectable collectable, IReadOnlyCollection<ResourceChange> contents, Member member)
    {
        var target = collectable.FindTargetRarity(contents);
        var hasStep = target != collectable.RarityIndex && !collectable.IsMinion();
        CurrentStateIcon.SetCollectableIcon(collectable);
        // With its shadow.
        new[] { CurrentStateIcon.Object, CurrentStateIcon.Object.Parent! }.SetActive(hasStep);
        UpgradeIcon.SetActive(hasStep);
        UpgradedStateIcon.SetCollectableIcon(collectable.CollectableId, target, collectable.ElementIndex);
        calloutTitle.Text = LocalizationUtility.GetRarityCollectableName(collectable, target);
        calloutDescription.Text = Describe(collectable, target, member);
    }

    static string Describe(ICollectable collectable, int rarity, Member member)
    {
        if (collectable is ItemResource { AbilityLuaAddress: { Length: > 0 } ability })
            return LocalizationUtility.GetItemAbilityOrFlavour(ability, rarity, collectable.ElementIndex);
        if (!collectable.IsSpell()) return "";
        var level = GameVariables.Inst.CollectableMaxLevelPerRarity[Math.Max(0, rarity - 1)];
        var upgraded = new SpellDataProgress(collectable.CollectableId, level, rarity, 0, 0, collectable.ResourceId, 0)
            .InHandsOf(member.GetActiveHero()?.Level ?? 0);
        return LocalizationUtility.SpellDescription(upgraded, member.GetActiveHeroStatsWith(upgraded));
    }
}
