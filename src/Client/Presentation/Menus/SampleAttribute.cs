namespace Ostrevan.Client.Tools;

/// <summary>Marks the static method beside a menu's template that makes up what the menu is told when it is opened alone. It may ask for
/// the player's account, a copy of the menu and its template. Menus that derive from it and have none of their own use it too.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute : Attribute;
