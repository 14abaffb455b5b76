namespace Ostrevan;

/// <summary>A minimum and a maximum, kept as given. Read from JSON through the constructor.</summary>
public class ValueRange<T>(T min, T max)
{
    public T Min = min;
    public T Max = max;
}

public class IntRange(int min, int max) : ValueRange<int>(min, max);

public class FloatRange(float min, float max) : ValueRange<float>(min, max);
