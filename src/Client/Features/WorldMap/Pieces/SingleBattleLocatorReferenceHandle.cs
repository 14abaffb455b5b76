namespace Ostrevan.Client;

/// <summary>Where a single battle stands on the map, and which marker shows it.</summary>
public sealed class SingleBattleLocatorReferenceHandle : ReferenceHandle
{
    public string TileFilebase { get; init; } = "";
}
