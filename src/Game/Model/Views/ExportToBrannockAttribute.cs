namespace Ostrevan;

/// <summary>Marks a property that <see cref="WrappedResource.ToObject"/> exports beside the node's fields.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ExportToBrannockAttribute : Attribute;
