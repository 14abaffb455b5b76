namespace Ostrevan.Client;

/// <summary>How a stat is called.</summary>
[Flags]
public enum StatLabel
{
    Plain = 0,
    /// <summary>As a heading. It never tells the value.</summary>
    Caps = 1,
    /// <summary>The value is a part of the name.</summary>
    Value = 2,
    /// <summary>As among players.</summary>
    PvP = 4,
}
