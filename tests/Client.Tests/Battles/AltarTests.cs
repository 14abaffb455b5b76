using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

public sealed class AltarTests(ServerContentFixture fixture)
{
    static readonly Color woodPointedAt = Color.Parse("5a4132");

    [Fact]
    public void EveryGiftCanBeReadAlsoWhenPointedAt()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        for (var type = DungeonAltarType.War; type < DungeonAltarType.Count; type++)
        {
            var panel = DungeonAltarOptionPanel.Create();
            panel.SetOption(type, 10, _ => { }, _ => { });
            Assert.All(panel.Object.GetComponentsInChildren<Label>(includeInactive: true), text =>
                Assert.True(Brightness.Of(text.Color) > 3 * Brightness.Of(woodPointedAt), $"{type}: {text.Text}"));
        }
    }
}
