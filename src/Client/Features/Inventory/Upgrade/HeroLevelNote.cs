namespace Ostrevan.Client;

/// <summary>Tells which level a hero has to reach before a step can be taken, or counts.</summary>
static class HeroLevelNote
{
    /// <param name="label">Hidden when there is nothing to wait for.</param>
    /// <param name="heroLevel">Of the active hero: above it nothing that he wears or casts gets stronger.</param>
    /// <param name="highestHeroLevel">Of all the player's heroes.</param>
    public static void Show(Label label, ICollectable current, int targetLevel, int targetRarity, int heroLevel, int highestHeroLevel)
    {
        var isAllowed = GameVariables.Inst.CanUpgradeCollectable(highestHeroLevel, targetLevel);
        var isBeyondHero = !current.IsMinion() && targetLevel > Math.Max(current.ActualLevel, heroLevel);
        label.Object.SetActive(!isAllowed || isBeyondHero);
        if (!isAllowed) label.SetLocalizedText("[UPGRADE_NEEDS_HERO]", targetLevel);
        else if (current.RarityIndex != targetRarity || current.ActualLevel < heroLevel)
            label.SetLocalizedText("[UPGRADE_PARTLY_BEYOND_HERO]", heroLevel);
        else label.SetLocalizedText("[UPGRADE_BEYOND_HERO]", heroLevel, current.ActualLevel + 1);
    }
}
