namespace Reltor;

/// <summary>Marks a class that can be packed, and each of its fields and properties that travels with it.</summary>
/// <param name="className">The full name by which the class is known on the wire, when it is not its own.</param>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BlobPackAttribute(string? className = null) : Attribute
{
    public string? ClassName => className;
}
