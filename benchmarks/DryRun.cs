using System.Reflection;
using BenchmarkDotNet.Running;
using Tabletop;

namespace Ostrevan.Benchmarks;

/// <summary>Runs every benchmark once, all in this process: it measures nothing, and tells which ones do not run any more.</summary>
static class DryRun
{
    /// <summary>Reports as "dotnet test" does.</summary>
    /// <returns>0 when all have run.</returns>
    public static int Of(Assembly assembly)
    {
        var failed = 0;
        BenchmarkCase[] benchmarks =
        [
            .. assembly.GetExportedTypes().Where(type => !type.IsGenericType)
                .SelectMany(type => BenchmarkConverter.TypeToBenchmarks(type).BenchmarksCases),
        ];
        foreach (var sharers in benchmarks.GroupBy(benchmark =>
            (benchmark.Descriptor.Type, benchmark.Descriptor.GlobalSetupMethod, benchmark.Parameters.DisplayInfo)))
            failed += CountFailures([.. sharers]);
        Console.WriteLine($"  succeeded: {benchmarks.Length - failed}\n  failed: {failed}");
        return failed == 0 ? 0 : 1;
    }

    /// <summary>Of benchmarks that are set up alike.</summary>
    static int CountFailures(BenchmarkCase[] benchmarks)
    {
        ForgetOthers();
        var setUp = benchmarks[0].Descriptor;
        var failed = 0;
        object? instance = null;
        if (!Try(setUp.Type.Name, () =>
        {
            instance = Activator.CreateInstance(setUp.Type);
            foreach (var parameter in benchmarks[0].Parameters.Items)
                setUp.Type.GetProperty(parameter.Name)!.SetValue(instance, parameter.Value);
            setUp.GlobalSetupMethod?.Invoke(instance, null);
        })) return benchmarks.Length;
        foreach (var benchmark in benchmarks)
            if (!Try(benchmark.Descriptor.GetFilterName(), () => benchmark.Descriptor.WorkloadMethod.Invoke(instance, null))) failed++;
        return Try(setUp.Type.Name, () => setUp.GlobalCleanupMethod?.Invoke(instance, null)) ? failed : benchmarks.Length;
    }

    /// <summary>Each expects a process of its own.</summary>
    static void ForgetOthers()
    {
        if (Client.MenuSystem.All.Any())
        {
            foreach (var root in Engine.Current.Scenes.Roots) root.Destroy();
            Engine.Current.Frame(0);
        }
        Client.ClientAssetManager.Inst?.Deinit();
        GameVariables.Inst?.Dispose();
    }

    static bool Try(string name, Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (TargetInvocationException exception)
        {
            Console.WriteLine($"failed {name}: {exception.InnerException}");
            return false;
        }
    }
}
