namespace Ostrevan.Client;

/// <summary>The account privileges that a menu needs; bit n stands for the platform's privilege n.</summary>
[Flags]
public enum AccountPrivilegeFlags
{
    None = 0, UserGeneratedContent = 1, CrossPlay = 2, Communications = 4, Multiplayer = 8, SocialNetworkSharing = 16,
    SharedGamingSessions = 32,
}

/// <summary>The tabs of the home hub.</summary>
public enum AnchorTabType { ActiveHero, Tavern, QuestMap, Social, Shop, QuestPass, Count }

public enum SystemBarModeType { Ignore, Full, Compact, None, Currency, Count }

public enum ReplaceType
{
    /// <summary>Menus below are hidden while this one is on top.</summary>
    Replace,
    /// <summary>The menu below stays visible.</summary>
    PopOver,
    Count,
}
