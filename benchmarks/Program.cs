using BenchmarkDotNet.Running;
using Ostrevan.Benchmarks;

BenchmarkSwitcher.FromAssembly(typeof(InterfaceBenchmarks).Assembly).Run(args);
