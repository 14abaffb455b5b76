namespace Ostrevan.Client;

/// <summary>Cells through which a running task tells how far it is.</summary>
public sealed class FloatRef(float value = 0)
{
    public float value = value;
}

public sealed class IntRef(int value = 0)
{
    public int value = value;
}

public sealed class LongRef(long value = 0)
{
    public long value = value;
}
