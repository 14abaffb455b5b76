/*
 * Holds the citadel's follower buildings in slots and finds buildings by type hash or resource id.
 * The slots must stay public fields named as in ResourceCache.HashType, because
 * GetVariableFieldInfoByHash finds them by reflection; a rename compiles but fails at run time. A
 * slot can be null, and readers need a fallback for that, as CitadelLevel has.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Ostrevan;

// The citadel's buildings, one slot for each role. A slot bears the name of the building's resource type.
public partial class Member
{
    public ISeneschalBuilding? Seneschal;
    public IGearCrafterBuilding? Armorer;
    public IGuardBuilding? Guard;
    public IHarvesterBuilding? Farmer;
    public IHarvesterBuilding? Miner;
    public IDragonBuilding? Dragon;
    public IBardBuilding? Bard;
    public IGearCrafterBuilding? Artisan;
    public IGearCrafterBuilding? Mage;
    public IGearCrafterBuilding? Weaponsmith;
    public IResourceCrafterBuilding? Locksmith;
    public IGearCrafterBuilding? Stablemaster;
    public IResourceCrafterBuilding? Runesmith;
    public IMerchantBuilding? Merchant;
    public IDoubleChanceBuilding? Hunter;
    public ICitadelBuilding? Citadel;
    public IFaeBuilding? Fae;

    public int CitadelLevel => Citadel?.Level ?? 0;
    public int HighestCitadelLevel => Int(NameHash.HighestCitadelLevel);
    public long CitadelResetDate => Long(NameHash.CitadelResetDate);

    public bool HasFollower(int followerHash) => RootResource.GetResource(followerHash) != null;

    public bool TryGetFollower(int followerHash, [NotNullWhen(true)] out BuildingResource? building) =>
        (building = RootResource.GetResource(followerHash) as BuildingResource) != null;

    /// <summary>
    /// Takes a resource id, not a type hash. The argument's type picks the overload, so an id held
    /// in an int would be looked up as a hash.
    /// </summary>
    public bool TryGetFollower(long resourceId, [NotNullWhen(true)] out BuildingResource? building) =>
        TryGetResource(resourceId, out building);

    /// <summary>The slot of the follower type with this hash.</summary>
    public static FieldInfo GetVariableFieldInfoByHash(int hash)
    {
        var name = ResourceCache.HashType[hash];
        return typeof(Member).GetField(name)
            ?? throw new InvalidOperationException($"Could not find field ({name}) on Member");
    }
}
