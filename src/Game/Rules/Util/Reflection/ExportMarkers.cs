namespace Ostrevan;

// Labels for tools that export the game's data types to other systems. No code of the game reads them.

[AttributeUsage(AttributeTargets.All)]
public sealed class TypeScriptOpaqueTypeAttribute : Attribute;

[AttributeUsage(AttributeTargets.All)]
public sealed class TypeScriptNameAttribute(string name) : Attribute
{
    public readonly string Name = name;
}

/// <summary>The property's value is exported as a literal of its own.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TypeScriptLiteralPropertyAttribute : Attribute;

[AttributeUsage(AttributeTargets.All)]
public sealed class TypeScriptTypeOverrideAttribute(string type, string module) : Attribute
{
    public readonly string Type = type;
    public readonly string Module = module;
}
