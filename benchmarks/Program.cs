using BenchmarkDotNet.Running;
using Ostrevan.Benchmarks;

var assembly = typeof(DryRun).Assembly;
if (args is ["--once"]) return DryRun.Of(assembly);
BenchmarkSwitcher.FromAssembly(assembly).Run(args);
return 0;
