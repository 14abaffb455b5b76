using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Ostrevan.Client.Tools;
using Ostrevan.Server;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.InventoryMenu;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Benchmarks;

/// <summary>The inventory of a player who has kept 3,000 pieces. It opens within 100 ms beyond its textures, filters and sorts between
/// two frames, and leaves no garbage while it scrolls.</summary>
[MemoryDiagnoser, WarmupCount(2), IterationCount(6), InvocationCount(1)]
public class VaultBenchmarks
{
    const string Hub = "PF_Menu_AnchorBase", Address = "Inventory/PF_Menu_Inventory";
    const int Pieces = 3000, Frames = 300, MostFrames = 2000;

    readonly Engine engine = new(content: Content.Find());
    Client.InventoryMenu menu = null!;

    [GlobalSetup]
    public void SetUp()
    {
        Client.Screens.Register(engine);
        var content = ServerContent.Find();
        content.LoadTables();
        var member = SampleAccount.CreateQuietMember(content);
        Fill(member);
        engine.Assets.Load<Template>(
            Hub, template => ScreenPreview.Open(template!, Hub, member, SampleAccounts.CreateHub(content, member)));
        Wait(() => Get(LayerType.Primary)?.CurrentMenu is Client.AnchorBase { InputBlocked: false });
        Open();
    }

    [Benchmark]
    public void OpensAgain()
    {
        menu.CloseMenu();
        Wait(() => Get(LayerType.Primary)!.CurrentMenu is Client.AnchorBase { InputBlocked: false });
        Open();
    }

    [Benchmark]
    public void SortsAndFilters()
    {
        menu.VaultList.VaultFilter!.SortOrder = menu.VaultList.VaultFilter.SortOrder == Client.VaultFilter.FilterOrder.NameAscending
            ? Client.VaultFilter.FilterOrder.LevelDescending : Client.VaultFilter.FilterOrder.NameAscending;
        menu.VaultList.OnFilterUpdated();
        Wait(() => !menu.VaultList.SettingData);
    }

    /// <summary>Past what has been seen before.</summary>
    [Benchmark(OperationsPerInvoke = Frames)]
    public void Scrolls()
    {
        var list = menu.VaultList.Scroller;
        list.Position = 0;
        for (var i = 0; i < Frames; i++)
        {
            list.Position += 45;
            engine.Frame(1 / 60f);
        }
    }

    void Open()
    {
        BeginPushChildMenu(LayerType.Primary, Address, new InitData(DisplayModeType.Gear, 0));
        Wait(() => Get(LayerType.Primary)!.CurrentMenu is Client.InventoryMenu { VaultList: { Initialised: true, SettingData: false } });
        menu = (Client.InventoryMenu)Get(LayerType.Primary)!.CurrentMenu!;
    }

    /// <summary>Tells what all frames have taken together: what the game waits for costs nothing.</summary>
    void Wait(Func<bool> isDone)
    {
        var start = Stopwatch.GetTimestamp();
        var count = 0;
        for (; !isDone(); count++)
        {
            if (count == MostFrames) throw new InvalidOperationException("The menu has not opened.");
            engine.Frame(1 / 60f);
        }
        Console.WriteLine($"// {count} frames in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
    }

    static void Fill(Member member)
    {
        var random = new Random(1);
        var items = DataManager<ItemData>.Inst!.AllData!;
        member.ApplyChangeSet(ChangeSet.Of(0, [.. Enumerable.Range(0, Pieces).Select(at =>
        {
            var rarity = random.Next((int)RarityType.Count);
            return new ChangeObjectAdd("Item",
            [
                new ChangeIntSet("ItemId", items[random.Next(items.Length)].Id), new ChangeIntSet("Level", 1 + random.Next(8) + 8 * rarity),
                new ChangeIntSet("CurrentRarity", rarity),
                new ChangeIntSet("Element", rarity < 2 ? -1 : random.Next((int)ElementType.Count)),
            ]) { ResourceId = 50_000_000 + at };
        })]));
    }
}
