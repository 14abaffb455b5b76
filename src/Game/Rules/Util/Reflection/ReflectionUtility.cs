using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Ostrevan.Utility;

/// <summary>Reads a member only when it is declared with exactly the asked type,
/// and tells whether it holds a positive number or any entries.</summary>
public static class ReflectionUtility
{
    public static bool TryGetPositiveValue(FieldInfo member, object? obj, out float value) =>
        TryRead(member.FieldType, member.GetValue, obj, out value) && value > 0;

    public static bool TryGetPositiveValue(PropertyInfo member, object? obj, out float value) =>
        TryRead(member.PropertyType, member.GetValue, obj, out value) && value > 0;

    public static bool TryGetPositiveValue(FieldInfo member, object? obj, out int value) =>
        TryRead(member.FieldType, member.GetValue, obj, out value) && value > 0;

    public static bool TryGetPositiveValue(PropertyInfo member, object? obj, out int value) =>
        TryRead(member.PropertyType, member.GetValue, obj, out value) && value > 0;

    public static bool TryGetPositiveValue(
        FieldInfo member, object? obj, [NotNullWhen(true)] out float[]? value) =>
        TryRead(member.FieldType, member.GetValue, obj, out value) && value is { Length: > 0 };

    public static bool TryGetPositiveValue(
        PropertyInfo member, object? obj, [NotNullWhen(true)] out float[]? value) =>
        TryRead(member.PropertyType, member.GetValue, obj, out value) && value is { Length: > 0 };

    public static bool TryGetPositiveValue(
        FieldInfo member, object? obj, [NotNullWhen(true)] out int[]? value) =>
        TryRead(member.FieldType, member.GetValue, obj, out value) && value is { Length: > 0 };

    public static bool TryGetPositiveValue(
        PropertyInfo member, object? obj, [NotNullWhen(true)] out int[]? value) =>
        TryRead(member.PropertyType, member.GetValue, obj, out value) && value is { Length: > 0 };

    static bool TryRead<T>(Type declaredType, Func<object?, object?> read, object? obj, out T? value)
    {
        var hasType = declaredType == typeof(T);
        value = hasType ? (T?)read(obj) : default;
        return hasType;
    }
}
