using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Util;

public class MemberStringTests
{
    const PlatformType NoPlatform = (PlatformType)(-1);

    [Theory]
    [InlineData("42|Ann|ann_p|4", true, PlatformType.Android)]
    [InlineData("42|Ann|ann_p", true, NoPlatform)]
    [InlineData("42|Ann", false, NoPlatform)]
    [InlineData("42|Ann|x|y", false, NoPlatform)]
    [InlineData("42|Ann|x|4|5", false, PlatformType.Android)]
    public void MembersAreReadAsFarAsPossible(string text, bool isComplete, PlatformType platform)
    {
        Assert.Equal(isComplete, GetMemberInformationFromString(text, out var id, out var name, out _, out var actual));
        Assert.Equal((42, "Ann", platform), (id, name, actual));
    }

    [Fact]
    public void MembersAreWrittenAndReadAlike()
    {
        Assert.Equal("42|Ann||4", CreateMemberInformationString(42, "Ann", null, 4));
        Assert.Equal("", CreateMemberInformationString(null));
    }

    [Fact]
    public void PlayersTextsTravelWithTheirAuthorAndASafeText()
    {
        var name = CreateKingdomNameUgcString("Wolves", 7, 99);
        Assert.Equal("7|Wolves|[KINGDOM_N]|99", name);
        Assert.Equal("Wolves", name.GetUgcValueFromUgcString());
        Assert.Equal("plain", "plain".GetUgcValueFromUgcString());
        Assert.Equal("7|Hello|", CreateKingdomLoginMessageUgcString("Hello", 7));
    }

    [Theory]
    [InlineData(NoPlatform, "ann_p", "Ann <color=#FBF5C7><size=75%>(ann_p)</size></color>")]
    [InlineData(PlatformType.Android, "ann_p", "Ann <color=#FBF5C7><size=75%>(ann_p)</size></color>")]
    [InlineData(PlatformType.PC, "ann_p", "Ann")]
    [InlineData(PlatformType.Android, "Ann", "Ann")]
    [InlineData(PlatformType.Android, null, "Ann")]
    [InlineData(PlatformType.PS5, "ann_p", "ann_p")]
    [InlineData(PlatformType.PS5, null, "")]
    public void NamesShowThePlatformThatIsShared(PlatformType viewer, string? platformName, string expected) =>
        Assert.Equal(expected, GetName("Ann", 7, platformName, PlatformType.Android, null, viewer));

    [Theory]
    [InlineData("ann_p", "ann_p")]
    [InlineData("", "[PLAYER_N]")]
    public void BlockedAuthorsGetASafeName(string platformName, string expected)
    {
        Member viewer = new TestAccount { new TestResource("BlockedMember") { { "MemberId", 7 } } };
        Assert.Equal(
            expected,
            GetName("Ann", 7, platformName, PlatformType.PC, viewer, PlatformType.PC, out var isKey));
        Assert.True(isKey);
        Assert.Equal("Ben", GetName("Ben", 8, "", PlatformType.PC, viewer, PlatformType.PC, out isKey));
        Assert.False(isKey);
    }
}
