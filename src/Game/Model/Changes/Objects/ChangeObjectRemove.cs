using System.Text;

namespace Ostrevan;

/// <summary>Removes a child resource.</summary>
public class ChangeObjectRemove : NamedChange
{
    /// <summary>0 for the first child of the type. Once applied, the id of the removed resource.</summary>
    [BlobPack] public long ResourceId;

    public ResourceMinimalDescription? ResourceMinimalDescription;

    public ChangeObjectRemove() { }

    public ChangeObjectRemove(long resourceId) => ResourceId = resourceId;

    public ChangeObjectRemove(string type, long resourceId = 0) : base(type) => ResourceId = resourceId;

    public ChangeObjectRemove(WrappedResource resource) : base(resource.Hash) => ResourceId = resource.ResourceId;

    public ChangeObjectRemove(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectLong(tokens)) => ResourceMinimalDescription =
        parser.SoftExpectLogPart(tokens, parser.ExpectResourceMinimalDescription);

    public WrappedResource? RemovedResource { get; private set; }

    public T? GetResource<T>() where T : WrappedResource => RemovedResource as T;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();
}
