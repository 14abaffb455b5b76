using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public class BattleTests(ServerContentFixture fixture)
{
    [Fact]
    public void Report() => StoryReport.Write(Console.Out, fixture.Content, 50);
}
