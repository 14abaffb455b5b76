namespace Ostrevan.Server.Accounts;

/// <summary>How a player gets an account back without its token.</summary>
/// <param name="Email">Empty until the player has registered.</param>
/// <param name="NextPasswordHash">Of the one that was sent in a letter. Both open the account until the new one is used.</param>
/// <param name="SupportCode">Empty until the player has asked for one.</param>
public sealed record Registration(long MemberId, string Email = "", byte[]? PasswordHash = null, byte[]? NextPasswordHash = null,
    string SupportCode = "", long SupportCodeDate = 0)
{
    /// <summary>None when it is the wrong one.</summary>
    public Registration? OpenWith(string password) =>
        Password.Fits(password, PasswordHash) ? this : OpenWithNext(password);

    /// <summary>With the one from a letter, which takes the place of the other.</summary>
    public Registration? OpenWithNext(string password) =>
        Password.Fits(password, NextPasswordHash) ? this with { PasswordHash = NextPasswordHash, NextPasswordHash = null } : null;

    public Registration WithPassword(string password) => this with { PasswordHash = Password.Hash(password), NextPasswordHash = null };
    public Registration WithNextPassword(string password) => this with { NextPasswordHash = Password.Hash(password) };
}
