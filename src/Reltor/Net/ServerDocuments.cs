using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Reltor;

/// <summary>Which servers serve which versions of the game.</summary>
public sealed class ProcessList
{
    /// <summary>In ascending order of versions.</summary>
    public List<ProcessList_Release> Releases { get; set; } = [];
}

public sealed class ProcessList_Release
{
    public string Version { get; set; } = "";
    public List<string> Urls { get; set; } = [];
    /// <summary>A letter for each platform: '1' a newer client is available, '2' the release is not used there.</summary>
    public string UpdateStatus { get; set; } = "";
}

/// <summary>What the operators announce, most important first.</summary>
public sealed class ReltorServerStatus
{
    public List<ReltorServerStatus_Status> Statuses { get; set; } = [];
    public long Date { get; set; }

    [JsonIgnore]
    public int Hash => Crypto.DumbHash("[" + string.Concat(Statuses.Select(status => status.HashText)));
}

public sealed class ReltorServerStatus_Status
{
    public enum StatusType { Ignored = -1, Low = 0, Normal = 1, High = 2, Count = 3 }

    public StatusType Type { get; set; }
    /// <summary>Where to read more; may be empty.</summary>
    [AllowNull]
    public string Url { get; set => field = value ?? ""; } = "";
    /// <summary>The announcement by language code.</summary>
    public Dictionary<string, string> Description { get; set; } = [];
    public long DateStart { get; set; }
    public long DateEnd { get; set; }

    [JsonIgnore]
    public int Hash => Crypto.DumbHash(HashText);

    internal string HashText => $"t{(int)Type}u{Url}d{string.Join(",", Description.Select(text => $"{text.Key}:{text.Value}"))}";
}

static class ServerDocument
{
    static readonly JsonSerializerOptions options = new() { PropertyNameCaseInsensitive = true, RespectNullableAnnotations = true };

    /// <summary>None when the text is no such document.</summary>
    public static T? Read<T>(string text) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, options);
        }
        catch (JsonException exception)
        {
            ReltorLog.Write($"A {typeof(T).Name} could not be read: {exception.Message}");
            return null;
        }
    }
}
