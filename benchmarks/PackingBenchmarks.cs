using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using MessagePack;
using Ostrevan;
using Reltor;

namespace Ostrevan.Benchmarks;

/// <summary>Packs and unpacks a large account, beside MessagePack with the same tree.</summary>
[MemoryDiagnoser]
[CategoriesColumn]
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
public class PackingBenchmarks
{
    readonly RootResource account = SampleAccount.Create(items: 20_000, heroes: 100);
    readonly MessagePackNode mirror;
    readonly Blob packed;
    readonly byte[] messagePacked;

    public PackingBenchmarks()
    {
        mirror = new MessagePackNode(account.Resource);
        packed = Blob.Of(account);
        messagePacked = MessagePackSerializer.Serialize(mirror);
    }

    [Benchmark, BenchmarkCategory("Pack")]
    public int Pack() => Blob.Of(account).GetSize();

    [Benchmark(Baseline = true), BenchmarkCategory("Pack")]
    public int PackMessagePack() => MessagePackSerializer.Serialize(mirror).Length;

    [Benchmark, BenchmarkCategory("Unpack")]
    public RootResource Unpack()
    {
        packed.SetOffset(0);
        return packed.UnpackObject<RootResource>();
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Unpack")]
    public MessagePackNode UnpackMessagePack() => MessagePackSerializer.Deserialize<MessagePackNode>(messagePacked);
}
