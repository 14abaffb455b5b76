namespace Ostrevan.Client;

/// <summary>What the platform may forbid an account.</summary>
public enum AccountPrivileges
{
    UserGeneratedContent, CrossPlay, Communications, Multiplayer, SocialNetworkSharing, SharedGamingSessions, Count,
}
