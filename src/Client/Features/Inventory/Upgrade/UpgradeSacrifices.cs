namespace Ostrevan.Client;

/// <summary>The collectables that an evolution uses up, or flux in their place.</summary>
public sealed class UpgradeSacrifices
{
    public int Required { get; private set; }
    public long[] ResourceIds { get; private set; } = [];
    public int[] FluxHashes { get; private set; } = [];

    public bool AreChosen => ResourceIds.Length + FluxHashes.Length >= Required && !ResourceIds.Take(Required).Contains(0)
        && !FluxHashes.Take(Math.Max(0, Required - ResourceIds.Length)).Contains(0);

    /// <summary>A choice holds as long as the rarity is to rise.</summary>
    public void Require(int count, bool isEvolving)
    {
        Required = count;
        if (!isEvolving) (ResourceIds, FluxHashes) = ([], []);
    }

    /// <exception cref="ArgumentException">They are not as many as are required.</exception>
    public void Choose(long[] resourceIds, int[] fluxHashes)
    {
        if (resourceIds.Length + fluxHashes.Length != Required)
            throw new ArgumentException("Selected collectables don't match the required amount of collectable sacrifices");
        ResourceIds = resourceIds;
        FluxHashes = fluxHashes;
    }
}
