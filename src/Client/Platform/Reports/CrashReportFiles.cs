using Newtonsoft.Json;

namespace Ostrevan.Client;

/// <summary>Stands in for a service that collects reports: writes each one into a folder, and keeps the latest.</summary>
/// <param name="folder">Null drops them.</param>
public sealed class CrashReportFiles(string? folder) : ICrashReportService
{
    const int MostReports = 20;

    public void Send(CrashReport report)
    {
        if (folder != null) Write(folder, report);
    }

    /// <summary>A report of a fault must not cause another one.</summary>
    static void Write(string folder, CrashReport report)
    {
        try
        {
            FileSystem.WriteAllText(
                Path.Combine(folder, PlatformHelperFunctions.GetCurrentFormattedTimeString() + ".json"),
                JsonConvert.SerializeObject(report, Formatting.Indented));
            foreach (var old in Directory.GetFiles(folder).OrderDescending(StringComparer.Ordinal).Skip(MostReports)) File.Delete(old);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The report of a fault cannot be written: {exception.Message}");
        }
    }
}
