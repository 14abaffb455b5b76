using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Ostrevan.Client;

/// <summary>All that a measurement has found out, as a table or as JSON.</summary>
public sealed class BaseBenchmarkReport
{
    public enum OutputFormat { CSV, JsonPretty, Json, Count }

    public BenchmarkDeviceInformation DeviceInfo = new();
    public SettingsUtility.SettingsChangerUtility CurrentSettings = SettingsUtility.SettingsChangerUtility.GetCurrentSettings();
    public BenchmarkMemberData MemberData = new();
    public BenchmarkHeaderData HeaderData = new();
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
        var text = new StringBuilder();
        foreach (var record in new object[] { HeaderData, DeviceInfo, MemberData, CurrentSettings })
            Write(text, record.GetType(), [record]);
        Write(text, IntervalData.FirstOrDefault()?.GetType() ?? typeof(BenchmarkIntervalData), IntervalData);
        return $"{text}";
    }

    /// <summary>The fields of the class itself come before those that it has inherited.</summary>
    static void Write(StringBuilder text, Type type, IReadOnlyList<object> records)
    {
        List<FieldInfo> fields = [];
        for (var level = type; level != typeof(object); level = level.BaseType!)
            fields.AddRange(level.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly));
        text.AppendLine(type.Name).AppendJoin(',', fields.Select(field => field.Name)).AppendLine();
        foreach (var record in records) text.AppendJoin(',', fields.Select(field => Describe(field.GetValue(record)))).AppendLine();
    }

    /// <summary>Commas would divide it.</summary>
    static string Describe(object? value) => (value switch
    {
        null => "",
        string text => text,
        IEnumerable list => string.Concat(list.Cast<object?>().Index().Select(item => $"{item.Index}. {Describe(item.Item)}||")),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    }).Replace(',', ';');
}
