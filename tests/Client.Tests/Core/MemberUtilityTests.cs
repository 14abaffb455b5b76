using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class MemberUtilityTests(ServerContentFixture fixture) : IDisposable
{
    readonly SaveDataManager before = SaveDataManager.Inst;

    public void Dispose() => SaveDataManager.Inst = before;

    [Fact]
    public void TheGuideOpensItsPagesWithTheHerosLevel()
    {
        _ = new Engine();
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        MemberUtility.UpdateAvailableAdventurersGuides(null);
        Assert.True(UserPreferences.Menu.HasSeenFeature(Tutorials.Id.CombinedBattle));
        Assert.False(UserPreferences.Menu.HasSeenFeature(Tutorials.Id.ElementalDamage));

        var member = SampleAccounts.CreateMember(fixture.Content);
        Assert.True(member.GetHighestHeroLevel(false) >= 5);
        MemberUtility.UpdateAvailableAdventurersGuides(member);
        Assert.True(MemberUtility.HasUnlockedAdventurersGuide(member, Tutorials.Id.ElementalDamage));
    }

    [Fact]
    public void WhoHasNotChosenAboutSpidersSeesThemWhoeverPlayedBefore()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        Assert.Null(member.PhobiaSettings);
        GameVariables.SetLocalCachedPhobiaSetting(PhobiaType.Arachnophobia, 1);
        MemberUtility.UpdateLocalPhobiaSettingsCache(member);
        Assert.Equal(0, GameVariables.GetLocalCachedPhobiaSetting(PhobiaType.Arachnophobia));
    }
}
