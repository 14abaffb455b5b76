using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Ostrevan.Client;

/// <summary>All that a measurement has found out, as a table or as JSON. The names of the fields are its columns and keys.</summary>
public sealed class BaseBenchmarkReport
{
    public enum OutputFormat { CSV, JsonPretty, Json, Count }

    public BenchmarkDeviceInformation DeviceInfo = new();
    public BenchmarkSettingsInfo SettingsInfo = new();
    public SettingsUtility.SettingsChangerUtility CurrentSettings = SettingsUtility.SettingsChangerUtility.GetCurrentSettings();
    public BenchmarkMemberData MemberData = new();

    /// <summary>A test may have more to tell in its own kind of header and rows.</summary>
    public BenchmarkHeaderData? HeaderData;
    public BenchmarkIntervalData[] IntervalData = [];

    public string GenerateReport(OutputFormat format) => format is OutputFormat.Json or OutputFormat.JsonPretty
        ? JsonUtility.SerializeObject(this, pretty: format == OutputFormat.JsonPretty) : SaveReportCSV();

    public static string GetOutputFileExtension(OutputFormat format) => format switch
    {
        OutputFormat.CSV => "csv",
        OutputFormat.JsonPretty or OutputFormat.Json => "json",
        _ => "unknown",
    };

    string SaveReportCSV()
    {
        List<string> lines = [];
        foreach (var record in new[] { HeaderData ?? new(), DeviceInfo, MemberData, SettingsInfo, (object)CurrentSettings })
            AddSection(lines, record.GetType(), [record]);
        AddSection(lines, IntervalData.FirstOrDefault()?.GetType() ?? typeof(BenchmarkIntervalData), IntervalData);
        return string.Join(Environment.NewLine, lines);
    }

    /// <summary>The fields of the class itself come before those that it has inherited.</summary>
    static void AddSection(List<string> lines, Type type, IReadOnlyList<object> records)
    {
        List<FieldInfo> fields = [];
        for (var level = type; level != typeof(object); level = level.BaseType!)
            fields.AddRange(level.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly));
        lines.Add(type.Name);
        lines.Add(string.Join(',', fields.Select(field => field.Name)));
        if (records.Count == 0) lines.Add("");
        lines.AddRange(records.Select(record => string.Join(',', fields.Select(field => Describe(field.GetValue(record))))));
    }

    /// <summary>Commas would divide it.</summary>
    static string Describe(object? value) => (value switch
    {
        IList list => string.Concat(list.Cast<object?>().Index().Select(element => $"{element.Index}. {element.Item}||")),
        long number => number.ToString(CultureInfo.InvariantCulture),
        _ => Convert.ToString(value, CultureInfo.CurrentCulture) ?? "",
    }).Replace(',', ';');
}
