namespace Ostrevan;

/// <summary>The array fields of a resource, by the type of their elements: int, long or string.</summary>
static class ArrayFields
{
    public static ArrayField<T>? GetArrayField<T>(this WrappedResource owner, int hash)
    {
        object? field = default(T) switch
        {
            int => owner.GetIntArrayField(hash),
            long => owner.GetLongArrayField(hash),
            _ => owner.GetStringArrayField(hash),
        };
        return (ArrayField<T>?)field;
    }

    /// <summary>The field takes the array itself, not a copy.</summary>
    public static ArrayField<T> CreateArrayField<T>(this WrappedResource owner, int hash, T[] value)
    {
        object field = value switch
        {
            int[] numbers => owner.CreateIntArrayField(hash, numbers),
            long[] numbers => owner.CreateLongArrayField(hash, numbers),
            _ => owner.CreateStringArrayField(hash, (string[])(object)value),
        };
        return (ArrayField<T>)field;
    }
}
