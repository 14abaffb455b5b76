namespace Ostrevan.Client;

/// <summary>Where in the picture a previewed character stands.</summary>
public enum OffsetGroup { None, Index0, Index1, Index2, SeasonMenu, AdventureMerchant }
