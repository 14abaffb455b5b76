namespace Tabletop;

/// <summary>Lets a template's copies be used again. Its settings on the template hold for the whole pool.</summary>
public class PoolableObject : Component
{
    /// <summary>The most copies that the pool makes, those in use included.</summary>
    public int MaxPoolSize { get; set; } = 10;
    public int PreloadCount { get; set; }
    public bool DoNotDestroyOnLoad { get; set; }

    /// <summary>Whether handing out and taking back run the created, started and destroyed hooks of all components again.</summary>
    public bool SendAwakeStartOnDestroyMessage { get; set; } = true;

    internal ObjectPool? Pool { get; set; }
    public bool IsFree { get; internal set; }
    internal bool IsBeingTakenBack { get; set; }
    internal int SerialNumber { get; set; }
    internal int UsageCount { get; set; }

    /// <summary>1 for the first copy that any pool has made, then 2, 3, ...</summary>
    public int GetSerialNumber() => SerialNumber;

    /// <summary>How often the copy was handed out; its making is the first time.</summary>
    public int GetUsageCount() => UsageCount;

    protected internal override void OnDestroyed()
    {
        if (!IsBeingTakenBack) Pool?.Remove(this);
        IsBeingTakenBack = false;
    }
}
