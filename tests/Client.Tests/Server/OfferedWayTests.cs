using static Ostrevan.AccountUtility;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Where the game itself sends players: at the beginning, on their way, and when they have played everything. None of them is in
/// a kingdom.</summary>
public sealed class OfferedWayTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    [Fact]
    public void EveryWayThatIsOfferedIsOpen()
    {
        Connection.Server.MakesDevelopers = true;
        var room = Enter();
        var templates = ConvertJsonToAccountTemplateDictionary(Connection.Await(room.Do_GetAccountTemplates()).Result.Item1)!;
        var places = (from material in GameVariables.Inst.MaterialFinder.MaterialFinderData
                      from link in material.Value.LocationDeepLinks
                      select (Material: material.Key, Link: link)).ToHashSet();
        foreach (var (name, template) in templates)
        {
            Connection.Await(room.Do_ApplyAccountTemplates(JsonUtility.SerializeObject(template)));
            // Followers come to meet those who come home.
            room = ReturnTo(Remember());
            Connection.Await(room.Do_GetNewsData());
            var now = Member.GetDate();
            var shut = NewsManager.GetAllNewsData().Where(news => news.IsActive(now) && news.AreMemberRequirementsMet(Member, now)
                && !NewsManager.IsWayOpen(news, Member)).Select(news => $"{name}: {news.Heading}");
            Assert.Equal([], shut);
            places.RemoveWhere(place => DeepLinkUtility.CanAccessDeepLink(Member, DeepLinkUtility.CreateDeepLinkQueryString(place.Link)));
        }
        // Dungeons open with their chapters, and none of these has come to the end of the last one.
        Assert.Equal([], places.Where(static place => !place.Link.Contains("menu1=Dungeon", StringComparison.Ordinal)));
    }
}
