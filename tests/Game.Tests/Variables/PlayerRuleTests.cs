using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class PlayerRuleTests
{
    [Theory]
    [InlineData("   ", "[ERROR_NAME_TOO_SHORT]")]
    [InlineData(" Al ", "[ERROR_NAME_TOO_SHORT]")]
    [InlineData(" Ali ", "")]
    [InlineData("ABCDEFGHIJKLMNOPQRST", "")]
    [InlineData("ABCDEFGHIJKLMNOPQRSTU", "[ERROR_NAME_TOO_LONG]")]
    [InlineData("A<b", "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData(@"A\b", "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData("\u202edlog", "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData("\u200b\u200b\u200b", "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData("\u3164\u3164\u3164", "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData("Ann\u200d\u200d", "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData("\u0301\u0301\u0301", "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData("An\ud800n", "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData("Zoë 🦢", "")]
    [InlineData("می\u200cخواهم", "")]
    public void HeroNames(string name, string error) => Assert.Equal(error, GameVariables.ValidateHeroName(name, null));

    [Fact]
    public void TwoHeroesOfAnAccountHaveDifferentNames()
    {
        Member member = new TestAccount { new TestResource("Hero", 12) { { "Name", "Ann" } } };
        Assert.Equal("[ERROR_NAME_IN_USE]", GameVariables.ValidateHeroName(" Ann ", member));
        Assert.Equal("", GameVariables.ValidateHeroName("ann", member));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(3, 8)]
    public void TheNextRatingPromptWaitsTwiceAsLong(int prompts, int days)
    {
        Member member = new TestAccount { { "RateUsLastDate", 5000 }, { "RateUsTriggerCount", prompts } };
        Assert.Equal(5000 + days * 86400, GameVariables.Inst.GetNextRateUsTriggerDate(member));
    }

    [Fact]
    public void InvalidCharactersAreReplaced() =>
        Assert.Equal("_red_ fox _", GameVariables.Inst.StripInvalidCharacters("[red] fox |"));

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 1)]
    [InlineData(49, 4)]
    [InlineData(60, 5)]
    [InlineData(-1, 0)]
    public void HeroRarity(int level, int rarity) =>
        Assert.Equal(rarity, GameVariables.GetHeroRarityByLevelIndex(level));

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, "English")]
    [InlineData(150, "Deutsch")]
    [InlineData(999, "한국어")]
    [InlineData(1000, null)]
    public void ChatRooms(int channel, string? room) =>
        Assert.Equal(room, GameVariables.Inst.GetChatRoomByChannel(channel)?.ChannelName);

    [Fact]
    public void ChineseHasOneRoom() =>
        Assert.Equal("中文", GameVariables.Inst
            .GetChatRoomByLanguage(LocalizationCodesUtility.LanguageType.ChineseTraditional)?.ChannelName);

    [Theory]
    [InlineData("dragonliche_Phobia", true)]
    [InlineData("Mage", false)]
    public void DragonSpeakers(string fileBase, bool isDragon) =>
        Assert.Equal(isDragon, GameVariables.Inst.IsConversationSpeakerDragon(fileBase));

    [Theory]
    [InlineData(20, "DragonsOfLight/Background")]
    [InlineData(3, "DungeonBackground_03")]
    public void RelicBackgrounds(int relicType, string address) =>
        Assert.Equal(address, GameVariables.Inst.GetRelicBackgroundAddress(relicType));

    [Fact]
    public void VaultsGrowUpToTheirLimits()
    {
        // A Guard of level 50 and rarity 5 adds 50 slots to each vault and 5 chest slots.
        Assert.Equal(999 - 90 - 50, GameVariables.Inst.GetVaultCapacityMaxCap(ResourceCapType.VaultCapacityGearType));
        Assert.Equal(999 - 30 - 50, GameVariables.Inst.GetVaultCapacityMaxCap(ResourceCapType.VaultCapacitySpell));
        Assert.Equal(999 - 30 - 50, GameVariables.Inst.GetVaultCapacityMaxCap(ResourceCapType.VaultCapacityMinion));
        Assert.Equal(3 + 5 + 1, GameVariables.GetMaxPossibleChestSlots());
        AssertError("Invalid cap: Gem", () => GameVariables.Inst.GetVaultCapacityMaxCap(ResourceCapType.Gem));
    }
}
