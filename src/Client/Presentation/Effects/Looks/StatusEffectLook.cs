namespace Ostrevan.Client;

public enum StatusEffectMotion { Rising, Bubbling, Sinking, Dancing, Around }

/// <summary>What is seen on a figure while a status effect lasts, by the effect's id.</summary>
public sealed class StatusEffectLook : DataAsset
{
    public StatusEffectMotion Motion { get; set; }
    public ElementType Element { get; set; } = ElementType.None;

    /// <summary>The figure that is seen in place of the real one.</summary>
    public string StandIn { get; set; } = "";
}
