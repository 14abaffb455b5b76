using BenchmarkDotNet.Attributes;
using Ostrevan.Client.Tools;
using Ostrevan.Server;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Benchmarks;

/// <summary>One frame of the idle home hub or of the map, up to what the window draws; it has 2 ms on one core, and leaves no
/// garbage.</summary>
[MemoryDiagnoser]
public class HubBenchmarks
{
    readonly Engine engine = new(content: Content.Find());

    [Params("PF_Menu_AnchorBase", "PF_Menu_StoryMap")]
    public string Address { get; set; } = "";

    [GlobalSetup]
    public void SetUp()
    {
        Client.Screens.Register(engine);
        var content = ServerContent.Find();
        content.LoadTables();
        var member = SampleAccount.CreateQuietMember(content);
        engine.Assets.Load<Template>(
            Address, template => ScreenPreview.Open(template!, Address, member, SampleAccounts.CreateHub(content, member)));
        for (var i = 0; i < 300; i++) engine.Frame(1 / 60f);
        if (Client.MenuSystem.Get(Client.MenuSystem.LayerType.Primary)?.CurrentMenu is not { InputBlocked: false } menu
            || !menu.Object.Name.StartsWith(Address, StringComparison.Ordinal))
            throw new InvalidOperationException("The screen has not opened.");
        var drawings = engine.Picture.Worlds.SelectMany(world => world.Meshes).ToLookup(drawing => drawing.IsSet);
        Console.WriteLine($"// {drawings[false].Count()} drawings besides the {drawings[true].Count()} of the set, which is photographed.");
    }

    [Benchmark]
    public void Frame() => engine.Frame(1 / 60f);
}
