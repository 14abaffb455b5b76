namespace Ostrevan;

/// <summary>An entry of a node that is found by the hash of its name.</summary>
interface INamedByHash
{
    int Hash { get; }
}
