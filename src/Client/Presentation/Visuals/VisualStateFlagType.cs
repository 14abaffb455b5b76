namespace Ostrevan.Client;

/// <summary>What a control looks like. Its natural state is one of the first five; the last two are put over it.</summary>
[Flags]
public enum VisualStateFlagType
{
    None = 0, Normal = 1, Highlighted = 2, Pressed = 4, Selected = 8, Disabled = 16, PersistentSelected = 32, Locked = 64,
}
