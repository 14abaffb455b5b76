using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the resource at the end of a path of children.</summary>
public class ChangeNavigate : ResourceChange
{
    [BlobPack] public List<ResourcePathElement> Path = [];

    /// <summary>The resource that the path led to, once applied.</summary>
    public ResourceMinimalDescription? ResourceMinimalDescription;

    public ChangeNavigate() { }

    public ChangeNavigate(long resourceId, ResourceChange then) : this(resourceId, [then]) { }

    public ChangeNavigate(long resourceId, ResourceChange[]? then)
    {
        Path = [new ResourcePathElement(resourceId)];
        Then = then;
    }

    public ChangeNavigate(string path, ResourceChange then) : this(path, [then]) { }

    public ChangeNavigate(string path, ResourceChange[]? then)
    {
        Path = ParsePath(path);
        Then = then;
    }

    public ChangeNavigate(string path, Queue<Token> tokens, RecipeParser parser)
        : this(path, parser.ExpectResourceChangeArray(tokens)) => ResourceMinimalDescription =
        parser.SoftExpectLogPart(tokens, parser.ExpectResourceMinimalDescription);

    public override ResourceChange Clone() => throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();

    /// <summary>The resource that the path leads to, or none.</summary>
    public WrappedResource? GetWalkedPathResource(WrappedResource parentWrappedResource) =>
        WalkPath(parentWrappedResource, 0, canModify: false);

    /// <summary>Whether the other path leads through the same types; ids are not compared.</summary>
    public bool ComparePath(List<ResourcePathElement>? comparePath) => throw new NotImplementedException();

    /// <param name="canModify">Whether each step is replaced by the id and type of the resource found.</param>
    protected WrappedResource? WalkPath(WrappedResource parentWrappedResource, long date, bool canModify) =>
        throw new NotImplementedException();

    static List<ResourcePathElement> ParsePath(string path) => throw new NotImplementedException();

    /// <summary>Steps that stand for the active resource of a kind.</summary>
    public static class Paths
    {
        public const string ActiveHero = "%ActiveHero%";
        public const string ActiveTourney = "%ActiveTourney%";
        public const string ActiveLiveEvent = "%ActiveLiveEvent%";
        public const string ActiveSeason = "%ActiveSeason%";
        public const string ActiveAdventure = "%ActiveAdventure%";
    }
}
