using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Ostrevan;

namespace LuaFramework;

/// <summary>Writes objects as Lua source that <see cref="LuaReader"/> can read back.</summary>
public class LuaWriter : StringWriter
{
    Type? _requiredAttributeType;
    int _tabs;
    bool _waitingForTabs = true;

    public LuaWriter() : base(CultureInfo.InvariantCulture)
    {
    }

    public void AddTab() => _tabs++;

    public void RemoveTab() => _tabs = Math.Max(_tabs - 1, 0);

    public override void Write(string? value)
    {
        WriteTabs();
        base.Write(value);
    }

    public override void WriteLine()
    {
        WriteTabs();
        base.Write(NewLine);
        _waitingForTabs = true;
    }

    /// <summary>Only properties that carry this attribute are written.</summary>
    public void SetRequiredAttribute(Type? attributeType) => _requiredAttributeType = attributeType;

    public void WriteObject<T>(T obj, bool multiline = false, bool trailingComma = false) =>
        WriteObject(obj, typeof(T), multiline, trailingComma);

    public void WriteProperty<T>(T obj, string propertyName, bool multiline = false, bool trailingComma = false)
    {
        if (obj!.GetType().GetProperty(propertyName) is { } property)
            WriteProperty(obj, property, multiline, trailingComma);
        else Debug.Log($"ERROR {propertyName}");
    }

    void WriteTabs()
    {
        if (!_waitingForTabs) return;
        _waitingForTabs = false;
        base.Write(new string('\t', _tabs));
    }

    /// <summary>The declared type chooses the form, not the value's own.</summary>
    void WriteObject(object? value, Type type, bool multiline, bool trailingComma)
    {
        switch (value)
        {
            case null: Write("nil"); break;
            case bool truth when type == typeof(bool): Write(truth ? "true" : "false"); break;
            case Enum when type.IsEnum: Write(value.ToString()!.ToLiteral()); break;
            case string text when type == typeof(string): Write(text.ToLiteral()); break;
            case int or byte or float or double or decimal when type.IsValueType:
                Write(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture).ToLowerInvariant());
                break;
            case not null when LuaShapes.Split(value) is { } numbers: WriteArray(numbers, false); break;
            case Array array when type.IsArray: WriteArray(array, multiline); break;
            case IList list when type.IsGenericType: WriteList(list, type, multiline); break;
            case IDictionary map when type.IsGenericType: WriteDictionary(map, type, multiline); break;
            default:
                if (type.IsClass) WriteClass(value, multiline);
                break;
        }
        if (trailingComma) WriteComma(multiline);
    }

    void WriteProperty(object obj, PropertyInfo property, bool multiline, bool trailingComma)
    {
        if (property.GetValue(obj) is not { } value) return;
        Write(property.Name + " = ");
        WriteObject(value, property.PropertyType, multiline, trailingComma);
    }

    void WriteClass(object obj, bool multiline)
    {
        OpenTable(multiline);
        if (obj is ICustomLuaSerializer serializer) serializer.Serialize(this);
        else
            foreach (var property in obj.GetType().GetProperties())
                if (IsWritten(property)) WriteProperty(obj, property, multiline, trailingComma: true);
        CloseTable();
    }

    bool IsWritten(PropertyInfo property) =>
        property.GetIndexParameters().Length == 0
        && (_requiredAttributeType == null || property.IsDefined(_requiredAttributeType, false));

    void WriteArray(Array array, bool multiline)
    {
        var elementType = array.GetType().GetElementType()!;
        OpenTable(multiline);
        if (array.Rank == 1)
            for (var i = 0; i < array.Length; i++)
                WriteObject(array.GetValue(i), elementType, multiline, trailingComma: i < array.Length - 1);
        else if (array.Rank == 2) WriteRows(array, elementType, multiline);
        CloseTable();
    }

    void WriteRows(Array grid, Type elementType, bool multiline)
    {
        var rowCount = grid.GetLength(0);
        var columnCount = grid.GetLength(1);
        for (var i = 0; i < rowCount; i++)
        {
            Write("{" + NewLine);
            AddTab();
            for (var j = 0; j < columnCount; j++)
                WriteObject(grid.GetValue(i, j), elementType, multiline, trailingComma: j < columnCount - 1);
            RemoveTab();
            Write("}");
            if (i < rowCount - 1) Write("," + NewLine);
            else WriteLine();
        }
    }

    void WriteList(IList list, Type type, bool multiline)
    {
        OpenTable(multiline);
        foreach (var element in list)
            WriteObject(element, type.GetGenericArguments()[0], multiline, trailingComma: true);
        CloseTable();
    }

    void WriteDictionary(IDictionary map, Type type, bool multiline)
    {
        OpenTable(multiline);
        foreach (DictionaryEntry entry in map)
        {
            if (entry.Key is string name) Write((name.IsIdentifier() ? name : $"[{name.ToLiteral()}]") + " = ");
            else if (entry.Key is int number) Write(string.Create(CultureInfo.InvariantCulture, $"[{number}] = "));
            WriteObject(entry.Value, type.GetGenericArguments()[1], multiline, trailingComma: true);
        }
        CloseTable();
    }

    void OpenTable(bool multiline)
    {
        Write("{");
        if (multiline) WriteLine();
        AddTab();
    }

    void CloseTable()
    {
        RemoveTab();
        Write("}");
    }

    void WriteComma(bool multiline)
    {
        Write(", ");
        if (multiline) WriteLine();
    }
}

public static partial class LuaWriterExtensionMethods
{
    static readonly HashSet<string> ReservedWords =
    [
        "and", "break", "do", "else", "elseif", "end", "false", "for", "function", "goto", "if", "in", "local", "nil",
        "not", "or", "repeat", "return", "then", "true", "until", "while",
    ];

    /// <summary>The text as a Lua string literal.</summary>
    public static string ToLiteral(this string input)
    {
        var literal = new StringBuilder("\"");
        foreach (var (i, c) in input.Index())
            literal.Append(
                c switch
                {
                    // Digits behind it would belong to its number.
                    '\0' when i + 1 == input.Length || !char.IsAsciiDigit(input[i + 1]) => "\\0",
                    '\a' => "\\a",
                    '\b' => "\\b",
                    '\t' => "\\t",
                    '\n' => "\\n",
                    '\v' => "\\v",
                    '\f' => "\\f",
                    '\r' => "\\r",
                    '"' => "\\\"",
                    '\'' => "\\'",
                    '\\' => "\\\\",
                    < ' ' or '\x7f' => $"\\{(int)c:000}",
                    _ => c.ToString(),
                });
        return literal.Append('"').ToString();
    }

    /// <summary>Whether the text can stand as a key without quotes.</summary>
    internal static bool IsIdentifier(this string key) => Identifier().IsMatch(key) && !ReservedWords.Contains(key);

    [GeneratedRegex(@"^[A-Za-z_][A-Za-z0-9_]*\z")]
    private static partial Regex Identifier();
}
