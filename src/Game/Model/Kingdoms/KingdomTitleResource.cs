namespace Ostrevan;

/// <summary>The holder of a title; the type of the resource is the title.</summary>
public sealed class KingdomTitleResource : WrappedResource
{
    public long MemberId => GetLong("MemberId", 0);

    public override void OnAdd(WrappedResource? parentResource)
    {
        var kingdom = GetKingdom(parentResource);
        var holders = Type switch
        {
            "TitleMasterOfArms" => kingdom.MasterOfArms,
            "TitleMasterOfCoin" => kingdom.MasterOfCoin,
            "TitleMasterOfCrests" => kingdom.MasterOfCrests,
            _ => throw new InvalidOperationException("Invalid hash for KingdomTitleResource!"),
        };
        holders.Add(this);
        base.OnAdd(parentResource);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        var kingdom = GetKingdom(parentResource);
        kingdom.MasterOfArms.Remove(this);
        kingdom.MasterOfCoin.Remove(this);
        kingdom.MasterOfCrests.Remove(this);
        base.OnRemove(parentResource);
    }

    static KingdomResource GetKingdom(WrappedResource? parent) =>
        parent as KingdomResource ?? throw new InvalidOperationException("kingdom does not exist!");
}
