namespace Ostrevan;

/// <summary>Progress in something of which one at a time is active. A record answers only one of the two ids.</summary>
public interface IActiveProgressResource
{
    bool Active { get; }
    int Id { get; }
    long IdLong { get; }
    long ResourceId { get; }
}
