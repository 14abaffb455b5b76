namespace Ostrevan;

/// <summary>Gives new resources their ids. The server has it at hand; clients take over what it gave.</summary>
public interface IResourceIds
{
    long Next();
}
