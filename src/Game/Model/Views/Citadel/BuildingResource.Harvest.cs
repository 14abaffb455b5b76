namespace Ostrevan;

// Resources that gather from the last collection on, until the building is full.
public partial class BuildingResource : IMerchantBuilding
{
    long CollectDate => GetLong(NameHash.CollectDate);

    public int TotalCollectionTime => GameVariables.GetFollowerHarvestDuration(this, CurrentRarity);
    public long EndCollectionDate => CollectDate + TotalCollectionTime;
    public long ElapsedCollectionTime => Math.Min(Member!.GetDate() - CollectDate, TotalCollectionTime);
    public long RemainingCollectionTime => Math.Max(0, EndCollectionDate - Member!.GetDate());
    public List<int> ResourceHashes => GameVariables.GetFollowerHarvesterResourceHashes(Hash);

    /// <summary>At the moment of a collection this is the full harvest: no elapsed time counts as all of it.</summary>
    public ResourceChange[] CurrentResources =>
        GameVariables.GetFollowerHarvestResources(this, ElapsedCollectionTime);

    public ResourceChange[] TotalResources => GameVariables.GetFollowerHarvestResources(this, -1);
}
