namespace Ostrevan;

/// <summary>A holder that limits how much of a resource can be added to it.</summary>
public interface ICappedResourceParent
{
    int GetResourceCap(ResourceCapType capType);
    int GetInt(int hash);
}
