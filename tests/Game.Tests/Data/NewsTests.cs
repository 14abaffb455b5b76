using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Data;

public class NewsTests
{
    [Theory]
    [InlineData("[]", "PC", true)]
    [InlineData("['']", "PC", false)]
    [InlineData("['Android']", "android", true)]
    [InlineData("['iOS', 'PS4, PS5']", "PS5", true)]
    [InlineData("['PS']", "PS5", false)]
    public void PlatformsAreFoundInTheEntries(string required, string platform, bool expected)
    {
        var news = JsonUtility.DeserializeObject<NewsData>($"{{ 'RequiredPlatforms': {required} }}")!;
        Assert.Equal(expected, news.IsAvailableOnPlatform(platform));
    }

    [Theory]
    [InlineData(99, false, 10)]
    [InlineData(100, true, 10)]
    [InlineData(101, true, 3)]
    [InlineData(200, false, 3)]
    public void NewsHaveAWindowAndAPriority(long date, bool isActive, int priority)
    {
        var news = new NewsData { StartDate = 100, EndDate = 200, Priority = 3, EndPriority = 10 };
        Assert.Equal((isActive, priority), (news.IsActive(date), news.GetPriority(date)));
        Assert.Equal(3, new NewsData { Priority = 3 }.GetPriority(date));
    }

    [Theory]
    [InlineData("{}", true)]
    [InlineData("""{ "RequiredLevel": 12 }""", true)]
    [InlineData("""{ "RequiredLevel": 13 }""", false)]
    [InlineData("""{ "RequiredVIPLevel": 9 }""", false)]
    [InlineData("""{ "RequiredPlatforms": ["PS4"] }""", false)]
    [InlineData("""{ "RequiredAccountFlags": [3] }""", true)]
    [InlineData("""{ "RequiredAccountFlags": [3, 4] }""", false)]
    [InlineData("""{ "RequiredMemberResources": "[{ChangeIntRemove,'Gem',-5}]" }""", true)]
    [InlineData("""{ "RequiredMemberResources": "[{ChangeIntRemove,'Gem',-6}]" }""", false)]
    public void TheAccountMustMeetTheRequirements(string json, bool expected)
    {
        Member member = new TestAccount { { "HighestHeroLevel", 12 }, { "Gem", 5 }, { "AccountFlags0", 1 << 3 } };
        Assert.Equal(
            expected, JsonUtility.DeserializeObject<InterstitialData>(json)!.AreMemberRequirementsMet(member, 0));
    }

    public static TheoryData<RateUsData, RateUsTrigger, int, int, bool, string> Triggers => new()
    {
        { RateUsData.CreateHeroLevelTrigger(10, false), RateUsTrigger.HeroLevel, 9, 10, true, "Hero Lvl: 10" },
        { RateUsData.CreateHeroLevelTrigger(10, false), RateUsTrigger.HeroLevel, 10, 11, false, "Hero Lvl: 10" },
        { RateUsData.CreateHeroLevelTrigger(10, false), RateUsTrigger.CitadelLevel, 9, 10, false, "Hero Lvl: 10" },
        { RateUsData.CreateCitadelLevelTrigger(4, true), RateUsTrigger.CitadelLevel, 1, 9, true, "Citadel Lvl: 4" },
        {
            RateUsData.CreateEquipWeaponTrigger(RarityType.Rare, true), RateUsTrigger.EquipWeapon, 3, 0, true,
            "Equip Weapon: Rare"
        },
        { RateUsData.CreateStoryTrigger(5, 2, true), RateUsTrigger.StoryProgress, 5, 2, true, "Ch: 5 Pt: 2" },
        { RateUsData.CreateStoryTrigger(5, 2, true), RateUsTrigger.StoryProgress, 5, 1, false, "Ch: 5 Pt: 2" },
    };

    [Theory]
    [MemberData(nameof(Triggers))]
    public void AMomentAsksForARating(
        RateUsData data, RateUsTrigger trigger, int before, int after, bool expected, string text)
    {
        Assert.Equal((expected, text), (data.CheckTrigger(trigger, before, after), data.GetRatingTriggerString()));
        Assert.False(RateUsData.CreateNullTrigger().CheckTrigger(RateUsTrigger.None, before, after));
    }
}
