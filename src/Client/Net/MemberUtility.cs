namespace Ostrevan.Client;

/// <summary>What the client notes down of the account: the pages of the adventurer's guide that the player may read, and the
/// creatures that they would rather not see.</summary>
public static class MemberUtility
{
    static GameVariables.TutorialVariables Tutorial => GameVariables.Inst.Tutorial;

    public static bool HasUnlockedAdventurersGuide(Member member, Tutorials.Id tutorialId) =>
        UserPreferences.Menu.HasSeenFeature(tutorialId) || member.HasCompletedTutorial(tutorialId);

    /// <summary>Whether there is a page that the player could read and has not.</summary>
    public static bool HasNewAdventurersGuideEntries(Member? member) =>
        member != null && Tutorial.AdventurersGuideGroupTutorialIds.Values.SelectMany(ids => ids)
            .Any(id => !member.HasCompletedTutorial(id) && HasUnlockedAdventurersGuide(member, id));

    /// <summary>Opens the pages that belong to the level of the account's best hero.</summary>
    public static void UpdateAvailableAdventurersGuides(Member? member)
    {
        var level = member?.GetHighestHeroLevel(forceCalculate: false) ?? 1;
        foreach (var (needed, ids) in Tutorial.AdventurersGuideUnlockLevels)
        {
            if (needed > level) return;
            foreach (var id in ids) UserPreferences.Menu.SetSeenFeature(id, true);
        }
    }

    /// <summary>For pictures, which are chosen without the account. Whoever played before may have chosen otherwise.</summary>
    public static void UpdateLocalPhobiaSettingsCache(Member member)
    {
        for (var type = PhobiaType.Arachnophobia; type < PhobiaType.Count; type++)
            GameVariables.SetLocalCachedPhobiaSetting(type, member.GetPhobiaSettingValue(type));
    }
}
