using System.Collections;

namespace Ostrevan.Game.Tests.Accounts;

/// <summary>One resource with its fields and children. The schema tells of which kind a field is.</summary>
class TestResource(string type, long resourceId = 0) : IEnumerable
{
    public readonly WrappedResource View = WrappedResource.Create(
        new Resource(ResourceCache.TypeHash[type]) { ResourceId = resourceId })!;

    public void Add(TestResource child) => View.AddResource(child.View);

    public void Add(string field, Enum value) => Add(field, Convert.ToInt64(value, null));

    public void Add(string field, long value)
    {
        var hash = ResourceCache.TypeHash[field];
        if (View.Definition.LongFieldAllowed(hash))
            View.CreateLongField(hash, value);
        else
            View.CreateIntField(hash, (int)value);
    }

    public void Add(string field, string value) => View.CreateStringField(ResourceCache.TypeHash[field], value);
    public void Add(string field, int[] value) => View.CreateIntArrayField(ResourceCache.TypeHash[field], value);
    public void Add(string field, long[] value) => View.CreateLongArrayField(ResourceCache.TypeHash[field], value);
    public void Add(string field, string[] value) => View.CreateStringArrayField(ResourceCache.TypeHash[field], value);

    IEnumerator IEnumerable.GetEnumerator() => View.ResourceFields.GetEnumerator();
}
