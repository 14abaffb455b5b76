namespace Reltor;

/// <summary>Marks a class that can be packed, and each of its fields and properties that travels with it.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BlobPackAttribute : Attribute;
