namespace Ostrevan.Client;

/// <summary>A menu that shows one of several pages.</summary>
public interface ITabbedMenu
{
    string ActiveTabTypeName { get; }
}
