using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

public sealed class ScreenReachTests(ServerContentFixture content)
{
    [Fact]
    public void EveryControlOfEveryScreenIsReachedByDirections()
    {
        List<string> lost = [];
        var member = SampleAccounts.CreateMember(content.Content);
        var hub = SampleAccounts.CreateHub(content.Content, member);
        foreach (var address in Start().Templates.Addresses.ToArray())
        {
            var engine = Start();
            engine.Assets.Load<Template>(address, template => ScreenPreview.Open(template!, address, member, hub));
            for (var i = 0; i < 40; i++) engine.Frame(0.1f);
            var wanted = Selectable.All.Where(engine.Navigator.CanGoTo).ToHashSet();
            if (engine.Navigator.FindFirst() is { } first) Visit(first, wanted);
            lost.AddRange(wanted.Select(control => $"{address}: {control}"));
            foreach (var root in engine.Scenes.Roots) root.Destroy();
            engine.Frame(0.1f);
            ClientAssetManager.Inst?.Deinit();
        }
        Assert.Empty(lost);
    }

    static void Visit(Selectable control, HashSet<Selectable> wanted)
    {
        if (!wanted.Remove(control)) return;
        foreach (var direction in Enum.GetValues<MoveDirection>())
            if (control.FindNeighbour(direction) is { } next) Visit(next, wanted);
    }

    static Engine Start()
    {
        var engine = new Engine(content: Tabletop.Content.Find());
        Screens.Register(engine);
        return engine;
    }
}
