namespace Ostrevan.Client;

/// <summary>What a part of the story brings: each time, and the first time.</summary>
public sealed class StoryInfoRewardPanel : VyrnBehaviour
{
    public ResourceListHeroClassDivider? HeroClassObject { get; init; }
    public required StoryRewardScroller CommonRewardsScroller { get; init; }
    public required StoryRewardScroller FirstTimeRewardsScroller { get; init; }
    public TWImage? Background { get; init; }
    public TWImage? BackgroundGradient { get; init; }

    /// <param name="backgroundPath">Empty for that of the colour scheme.</param>
    public void SetData(ProfessionType heroProfession, ResourceChange[] commonRewards, ResourceChange[] firstTimeRewards,
        ShopColorScheme defaultColorScheme, string backgroundPath)
    {
        HeroClassObject?.SetClassData(heroProfession);
        Show(CommonRewardsScroller, commonRewards);
        Show(FirstTimeRewardsScroller, firstTimeRewards);
        BackgroundGradient?.SetImageAddress(AssetAddressUtility.GetShopColorSchemeGradient(defaultColorScheme));
        Background?.SetImageAddress(
            backgroundPath != "" ? backgroundPath : AssetAddressUtility.GetShopColorSchemeBackground(defaultColorScheme));
    }

    static void Show(StoryRewardScroller scroller, ResourceChange[] rewards)
    {
        scroller.Group.SetActive(rewards.Length > 0);
        if (rewards.Length > 0) scroller.SetData(rewards);
    }
}
