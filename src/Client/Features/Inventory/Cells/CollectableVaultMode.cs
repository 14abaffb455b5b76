namespace Ostrevan.Client;

/// <summary>What a player does with the collectables of a vault.</summary>
public enum CollectableVaultMode { Equip, View, Mission }
