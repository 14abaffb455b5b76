using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Ostrevan.Client;

/// <summary>Turns objects into bytes and back, and scrambles bytes and texts so that nobody changes a file by accident. This is
/// no protection for secrets. Scrambling twice gives back the input.</summary>
public static class CryptKeeper
{
    public static byte[] ObjectToByteArray(object obj) =>
        obj as byte[] ?? Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(obj));

    /// <exception cref="JsonException">The bytes hold no such object.</exception>
    public static T? ByteArrayToObject<T>(byte[] bytes)
    {
        if (bytes is T unchanged) return unchanged;
        if (bytes.Length == 0) throw new JsonSerializationException("no data");
        return JsonConvert.DeserializeObject<T>(Encoding.UTF8.GetString(bytes), TextDates);
    }

    public static byte[] GoToWork(byte[] job)
    {
        var key = GetHomeKey(job.Length);
        return [.. job.Select((value, i) => (byte)(value ^ key[i % key.Count]))];
    }

    public static string GoToWork(string job)
    {
        var key = GetHomeKey(job.Length);
        return string.Concat(job.Select((unit, i) => (char)(unit ^ key[i % key.Count])));
    }

    /// <summary>Texts that look like dates stay texts.</summary>
    static JsonSerializerSettings TextDates { get; } = new() { DateParseHandling = DateParseHandling.None };

    /// <summary>Values from 1 to 127, so that the upper bits of a text's letters stay and it remains a valid text.</summary>
    static List<int> GetHomeKey(int length, int keyLength = 32)
    {
        var digits = length.ToString(CultureInfo.InvariantCulture);
        var key = new List<int>();
        while (key.Count < keyLength)
            foreach (var digit in digits) key.Add(1 + (digit * 31 + key.Count * 17) % 127);
        return key;
    }
}
