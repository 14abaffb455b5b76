namespace Ostrevan;

/// <summary>The root of the account tree.</summary>
public class RootResource : WrappedResource, ICappedResourceParent
{
    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        if (NumField <= 1) throw new InvalidOperationException("Has analytics id set ups changed?");
    }

    public virtual int GetResourceCap(ResourceCapType capType) => Member?.GetResourceCap(capType) ?? int.MaxValue;
}
