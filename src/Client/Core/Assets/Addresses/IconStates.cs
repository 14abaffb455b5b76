namespace Ostrevan.Client;

public enum CollectStatusType { CannotCollect, Collectable, Collected }

/// <summary>How much of an enemy's difficulty a badge shows.</summary>
public enum BadgeDisplayType { None, Half, Small, Full }
