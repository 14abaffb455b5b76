namespace Ostrevan;

public partial class WrappedResource
{
    /// <summary>Raises an error for the first entry of the subtree that its schema does not allow.</summary>
    public void Validate(WrappedResource? parentWrappedResource)
    {
        OnValidate(parentWrappedResource);

        var debugName = MakeDebugName(parentWrappedResource, this);
        Check(IntFields, Definition.AllowedIntFields, "int", debugName);
        Check(IntArrayFields, Definition.AllowedIntArrayFields, "int array", debugName);
        Check(LongFields, Definition.AllowedLongFields, "long", debugName);
        Check(LongArrayFields, Definition.AllowedLongArrayFields, "long array", debugName);
        Check(StringFields, Definition.AllowedStringFields, "string", debugName);
        Check(StringArrayFields, Definition.AllowedStringArrayFields, "string array", debugName);

        for (var i = 0; i < ResourceFields.Count; i++)
        {
            CheckChild(i, debugName);
            ResourceFields[i].Validate(this);
        }
    }

    public static string MakeDebugName(WrappedResource? parent, WrappedResource item) =>
        parent == null
            ? $"{item.Type}[{item.ResourceId}]"
            : $"{parent.Type}[{parent.ResourceId}]->{item.Type}[{item.ResourceId}]";

    static void Check<T>(List<T> fields, int[] allowed, string kind, string debugName) where T : INamedByHash
    {
        foreach (var field in fields)
        {
            if (allowed.Contains(field.Hash)) continue;
            throw new InvalidOperationException(
                $"{debugName} has disallowed {kind} field {ResourceCache.HashType[field.Hash]}");
        }
    }

    void CheckChild(int index, string debugName)
    {
        var child = ResourceFields[index];
        if (!Definition.ChildAllowed(child.Hash))
            throw new InvalidOperationException($"{debugName} has disallowed resource field {child.Type}");

        if (!child.Definition.Multiplex && ResourceFields.FindIndex(index + 1, later => later.Hash == child.Hash) >= 0)
            throw new InvalidOperationException($"{debugName} has more than one {child.Type}");
    }
}
