/*
 * Checks that an adventure currency gets its file base from the adventure open in
 * GameServices.Rooms. That property is static, so the test puts NoRooms back in a finally block
 * and the class runs in the shared collection.
 */
namespace Ostrevan.Game.Tests.Accounts;

[Collection(GameServicesCollection.Name)]
public class AdventureCurrencyTests
{
    sealed class Rooms : IRooms
    {
        public AdventureData? OpenAdventure { get; } = new() { CurrencyFileBases = ["Shell"] };
    }

    [Fact]
    public void TheOpenMapShowsItsCurrencies()
    {
        Member member = new TestAccount { new TestResource("AdventureProgress", 1) };
        string? FileBase(string currency)
        {
            var hash = ResourceCache.TypeHash[currency];
            return member.Adventures[0].GetResourceTypeFileBase(ref hash);
        }

        // With no open adventure the lookup gives null. Later index 0 finds "Shell", while index 1
        // lies past the one-entry list and gives null again.
        Assert.Null(FileBase("AdventureCurrency0"));
        GameServices.Rooms = new Rooms();
        try
        {
            Assert.Equal("Shell", FileBase("AdventureCurrency0"));
            Assert.Null(FileBase("AdventureCurrency1"));
            Assert.Null(FileBase("Coin"));
        }
        finally
        {
            GameServices.Rooms = new NoRooms();
        }
    }
}
