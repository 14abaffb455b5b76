namespace Ostrevan.Client;

/// <summary>Parts of the interface that are put away together, for pictures of the game.</summary>
public readonly record struct NamedObjectGroup(string Name, SceneObject[] Objects);
