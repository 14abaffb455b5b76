using System.Reflection;

namespace Ostrevan;

public partial class WrappedResource
{
    /// <summary>The subtree as plain values by name, with a default for every field that the node lacks.</summary>
    public OrderedDictionary<string, object?> ToObject()
    {
        var values = new OrderedDictionary<string, object?> { ["ResourceId"] = ResourceId };
        ExportFields(values);
        foreach (var child in ResourceFields) ExportChild(child, values);
        ExportDefaults(values);
        foreach (var property in GetType().GetProperties())
            if (property.IsDefined(typeof(ExportToBrannockAttribute))) values[property.Name] = property.GetValue(this);
        return values;
    }

    void ExportFields(OrderedDictionary<string, object?> values)
    {
        foreach (var field in IntFields) values[field.Type] = field.Value;
        foreach (var field in IntArrayFields) values[field.Type] = field.Value;
        foreach (var field in LongFields) values[field.Type] = field.Value;
        foreach (var field in LongArrayFields) values[field.Type] = field.Value;
        foreach (var field in StringFields) values[field.Type] = field.Value;
        foreach (var field in StringArrayFields) values[field.Type] = field.Value;
    }

    static void ExportChild(WrappedResource child, OrderedDictionary<string, object?> values)
    {
        var definition = child.Definition;
        if (!definition.Multiplex)
        {
            values[child.Type] = child.ToObject();
            return;
        }

        values.TryAdd(definition.TypePlural, new List<OrderedDictionary<string, object?>>());
        ((List<OrderedDictionary<string, object?>>)values[definition.TypePlural]!).Add(child.ToObject());
    }

    void ExportDefaults(OrderedDictionary<string, object?> values)
    {
        var definition = Definition;
        AddMissing(definition.AllowedIntFields, 0);
        AddMissing(definition.AllowedIntArrayFields, Array.Empty<int>());
        AddMissing(definition.AllowedLongFields, 0L);
        AddMissing(definition.AllowedLongArrayFields, Array.Empty<long>());
        AddMissing(definition.AllowedStringFields, "");
        AddMissing(definition.AllowedStringArrayFields, Array.Empty<string>());
        AddMissing(definition.AllowedResourceReferences, null);

        void AddMissing(int[] hashes, object? value)
        {
            foreach (var hash in hashes) values.TryAdd(ResourceCache.HashType[hash], value);
        }
    }
}
