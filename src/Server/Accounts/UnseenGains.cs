namespace Ostrevan.Server.Accounts;

/// <summary>What an account has got, and its player may not have seen yet.</summary>
public sealed record UnseenGains(long MemberId, List<ResourceChange> Changes);
