namespace Ostrevan.Client;

/// <summary>The model as a whole, or one of its hands.</summary>
public enum AttachLocationType { Base, Left, Right }
