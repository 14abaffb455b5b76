namespace Ostrevan.Client;

/// <summary>What a menu lets the player do on a panel of a collectable.</summary>
[Flags]
public enum PanelParts
{
    None = 0, Equip = 1, Upgrade = 2, SecondaryAction = 4, Lock = 8, Filter = 16, Steps = 32,
    /// <summary>The panel is as high as what it shows.</summary>
    Floating = 64,

    /// <summary>For what the hero has on.</summary>
    Worn = Upgrade | SecondaryAction | Lock | Filter,
    /// <summary>For what could take its place.</summary>
    Chosen = Equip | Upgrade | SecondaryAction | Lock,
}
