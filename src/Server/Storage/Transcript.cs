using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Ostrevan.Server.Storage;

/// <summary>The statements of one transaction, so that they can be made once more in another database.</summary>
sealed class Transcript
{
    enum Kind : byte { Nothing, Bytes, Text, Number }

    /// <summary>The last statement of each.</summary>
    public static readonly FormattableString Last = $"update history set steps = steps + 1";

    /// <summary>How the last statement stands at its end.</summary>
    public static readonly byte[] End = [.. Encoding.UTF8.GetBytes(Last.Format), .. new byte[sizeof(int)]];

    readonly Blob content = new();

    public ReadOnlySpan<byte> Content => content.GetBuffer().AsSpan(0, content.GetSize());

    public void Add(FormattableString sql)
    {
        content.Pack(sql.Format);
        content.Pack(sql.ArgumentCount);
        foreach (var value in sql.GetArguments()) Pack(value);
    }

    public static void Repeat(byte[] content, SqlCommands commands)
    {
        var blob = new Blob(content, 0, content.Length);
        while (blob.GetOffset() < blob.GetSize())
        {
            var format = blob.UnpackString();
            var values = new object?[blob.UnpackInt()];
            for (var i = 0; i < values.Length; i++) values[i] = Unpack(blob);
            commands.Execute(FormattableStringFactory.Create(format, values));
        }
    }

    void Pack(object? value)
    {
        content.Pack((byte)(value switch { null => Kind.Nothing, byte[] => Kind.Bytes, string => Kind.Text, _ => Kind.Number }));
        if (value is byte[] bytes)
        {
            content.Pack(bytes.Length);
            content.Pack(bytes);
        }
        else if (value is string text) content.Pack(text);
        else if (value != null) content.Pack(Convert.ToInt64(value, CultureInfo.InvariantCulture));
    }

    static object? Unpack(Blob blob) => (Kind)blob.UnpackByte() switch
    {
        Kind.Bytes => blob.UnpackBlob().GetBuffer(),
        Kind.Text => blob.UnpackString(),
        Kind.Number => blob.UnpackLong(),
        _ => null,
    };
}
